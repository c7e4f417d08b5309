import { TEvent } from '#core/events/t-event';
import type { Node } from '#engine';
import type { BlockPrefab } from './block-prefab';

/** What the board tells the layers around it. */

/** A level is ready. Tells whether it has colour-changing blocks, and gold ones that call the UFO. */
export const ChessboardInitEnd = new TEvent<[hasColorChange: boolean, hasGold: boolean]>();

/** A gold block was taken while it held pieces. It is on its way to the crush area. */
export const CollectOneGoldBlock = new TEvent<[block: Node]>();
/** The same for a cake of theme levels. */
export const CollectOneCakeBlock = new TEvent<[block: Node]>();
/** Three coins vanish. */
export const CrushCoinBlock = new TEvent<[blocks: readonly Node[]]>();

/** The UFO shall fetch blocks. Without a listener they fly to the crush area by themselves. */
export const CollectAllGoldBlock = new TEvent<[fetch: AlienFetch]>();

export interface AlienFetch {
  /** The blocks in the crush area, in its order. */
  readonly waiting: readonly BlockPrefab[];
  /** Blocks from the board and the move-out area that make triples with them. Without any, the UFO stays away. */
  readonly fetched: readonly BlockPrefab[];
  /** Called when a block sets out. Its place is free from then on. */
  leave(block: BlockPrefab): void;
  /** Called when a block has arrived. It joins its kind in the crush area. */
  insertCardNode(block: BlockPrefab): void;
  /** Called when the UFO has left. Its triples may still be vanishing. */
  done(): void;
}
