import { clamp } from '#core/numbers';
import type { Node, Point } from '#engine';
import type { DigitGrid, GridRange } from '#rules/fennix/digit-grid';

/** Where a finger is on a node whose anchor is its upper left corner. Outside the node, the nearest edge counts. */
export function convertTouchPos(node: Node, location: Point): Point {
  const { x, y } = node.toLocal(location);
  return { x: clamp(x, 0, node.width), y: clamp(y, -node.height, 0) };
}

/** How far the line in the rectangle's picture lies from the picture's edge. */
const INSET = 4;
/** The least width and height. In a smaller picture the corners would overlap. */
const LEAST = 20;

/** Shows the rectangle between two corners. */
export function drawRect(frame: Node, a: Point, b: Point): void {
  const [width, height] = [a.x - b.x, a.y - b.y].map((side) => Math.max(LEAST, Math.abs(side)) + 2 * INSET);
  frame.setSize(width!, height!);
  frame.set({ active: true, x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
}

/**
 * The cells that the rectangle between the corners `a` and `b` touches. `left` and `top` are the upper left corner of
 * the grid. A line between two cells belongs to the right or lower one. The rectangle has to reach `inset` units into
 * a cell.
 */
export function calcStepGrid(
  { rowMax, colMax }: DigitGrid,
  left: number,
  top: number,
  size: number,
  a: Point,
  b: Point,
  inset = 0,
): GridRange {
  const first = (...ends: number[]) => Math.max(0, Math.floor((Math.min(...ends) + inset) / size));
  const last = (count: number, ...ends: number[]) =>
    Math.min(count - 1, Math.floor((Math.max(...ends) - inset) / size));
  return {
    startRow: first(top - a.y, top - b.y),
    endRow: last(rowMax, top - a.y, top - b.y),
    startCol: first(a.x - left, b.x - left),
    endCol: last(colMax, a.x - left, b.x - left),
  };
}
