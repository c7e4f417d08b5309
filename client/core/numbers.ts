import type { Point } from '#engine';

export const clamp = (value: number, min: number, max: number): number => (value < min ? min : Math.min(value, max));

export const clamp01 = (value: number): number => clamp(value, 0, 1);

/** What is left of a value after whole rounds of a length; never negative. */
export const repeat = (value: number, length: number): number =>
  clamp(value - Math.floor(value / length) * length, 0, length);

/** The value at a part of the way from `a` to `b`, or beyond them. */
export const lerpUnclamped = (a: number, b: number, part: number): number => a + (b - a) * part;

/** Like `lerpUnclamped`, but never beyond `a` and `b`. */
export const lerp = (a: number, b: number, part: number): number => lerpUnclamped(a, b, clamp01(part));

/** Like `lerp`, for degrees: goes the shorter way round. */
export function lerpAngle(a: number, b: number, part: number): number {
  const turn = repeat(b - a, 360);
  return lerp(a, a + (turn > 180 ? turn - 360 : turn), part);
}

type Rounding = 'round' | 'floor' | 'ceil';

export const fixNumber = (value: number, decimals: number, mode: Rounding = 'round'): number =>
  Math[mode](value * 10 ** decimals) / 10 ** decimals;

/** A whole number within the bounds that are given. */
export const fixValue = (value: number, min = -Infinity, max = Infinity, mode: Rounding = 'round'): number =>
  clamp(Math[mode](value), min, max);

export const unsignInt = (value: number, mode?: Rounding): number =>
  value > 0 ? fixValue(value, 0, Infinity, mode) : 0;

export const isInt = (value: number, min = -Infinity, max = Infinity): boolean =>
  Number.isInteger(value) && value >= min && value <= max;

/** Points on the edges are inside. */
export const inRect = (x: number, y: number, left: number, bottom: number, width: number, height: number): boolean =>
  x >= left && x <= left + width && y >= bottom && y <= bottom + height;

/** The square of the distance: enough to compare, and cheaper. */
export const pointLength = (p: Point, q: Point): number => (q.x - p.x) ** 2 + (q.y - p.y) ** 2;

/** The corners of a grid's cells, row by row. */
export const getGrid = (columns: number, rows: number, width: number, height: number): Point[] =>
  Array.from({ length: columns * rows }, (_, cell) => ({
    x: (cell % columns) * width,
    y: Math.floor(cell / columns) * height,
  }));
