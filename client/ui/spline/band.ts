// Nothing in the game uses this.

import { between, lerp, type Sample } from './spline';

/** A sample this near to a seam counts as the seam. */
const NEAR = 0.01;

/** The rows of a picture: its head, its tail, and between them what repeats. */
interface Pattern {
  height: number;
  top: number;
  bottom: number;
}

/** A straight piece of a band, and the rows of the picture that it shows. */
export interface Slice {
  from: Sample;
  to: Sample;
  firstRow: number;
  lastRow: number;
}

/** Lays a picture along a curve: the head once, the middle again and again, and a last middle with the tail. */
export function sliceBand(samples: readonly Sample[], { height, top, bottom }: Pattern): Slice[] {
  const length = samples.at(-1)?.distance ?? 0;
  const middle = height - top - bottom;
  const repeats = middle > 0 && length >= height ? Math.floor((length - bottom - top) / middle) : 0;
  const seams = Array.from({ length: repeats + 1 }, (_, repeat) => top + repeat * middle);
  const tail = seams.at(-1)!;

  /** The row at a distance, behind `passed` seams. */
  const rowAt = (distance: number, passed: number): number => {
    if (passed === 0) return distance;
    if (passed < seams.length) return top + distance - seams[passed - 1]!;
    return lerp(top, height, (distance - tail) / (length - tail));
  };

  const slices: Slice[] = [];
  let [from] = samples;
  let passed = 0;
  const reach = (to: Sample): void => {
    if (to.distance - from!.distance <= NEAR) return;
    slices.push({ from: from!, to, firstRow: rowAt(from!.distance, passed), lastRow: rowAt(to.distance, passed) });
    from = to;
  };
  for (const sample of samples.slice(1)) {
    for (; passed < seams.length && seams[passed]! < sample.distance; passed++) {
      reach(between(from!, sample, seams[passed]!));
    }
    reach(sample);
  }
  return slices;
}
