import type { Point } from '#engine';

export const clamp01 = (value: number): number => Math.min(1, Math.max(0, value));

/** The value at a part of the way from `a` to `b`. */
export const lerp = (a: number, b: number, part: number): number => a + (b - a) * clamp01(part);

/** The square of the distance: enough to compare, and cheaper. */
export const pointLength = (p: Point, q: Point): number => (q.x - p.x) ** 2 + (q.y - p.y) ** 2;
