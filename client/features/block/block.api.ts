import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Reward } from '#ui/reward/keepers';

/** The looks of blocks: themes of pictures, and which of them the player owns and plays with. */
export const Block = new Feature<BlockManager>();

/** The player plays with other pictures now. */
export const EquipTopicBlock = new TEvent();

/** The pictures that everybody has. */
export const DEFAULT_THEME = 0;
/** So many pictures has a theme, and so many faces of a board show what the player chose. */
export const FACES = 16;

/** A picture for blocks. */
export interface BlockCfg {
  blockId: number;
  /** Its theme. */
  topicType: number;
  /** The type of blocks that it stands for in its theme, from 1. */
  slot: number;
  topicName: string;
  /** The place in lists. */
  order: number;
  /** How players get it, as rich text. */
  access: string;
}

export enum EBlockCollocationState {
  None = 0,
  Exist = 1,
  Empty = 2,
  Locked = 3,
}

/** One of the three places for a plan: pictures for all faces, which the player keeps for later. */
export interface BlockCollocationData {
  /** From 0. */
  id: number;
  /** Empty while nothing is saved here, null while the place is locked. */
  blockList: readonly number[] | null;
  state: EBlockCollocationState;
}

/** Blocks go by their `blockId`, faces by the type that a block has on the board. Slots count from 1. */
export type BlockManager = BlockCatalogue & BlockOwner & BlockChooser;

export interface BlockCatalogue {
  getOnceBlockCfg(id: number): BlockCfg | undefined;
  /** All pictures, in the table's order. */
  getRankCfg(): readonly BlockCfg[];
  /** The pictures of a theme. */
  getTopicCfgMap(theme: number): readonly BlockCfg[];
  getBlockCfgListByTopicId(theme: number): number[];
  /** The path of a picture; nothing for a block that this version doesn't know. */
  getBlockPath(id: number): string | undefined;
}

export interface BlockOwner {
  /** Rejects when no answer comes. */
  getSeverBlockList(): Promise<void>;
  /** What the player owns, with what came in this run at the end. */
  getHaveBlockList(): number[];
  judgeBlockHave(id: number): boolean;
  getBlockListByTopicId(theme: number): number[];
  /** The same by the server's last list alone: one block, those of a theme, all by their themes. */
  getBlockHave(id: number): boolean;
  getTopicUnlockMap(theme: number): readonly number[];
  getUnlockedBlockMap(): ReadonlyMap<number, readonly number[]>;
  /** Whether that list has all of a theme. */
  topicAggregation(theme: number): boolean;

  /** The player got blocks. */
  addBlock(ids: readonly number[]): void;
  /** The player has looked at new blocks. */
  eliminateRed(ids: readonly number[]): void;
  /** Gives blocks and shows them; before them the card that was paid with. */
  showAwardBlock(rewards: readonly Reward[], paidWith?: number, independentQueue?: string): void;
  /** A block that was won away from the hall flies to the collection when the player is back. */
  addRushAward(id: number): void;
  /** Lets those fly now. */
  checkBlockAward(): void;
  /** Only shows blocks on their way to the collection, when no other dialog waits. */
  flyBlock(ids: readonly number[]): void;
}

/** A change gives false when the server didn't agree, and then all is as it was. */
interface BlockChooser {
  /** Reads the table, and begins to ask what the player has. */
  loadBlockCfg(): Promise<void>;

  /** What a face shows to this player. */
  getSlotImagePath(face: number): string | undefined;
  /** What it shows in the running game: challenges for a costume may bring their own theme. */
  getGameSlotImagePath(face: number): string | undefined;
  /** Whether the player's own pictures stay in such challenges. */
  useOwnBlock: boolean;

  /** Asks what is in the slots. Rejects when no answer comes. */
  getSeverSlotInfo(): Promise<void>;
  getSlotOnce(slot: number): number | undefined;
  /** Whether a face shows this block. */
  judgeBlockEquip(id: number): boolean;
  /** The theme that all slots hold, in its order; −1 for a mixture, and while it isn't known. */
  getCurrentEquipTopicId(): number;
  equipBlock(slot: number, id: number): Promise<boolean>;
  equipTopicBlock(theme: number): Promise<boolean>;
  resetBlock(): Promise<boolean>;

  readonly plans: BlockPlanKeeper;
  /** Puts a plan, which the server has taken, into the slots. */
  applyBlockCollocation(index: number): Promise<boolean>;

  /** Asks for the 40 slots of the block-moving game, and gives their blocks. Rejects with a reason for the player. */
  reqZandorSlots(): Promise<readonly number[]>;
  getZandorIconPath(slot: number): string | undefined;
  judgeZandorEquip(id: number): boolean;
  reqEquipZandorSlot(slot: number, id: number): Promise<boolean>;
  reqResetZandorSlot(): Promise<boolean>;
}

/** The requests change the server's plans, the updates the records here. */
export interface BlockPlanKeeper {
  /** Asks once a run. Gives none when the server doesn't answer. */
  getCollocationData(): Promise<readonly BlockCollocationData[]>;
  sendUseBlockCollocation(index: number): Promise<boolean>;
  sendSaveBlockCollocation(index: number): Promise<boolean>;
  /** The server opens the first place that is locked. */
  requireUnlockBlockCollocation(): Promise<boolean>;
  requireDeleteBlockCollocation(index: number): Promise<boolean>;
  /** The plan holds what is in the slots now. */
  updateEmptyBlockCollocationData(index: number): boolean;
  updateUnlockCollocationData(index: number): boolean;
  updateDeleteBlockCollocatonData(index: number): boolean;
}
