import { TEvent } from '#core/events/t-event';
import type { Node } from '#engine';
import type { BlockPrefab } from './block-prefab';

/** What the board tells the layers around it. */

/** A level lies ready: whether it has colour-changing blocks, and gold ones that call the UFO. */
export const ChessboardInitEnd = new TEvent<[hasColorChange: boolean, hasGold: boolean]>();

/** A gold block was taken while it held pieces. It is on its way to the crush area. */
export const CollectOneGoldBlock = new TEvent<[block: Node]>();
/** The same for a cake of theme levels. */
export const CollectOneCakeBlock = new TEvent<[block: Node]>();
/** Three coins vanish. */
export const CrushCoinBlock = new TEvent<[blocks: readonly Node[]]>();

/** The UFO comes for some blocks. If nobody listens, they come by themselves. */
export const CollectAllGoldBlock = new TEvent<[fetch: AlienFetch]>();

export interface AlienFetch {
  /** What lies in the crush area, in its order. */
  readonly waiting: readonly BlockPrefab[];
  /** What completes its triples, from the board and the move-out area. When there is nothing, the UFO stays away. */
  readonly fetched: readonly BlockPrefab[];
  /** A block sets out: its place is free from now on. */
  leave(block: BlockPrefab): void;
  /** It has arrived, and joins its kind in the crush area. */
  insertCardNode(block: BlockPrefab): void;
  /** The UFO has left. Its triples may still be vanishing. */
  done(): void;
}
