import { Feature } from '#core/feature';

/** One kind of thing that the player gets, as the servers send it. `ItemType` says what its number means. */
export interface Reward {
  ItemId: number;
  ItemType: number;
  ItemCount: number;
}

/**
 * Rewards belong to features. Each keeper is the manager of one, whose file names it here; what belongs to a feature
 * that is absent is counted, but not shown.
 */

export const CostumeKeeper = new Feature<{
  getOnceSkinOriginalData(id: number): { clothesId: number; spSkin: string; desc: string };
  addNewSkin(id: number): void;
  /** Asks anew which costumes the player has. */
  getServerSkinInfoIds(): Promise<void>;
  signNewSkinFlag(): void;
  /** A costume, and the one that the player wears, by their names in the skeleton. */
  getSkinName(id: number): string;
  getCurrentSkinName(): string;
  getCurrentSkinId(): number;
  /** That name for the `spSkin` of a row. */
  getGroupSkin(spSkin: string): string;
  /** Gives a costume and shows it; before it the card that was paid with. */
  showAwardSkin(id: number, paidWith: number, independentQueue: string): void;
}>();

export const BlockKeeper = new Feature<{
  addBlock(ids: readonly number[]): void;
  /** Asks anew which blocks the player has. */
  getSeverBlockList(): Promise<void>;
  /** Gives blocks and shows them; before them the card that was paid with. */
  showAwardBlock(rewards: readonly Reward[], paidWith: number, independentQueue: string): void;
  /** The path of a block's picture; nothing for a block that this version doesn't know. */
  getBlockPath(id: number): string | undefined;
  getOnceBlockCfg(id: number): { topicName: string; access: string } | undefined;
}>();

export const CardKeeper = new Feature<{
  /** Learns anew which cards the player has. */
  learnCards(): Promise<unknown>;
  /** Opens a box with cards of the list, which leave it, and gives their numbers. */
  openCardBoxPop(box: number, rewards: (Reward | null)[], closed?: () => void, independentQueue?: string): number[];
  openCardGetPop(ids: readonly number[], closed?: () => void, rank?: number, independentQueue?: string): void;
}>();

export const GachaKeeper = new Feature<{ signNewGachaCoin(): void }>();

/** The guild knows best how many of its coins the player has. */
export const GuildKeeper = new Feature<{ reqGetPlanetCoinNum(): void }>();
