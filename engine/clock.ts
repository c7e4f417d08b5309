import { Emitter } from './emitter';
import { startAll, updateAll, updateAllLate } from './lifecycle';
import { settleOrder } from './node';
import { timers } from './timers';
import { advanceTweens } from './tween';

/** Seconds. A longer gap between frames means that the page was asleep. It counts as one ordinary frame. */
const LONGEST_FRAME = 1;

interface FrameEvents {
  beforeUpdate: [seconds: number];
  afterUpdate: [];
  /** @internal Nothing moves any more: layouts put everything in its place. */
  arrange: [];
  /** @internal Everything has its size: texts and sheets are painted. */
  paint: [];
  afterDraw: [];
}

/** The frame clock. Everything that moves, moves in `step`; a test calls it by hand. */
export class Clock extends Emitter<FrameEvents> {
  /** Pictures a second at the most. */
  frameRate = 60;
  paused = false;
  /** Seconds that the frames so far have taken. */
  time = 0;
  /** @internal */
  draw: () => void = () => {};

  /** When the last frame came, and when the next one is wanted; in milliseconds. */
  private last = Number.NEGATIVE_INFINITY;
  private due = Number.NEGATIVE_INFINITY;

  /** Runs one frame. */
  step(seconds = 1 / this.frameRate): void {
    this.time += seconds;
    timers.beginFrame();
    this.emit('beforeUpdate', seconds);
    startAll();
    updateAll(seconds);
    timers.tick(seconds);
    advanceTweens(seconds);
    updateAllLate(seconds);
    this.emit('afterUpdate');
    this.emit('arrange');
    settleOrder();
    this.emit('paint');
    this.draw();
    this.emit('afterDraw');
  }

  /** The machine calls this each time the screen is ready for a picture. `now` is in milliseconds. */
  tick(now: number): void {
    // A display that is a little early must not halve the frame rate.
    if (now < this.due - 2) return;
    const ordinary = 1 / this.frameRate;
    const passed = (now - this.last) / 1000;
    this.last = now;
    // Counts from when this frame was due. Counted from now, a display with 144 pictures a second would show 48 frames.
    this.due = Math.max(this.due + ordinary * 1000, now);
    if (!this.paused) this.step(passed > LONGEST_FRAME ? ordinary : passed);
  }
}
