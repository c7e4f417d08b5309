import type { Point, Size } from '#engine';
import { XorShift } from '#rules/xor-shift';

/** How wide a tile's clearing is while it has no gift and no crowd. */
export const BgW = 200;
const CELL_WIDTH = 400;

/** Whole numbers; y grows downwards. */
export type TileCoord = Readonly<Point>;

export const CalcItemKey = ({ x, y }: TileCoord): string => `${x}_${y}`;

/** Taller screens have taller cells, so that the rows above and below stay in sight. */
export const cellSizeOn = ({ width, height }: Size): Size => ({
  width: CELL_WIDTH,
  height: CELL_WIDTH * Math.min((height - 400) / width, 1.3),
});

/** The middle of a cell on the map, whose origin is the upper left corner of the first one. */
export const cellPosition = ({ x, y }: TileCoord, { width, height }: Size): Point => ({
  x: width / 2 + width * x,
  y: -height / 2 - height * y,
});

/** Seeds the shared random generator for a cell, so that every player gets the same numbers. */
export function initRandom({ x, y }: TileCoord): XorShift {
  const generator = XorShift.instance;
  generator.setSeed([1000 * x + 589667220, 2000 * y + 4047304004, 4000 * y + 3333988324, 3000 * x + 62666966]);
  for (let skipped = 0; skipped < y % 10; skipped++) generator.random();
  return generator;
}

/** Where a cell's clearing lies, seen from its middle. */
export function ringOffset(coord: TileCoord, { width, height }: Size): Point {
  const generator = initRandom(coord);
  const [across, down] = [width - BgW, height - BgW];
  return {
    x: ((Math.floor(5 * generator.random()) - 2) * across) / 4,
    y: -down / 2 + Math.floor(generator.random() * down),
  };
}

export const placeOf = ({ x, y }: Point): Point => ({ x, y });
