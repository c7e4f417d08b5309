import { type BlockNode, isAlienCollectBlock } from './block';

/** Three columns of blocks that were moved out of the crush area. Only the top ones are free. */
export class MoveOutArea {
  /** Each from the bottom up. Their keys, as logs and views count them, begin with 1. */
  readonly columns: readonly [BlockNode[], BlockNode[], BlockNode[]] = [[], [], []];

  get blocks(): BlockNode[] {
    return this.columns.flat();
  }

  /** The key of the column that a block lies on top of. */
  keyOf(block: BlockNode): number | undefined {
    const index = this.columns.findIndex((column) => column.at(-1) === block);
    return index < 0 ? undefined : index + 1;
  }

  push(block: BlockNode, moveOutKey: number): void {
    this.columns[moveOutKey - 1]!.push(block);
  }

  remove(block: BlockNode): void {
    for (const column of this.columns) {
      const height = column.indexOf(block);
      if (height >= 0) column.splice(height, 1);
    }
  }

  /** Blocks of a type that the UFO may fetch. */
  getAlienRemoveBlock(type: number, count: number): BlockNode[] {
    return this.blocks.filter((block) => block.type === type && isAlienCollectBlock(block)).slice(0, count);
  }
}
