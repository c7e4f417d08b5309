// Nothing in the game uses this.

import { type Node, type Point, tween } from '#engine';
import { UiDialog } from '#ui/dialog';

/** A dialog that begins with one thing flying from somewhere on the screen into its middle. */
export abstract class FlyItemToCenterDialog<Data extends { startWorldPos: Point }> extends UiDialog<Data> {
  declare popNode: Node;
  flyItemNode!: Node;
  /** Darkens the screen. */
  bgNode!: Node;
  /** Where the flight ends, on `popNode`. */
  targetPosOffset: Point = { x: 0, y: 0 };

  protected abstract onFlyFinished(): void;

  override init({ startWorldPos }: Data): void {
    this.bgNode.opacity = 0;
    this.flyItemNode.scale = 0;
    tween(this.bgNode).to(0.5, { opacity: 225 }).start();
    this.scheduleOnce(() => this.fly(startWorldPos), 0);
  }

  private fly(from: Point): void {
    const item = this.flyItemNode;
    // The panel may still be popping up, so this reckons with its place when it has popped up.
    const { x, y } = this.popNode.parent!.toLocal(from);
    const start = { x: x - this.popNode.x, y: y - this.popNode.y };
    item.set({ scale: 0.3, ...start });
    tween(item)
      .parallel(
        tween(item).to(0.5, { scale: 1 }),
        tween(item).bezierTo(0.5, [start, { x: -300, y: 100 }, this.targetPosOffset]),
      )
      .call(() => this.onFlyFinished())
      .start();
  }
}
