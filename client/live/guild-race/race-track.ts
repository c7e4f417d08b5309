import { Log } from '#core/log';
import { Component, type Easing, type Node, type Playing, stopTweens, type Touch, tween } from '#engine';

/** Seconds that the finger's last step counts as, when the speed of the glide is measured. */
const FRAME = 0.016;
/** A touch that went no farther is a tap. */
const TAP = 0.1;

/** A race's camera: it moves the `track`, lets a finger on its own node drag it, and has far layers follow slowly. */
export class RaceTrack extends Component {
  track!: Node;
  /** Each moves by a fifth of the track's way divided by its `depth`, and repeats after `period`. */
  layers: { node: Node; depth: number }[] = [];
  period = 1000;
  /** While true, fingers can't drag the track. */
  isHeld = false;

  private homes: number[] = [];
  private bounds: { left: number; right: number } | null = null;
  private speed = 0;

  protected override onLoad(): void {
    this.homes = this.layers.map(({ node }) => node.x);
    this.node.onCapture('touchstart', this.onTouchStart, this);
    this.node.onCapture('touchmove', this.onTouchMove, this);
    this.node.onCapture('touchend', this.onTouchEnd, this);
    this.node.onCapture('touchcancel', this.onTouchEnd, this);
  }

  /** Puts the track at an x, in place of any move that is under way. */
  jumpTo(x: number): void {
    stopTweens(this.track);
    this.track.x = x;
  }

  moveTo(x: number, seconds: number, easing: Easing = 'sineOut'): Playing {
    stopTweens(this.track);
    return tween(this.track).to(seconds, { x }, { easing }).start();
  }

  /** From now on the track can be dragged between two values of its x. */
  allowDrag(left: number, right: number): void {
    this.bounds = { left, right };
  }

  forbidDrag(): void {
    this.bounds = null;
  }

  /** Call it in every frame, after the track has moved. */
  moveLayers(): void {
    const half = this.period / 2;
    for (const [index, { node, depth }] of this.layers.entries()) {
      node.x = (((0.2 * this.track.x) / depth + this.homes[index]! - half) % this.period) + half;
    }
  }

  private get isDragged(): boolean {
    return this.bounds !== null && !this.isHeld;
  }

  private clamp(x: number): number {
    const { left, right } = this.bounds!;
    return x <= left ? left : Math.min(x, right);
  }

  private onTouchStart(): void {
    this.speed = 0;
    if (this.isDragged) stopTweens(this.track);
  }

  private onTouchMove({ delta }: Touch): void {
    if (!this.isDragged) return;
    this.speed = delta.x / FRAME;
    this.track.x = this.clamp(this.track.x + delta.x);
  }

  private onTouchEnd(touch: Touch): void {
    if (!this.isDragged || Math.abs(touch.point.x - touch.start.x) <= TAP) return;
    // A button under the finger must not count this as a tap.
    touch.takeOver(this.node);
    touch.stop();
    const target = this.clamp(this.track.x + this.speed + (this.speed > 0 ? 0.05 : -0.05));
    Log.Info('赛道滑行', this.speed, target);
    this.moveTo(target, 1);
  }
}
