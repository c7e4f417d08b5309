import type { EBlockMetaType, EBlockMoldType } from '../block';

/** The kinds of games that the server can confirm, numbered as everywhere. */
export enum EGameType {
  Invalid = -1,
  GameDaily = 3,
  BigWorld = 6,
}

/** Where a block is. */
export enum EBlockAreaType {
  Invalid = -1,
  Chessboard = 0,
  CrushArea = 1,
  /** The move-out area. */
  RemoveArea = 2,
  Crushed = 3,
}

/** Props. Without its sign each is the place of its count in `itemsCount`. */
export enum ECrushModeItemType {
  RemoveBlock = -1,
  CancelBlock = -2,
  RandomBlocks = -3,
  Relive = -4,
  Alien = -5,
}

export enum ECrushGamePhase {
  InMatching = 0,
  GamePassed = 1,
  GameFailed = 2,
  /** The crush area is full, and the player still has a relive. */
  Relive = 3,
}

/** This many equal blocks side by side vanish together. */
export const BlockCrushNum = 3;
export const MaxCrushSlotNum = 7;
/** What one remove or relive takes out of the crush area: a block for each column. */
export const MaxBlockCanRemove = 3;
/** What the move-out area can hold. */
export const MaxRemovedSlotNum = 6;
/** Cells of a block's side, and of the whole block. */
export const BlockCellDimension = 8;
export const BlockCellDimension2d = BlockCellDimension * BlockCellDimension;
/** The type of a block whose face the server hasn't told yet. */
export const BlockTypeUnknown = -1;
export const InvalidBlockId = -1;
export const InvalidBlockSlotIndex = -1;
export const EmptyMoveOutAreaBlocks: readonly (readonly number[])[] = [[], [], []];

export interface BlockRuntimeData {
  type: number;
  /** Its top left cell. Rows grow downward. */
  colNum: number;
  rowNum: number;
  layerNum: number;
  /** Its place in `allBlockRuntimeData`. Ids ascend with the layers. */
  blockId: number;
  metaType: EBlockMetaType;
  metaData: number;
  AreaType: EBlockAreaType;
  moldType: EBlockMoldType;
}

/** The whole state of one level. */
export interface CrushGameState {
  allBlockRuntimeData: BlockRuntimeData[];
  /** Ids in slot order. Blocks of one type stand together. */
  crushAreaBlocks: number[];
  /** Three columns of ids, each from the bottom up. */
  moveOutAreaBlocks: number[][];
  /** The slot of the block that an undo would take back, and where it goes. -1 means that there is none. */
  latestInsertBlockSlotIndex: number;
  latestInsertBlockComeFrom: { comeFromArea: EBlockAreaType; moveOutAreaPos: number };
  crushedBlockCount?: number;
  /** The player's props in this match. The first entry means nothing. */
  itemsCount: number[];
}

export interface CrushMapInfo {
  gameType: EGameType;
  /** In blocks. */
  widthNum: number;
  /** The types that occur in the level. */
  allBlockType: number[];
}

/** One level as the server sends it. */
export interface GameStateSync {
  gameState: CrushGameState;
  crushMapInfo: CrushMapInfo;
}

export const isValidItemType = (value: number): value is ECrushModeItemType =>
  Number.isInteger(value) && value <= ECrushModeItemType.RemoveBlock && value >= ECrushModeItemType.Alien;

export function deepCopyBlockRuntimeData(block: BlockRuntimeData): BlockRuntimeData {
  const { type, colNum, rowNum, layerNum, blockId, metaType, metaData, AreaType, moldType } = block;
  return { type, colNum, rowNum, layerNum, blockId, metaType, metaData, AreaType, moldType };
}
