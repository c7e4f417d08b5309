import { Feature } from '#core/feature';

/** One kind of thing that the player gets, as the servers send it. `ItemType` says what its number means. */
export interface Reward {
  ItemId: number;
  ItemType: number;
  ItemCount: number;
}

/**
 * The features that rewards belong to. Each feature's file puts its manager into one of these. The rewards of a feature
 * that is absent are counted, but not shown.
 */

export const CostumeKeeper = new Feature<{
  getOnceSkinOriginalData(id: number): { clothesId: number; spSkin: string; desc: string };
  addNewSkin(id: number): void;
  /** Asks anew which costumes the player has. */
  getServerSkinInfoIds(): Promise<void>;
  signNewSkinFlag(): void;
  /** The names in the skeleton of a costume, and of the one that the player wears. */
  getSkinName(id: number): string;
  getCurrentSkinName(): string;
  getCurrentSkinId(): number;
  /** The name in the skeleton for the `spSkin` of a row. */
  getGroupSkin(spSkin: string): string;
  /** Gives a costume and shows it, after the card that the player has paid with. */
  showAwardSkin(id: number, paidWith: number, independentQueue: string): void;
}>();

export const BlockKeeper = new Feature<{
  addBlock(ids: readonly number[]): void;
  /** Asks anew which blocks the player has. */
  getSeverBlockList(): Promise<void>;
  /** Gives blocks and shows them, after the card that the player has paid with. */
  showAwardBlock(rewards: readonly Reward[], paidWith: number, independentQueue: string): void;
  /** The path of a block's picture. Undefined for a block that this version doesn't know. */
  getBlockPath(id: number): string | undefined;
  getOnceBlockCfg(id: number): { topicName: string; access: string } | undefined;
}>();

export const CardKeeper = new Feature<{
  /** Asks anew which cards the player has. */
  learnCards(): Promise<unknown>;
  /** Opens a box with cards of the list, takes them out of the list, and returns their numbers. */
  openCardBoxPop(box: number, rewards: (Reward | null)[], closed?: () => void, independentQueue?: string): number[];
  openCardGetPop(ids: readonly number[], closed?: () => void, rank?: number, independentQueue?: string): void;
}>();

export const GachaKeeper = new Feature<{ signNewGachaCoin(): void }>();

/** Only the guild decides how many of its coins the player has. */
export const GuildKeeper = new Feature<{ reqGetPlanetCoinNum(): void }>();
