import { Component } from '#engine';
import type { BlockPrefab } from './block-prefab';
import { PITCH, SCALE } from './crush-area';

/** How much higher each block of a column lies than the one beneath it. */
const newAddY = 8;

/** Three columns of blocks that were moved out of the crush area. */
export class MoveOutArea extends Component {
  /** Each column from the bottom up. */
  private columns: readonly (readonly BlockPrefab[])[] = [];

  /** Sends all blocks to their places. Only the top ones are free. */
  update(columns: readonly (readonly BlockPrefab[])[], seconds = 0.15): void {
    const before = this.columns;
    this.columns = columns;
    for (const [index, column] of columns.entries()) {
      for (const [height, view] of column.entries()) {
        view.setStatus(height === column.length - 1);
        if (before[index]?.[height] === view) continue;
        if (view.node.parent !== this.node) view.changeTo(this.node, true);
        const place = { x: (index - 1) * PITCH, y: height * newAddY };
        view.goTo(place, SCALE, seconds);
      }
    }
  }

  clear(): void {
    this.columns = [];
    this.node.destroyChildren();
  }
}
