import { bezier, type Curve, easings } from '../easing';
import type { KeyJson } from './format';

const stepped: Curve = () => 0;

/** Numbers that change over time: from each key to the next, along the curve of the earlier key. */
export class Channel {
  private readonly times: number[];
  private readonly curves: Curve[];
  private readonly now: number[];

  constructor(
    keys: readonly KeyJson[],
    /** The numbers at each key. */
    private readonly values: readonly (readonly number[])[],
  ) {
    this.times = keys.map((key) => key.time ?? 0);
    this.curves = keys.map(curveAfter);
    this.now = [...values[0]!];
  }

  /** The numbers at a time, or nothing before the first key. Read them at once: the list is used again. */
  at(time: number): readonly number[] | null {
    const { times, values, now } = this;
    const index = keyBefore(times, time);
    if (index < 0) return null;
    const from = values[index]!;
    const to = values[index + 1];
    if (!to) return from;
    const ratio = this.curves[index]!((time - times[index]!) / (times[index + 1]! - times[index]!));
    for (let i = 0; i < now.length; i++) now[i] = from[i]! + (to[i]! - from[i]!) * ratio;
    return now;
  }
}

/** The last key that is not after a time; −1 when there is none. */
export function keyBefore(times: readonly number[], time: number): number {
  let low = 0;
  let high = times.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    if (times[middle]! <= time) low = middle + 1;
    else high = middle;
  }
  return low - 1;
}

function curveAfter({ curve, c2 = 0, c3 = 1, c4 = 1 }: KeyJson): Curve {
  if (curve === undefined) return easings.linear;
  return curve === 'stepped' ? stepped : curved(curve, c2, c3, c4);
}

/** A curve from 0, 0 to 1, 1 with two control points. */
function curved(x1: number, y1: number, x2: number, y2: number): Curve {
  return (ratio) => {
    // x grows with t, so halving finds the t of an x; sixteen times is far finer than a pixel.
    let t = 0.5;
    for (let step = 0.25; step > 1e-5; step /= 2) t += bezier(t, 0, x1, x2, 1) < ratio ? step : 0 - step;
    return bezier(t, 0, y1, y2, 1);
  };
}
