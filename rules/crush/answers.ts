import type { GameStateSync } from './state';

/** `Invalid`, `TimeOut` and `InvalidBlockId` are the server's alone: the rules never predict them. */
export enum ECrushOperateResultType {
  Invalid = -1,
  GamePassed = 1,
  GameFailed = 2,
  Relive = 3,
  BlockCrushed = 4,
  BlockPlacedInCrushArea = 5,
  NeedFullSync = 6,
  TimeOut = 7,
  InvalidBlockId = 8,
}

export enum EUseItemResultType {
  Success = 1,
  InvalidItemType = 2,
  InvalidItemCount = 3,
  NoBlockCanCanceled = 4,
  NoBlockCanRemove = 5,
  GameEnded = 10,
}

export interface BlockTypeChange {
  blockId: number;
  blockType: number;
}

/** What a tap led to. */
export interface CrushOperateResult {
  resultType: ECrushOperateResultType;
  /** Ends with the tapped block. Before it stands the pair that vanishes with it, or else the block to its left. */
  crushedBlockList?: number[];
  /** Only from the server: the blocks whose type it changed or revealed after the tap. */
  typeChangedBlockList?: BlockTypeChange[];
}

/** What a prop led to. Only the server decides that. */
export interface UseItemResult {
  resultType: EUseItemResultType;
  itemsCount?: number[];
  /** The blocks that a remove or relive moved out, one for each column. */
  RemoveItemResult?: number[];
  CanceledBlock?: number;
  typeChangedBlockList?: BlockTypeChange[];
}

/** Reads a text of the server, which is plain JSON. Throws if it isn't. */
export const decodeServerText = <T>(text: string): T => JSON.parse(text);

/** All levels of a match, in play order. */
export const JsonToFirstGameStateSyncV0 = decodeServerText<GameStateSync[]>;
/** The level being played. */
export const JsonToGameStateSyncV0 = decodeServerText<GameStateSync>;
export const JsonToCrushOperateResult = decodeServerText<CrushOperateResult>;
export const JsonToUseItemResult = decodeServerText<UseItemResult>;
