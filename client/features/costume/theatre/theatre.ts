/** What the player is doing with the costumes that are shown. */
export enum SkinCollectSecondaryMode {
  none = 0,
  /** Marking several as favourites. */
  collect = 1,
  /** Letting favourites change places. */
  sort = 2,
}

/** What a stand asks of its theatre. */
export interface Theatre {
  readonly currentCollectMode: SkinCollectSecondaryMode;
  /** While sorting: the costume that was chosen first. */
  readonly currentExchangeId: number | null;
  isMarked(id: number): boolean;
  fakeCollect(id: number): void;
  onTapSkin(id: number): void;
}
