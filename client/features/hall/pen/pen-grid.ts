import { rnd } from '#core/random';
import type { Point, Size } from '#engine';

/** How far places are from each other. */
const STEP = 100;

/** The places of a pen. Each has room for one mibo. */
export class PenGrid {
  readonly free: Point[] = [];

  /** Measures the places from the middle of the pen. */
  constructor({ width, height }: Size) {
    for (let y = STEP / 2; y + STEP / 2 <= height; y += STEP) {
      for (let x = STEP / 2; x + STEP / 2 <= width; x += STEP) this.free.push({ x: x - width / 2, y: y - height / 2 });
    }
  }

  /** Exchanges a mibo's place for any free one. If none is free, the mibo keeps its own. */
  change(held: Point | null): Point | null {
    if (this.free.length === 0) return held;
    const [place] = this.free.splice(rnd(this.free.length - 1), 1);
    this.leave(held);
    return place!;
  }

  leave(held: Point | null): void {
    if (held) this.free.push(held);
  }
}
