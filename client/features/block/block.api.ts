import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Reward } from '#ui/reward/keepers';

/** The looks of blocks: themes of pictures, and which of them the player owns and plays with. */
export const Block = new Feature<BlockManager>();

/** Sent when the player's blocks get other pictures. */
export const EquipTopicBlock = new TEvent();

/** The theme that everybody has. */
export const DEFAULT_THEME = 0;
/** A theme has a picture for each of the first 16 types of blocks. Players can choose the pictures of these types. */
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

/** A block's `id` is its `blockId`, a `face` is the type of a block on the board, and slots count from 1. */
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
  /** Asks which blocks the player owns. Rejects when no answer comes. */
  getSeverBlockList(): Promise<void>;
  /** The player's blocks. Those that came since the last start are at the end. */
  getHaveBlockList(): number[];
  judgeBlockHave(id: number): boolean;
  getBlockListByTopicId(theme: number): number[];
  /** These four go only by the server's last list, without blocks that came later. */
  getBlockHave(id: number): boolean;
  getTopicUnlockMap(theme: number): readonly number[];
  getUnlockedBlockMap(): ReadonlyMap<number, readonly number[]>;
  /** Whether the player has all of a theme. */
  topicAggregation(theme: number): boolean;

  /** Adds blocks that the player got. */
  addBlock(ids: readonly number[]): void;
  /** Called when the player has looked at new blocks. */
  eliminateRed(ids: readonly number[]): void;
  /** Shows blocks that the player got, and adds them. If a card paid for them, that is shown first. */
  showAwardBlock(rewards: readonly Reward[], paidWith?: number, independentQueue?: string): void;
  /** A block that was won away from the hall flies to the collection when the player is back. */
  addRushAward(id: number): void;
  /** Lets the blocks of `addRushAward` fly. */
  checkBlockAward(): void;
  /** Shows blocks that fly to the collection, after the dialogs that wait. It doesn't add them. */
  flyBlock(ids: readonly number[]): void;
}

/** Methods that change something return false if the server didn't make the change. */
interface BlockChooser {
  /** Reads the table, and begins to ask what the player has. */
  loadBlockCfg(): Promise<void>;

  /** The picture that the player chose for a face, or its usual one. */
  getSlotImagePath(face: number): string | undefined;
  /** The same for the running game. A challenge for a costume may bring its own theme. */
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
  /** Puts a plan into the slots here, after the server has done the same. */
  applyBlockCollocation(index: number): Promise<boolean>;

  /** Asks for the 40 slots of the block-moving game, and gives their blocks. Rejects with a reason for the player. */
  reqZandorSlots(): Promise<readonly number[]>;
  getZandorIconPath(slot: number): string | undefined;
  judgeZandorEquip(id: number): boolean;
  reqEquipZandorSlot(slot: number, id: number): Promise<boolean>;
  reqResetZandorSlot(): Promise<boolean>;
}

/** Methods named `send…` and `require…` change the server's plans, those named `update…` the records here. */
export interface BlockPlanKeeper {
  /** Asks the server only while the plans aren't known. Returns an empty list when it doesn't answer. */
  getCollocationData(): Promise<readonly BlockCollocationData[]>;
  sendUseBlockCollocation(index: number): Promise<boolean>;
  sendSaveBlockCollocation(index: number): Promise<boolean>;
  /** The server opens the first place that is locked. */
  requireUnlockBlockCollocation(): Promise<boolean>;
  requireDeleteBlockCollocation(index: number): Promise<boolean>;
  /** Fills the plan with the blocks that are in the slots. */
  updateEmptyBlockCollocationData(index: number): boolean;
  updateUnlockCollocationData(index: number): boolean;
  updateDeleteBlockCollocatonData(index: number): boolean;
}
