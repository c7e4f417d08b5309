import type { Point } from '#engine';
import { type Cell, isAcross, ways, type ZandorMoveDirection } from '../rules/cells';

/** The size of a cell. */
export const blockConstant = { itemWidth: 70.56, itemHeight: 71 } as const;

const { itemWidth, itemHeight } = blockConstant;

export const cellSize = (direction: ZandorMoveDirection): number => (isAcross(direction) ? itemWidth : itemHeight);

/** The middle of a cell, from the board's lower left corner. */
export const homeOf = ({ x, y }: Pick<Cell, 'x' | 'y'>): Point => ({
  x: itemWidth * (x + 0.5),
  y: itemHeight * (y + 0.5),
});

export const moved = ({ x, y }: Point, direction: ZandorMoveDirection, length: number): Point => ({
  x: x + ways[direction].x * length,
  y: y + ways[direction].y * length,
});
