// Nothing in the game uses this.

import type { Point } from '#engine';

/** Units between two samples, about. Shorter slices make a rounder band. */
const STEP = 3;

/** A point that a curve goes through. It leaves along `t`, and is `scale` times as wide there. */
interface SplineNode {
  p: Point;
  t: Point;
  scale: number;
}

export interface Sample extends Point {
  scale: number;
  /** Along the whole spline, from its beginning. */
  distance: number;
}

/** Places along the cubic Bézier curves that join some nodes. */
export function sampleSpline(nodes: readonly SplineNode[]): Sample[] {
  const samples: Sample[] = nodes.slice(0, 1).map(({ p, scale }) => ({ ...p, scale, distance: 0 }));
  for (const [place, to] of nodes.slice(1).entries()) {
    const from = nodes[place]!;
    // No curve is longer than the way over its handles.
    const longest = gap(from.p, to.p) + 2 * (Math.hypot(from.t.x, from.t.y) + Math.hypot(to.t.x, to.t.y));
    const count = Math.ceil(longest / STEP);
    for (let step = 1; step <= count; step++) {
      const ratio = step / count;
      const along = (axis: 'x' | 'y') =>
        bezier(from.p[axis], from.p[axis] + from.t[axis], to.p[axis] - to.t[axis], to.p[axis], ratio);
      const [point, last] = [{ x: along('x'), y: along('y') }, samples.at(-1)!];
      const way = gap(last, point);
      if (way < STEP / 2 && step < count) continue;
      samples.push({ ...point, scale: lerp(from.scale, to.scale, ratio), distance: last.distance + way });
    }
  }
  return samples;
}

/** The place at a distance that lies between two samples. */
export function between(one: Sample, other: Sample, distance: number): Sample {
  const ratio = (distance - one.distance) / (other.distance - one.distance);
  const mix = (field: keyof Sample) => lerp(one[field], other[field], ratio);
  return { x: mix('x'), y: mix('y'), scale: mix('scale'), distance };
}

export const lerp = (from: number, to: number, ratio: number): number => from + (to - from) * ratio;

const gap = (one: Point, other: Point): number => Math.hypot(other.x - one.x, other.y - one.y);

function bezier(a: number, b: number, c: number, d: number, ratio: number): number {
  const rest = 1 - ratio;
  return rest ** 3 * a + 3 * rest ** 2 * ratio * b + 3 * rest * ratio ** 2 * c + ratio ** 3 * d;
}
