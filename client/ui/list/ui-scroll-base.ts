// Nothing in the game uses this.

import { type Node, tween } from '#engine';
import { withDoubleTap } from './double-tap';
import { Recycler, type Span } from './recycler';
import { withTopAndTips } from './top-and-tips';

/** How far beyond the view's edge a row may go before it is moved. */
const MARGIN = 100;
const FADED_WIDTH = 690;

/** A list with a fixed number of rows: one that has left the buffer around the view goes to the other end. */
export class UiScrollBase<T extends object> extends Recycler<T> {
  /** How many rows there are. Too few for the view leave gaps. */
  spawnCount = 0;
  /** Lets `bufferZone` say how far from the view's middle the buffer reaches. */
  customBufferZoneSize = false;
  bufferZone = 0;
  private first = 0;
  private lastMiddle = 0;

  get buffer(): number {
    return (this.customBufferZoneSize && this.bufferZone) || this.scrollView.node.height / 2 + MARGIN;
  }

  /** The rows in use. */
  get entityList(): Node[] {
    return [...this.entityNodeList.values()];
  }

  /** Fades a row in; the further down its position, the later. */
  showItem(node: Node, position: number): void {
    fade(node, 0, 255, position / 10);
  }

  hideItem(node: Node, position: number): void {
    fade(node, 255, 0, position / 5);
  }

  /** Gives the lowest row to the record above the highest one, if there is one and the view can spare the row. */
  moveBottomItemToTop(): void {
    this.first--;
    this.fill(this.wanted());
  }

  protected wanted(): Span {
    const { view, inSight, step, buffer, totalCount } = this;
    const count = Math.min(this.spawnCount, totalCount);
    const middle = (view.from + view.to) / 2;
    /** The record whose middle lies at a place of the column, with a fraction. */
    const recordAt = (place: number) => (place + this.itemHeight / 2) / step - 1;
    let first = this.first;
    if (middle > this.lastMiddle) first = Math.max(first, Math.ceil(recordAt(middle - buffer)));
    if (middle < this.lastMiddle) first = Math.min(first, Math.floor(recordAt(middle + buffer)) + 1 - count);
    // Records in sight need a row more than those in the buffer.
    first = Math.min(Math.max(first, inSight.to - count), inSight.from);
    this.first = Math.max(0, Math.min(first, totalCount - count));
    this.lastMiddle = middle;
    return { from: this.first, to: this.first + count };
  }

  protected rebuild(): void {
    this.initializeReset();
    this.main.height = this.totalCount * this.step + this.spacing;
    this.arrange();
    this.scrollToFixedPosition();
    this.first = 0;
  }
}

/** A `UiScrollBase` with a double tap that leads to its top. */
export class UiScrollList<T extends object> extends withDoubleTap(UiScrollBase)<T> {}

/** A `UiScrollList` whose rows hold several things side by side. */
export class UiScrollGrid<T extends object> extends UiScrollList<T> {}

/** A `UiScrollList` with special first rows and tips. Until it gets records it says that it is empty. */
export class UiScrollTopList<T extends object> extends withTopAndTips(UiScrollList)<T> {
  protected override furnish(): void {
    super.furnish();
    this.updateFooter(0);
  }
}

function fade(node: Node, from: number, to: number, delay: number): void {
  node.opacity = from;
  tween(node).delay(delay).to(0.2, { opacity: to }).set({ width: FADED_WIDTH }).start();
}
