export interface Cell {
  /** The column from the left, and the row from the bottom. */
  x: number;
  y: number;
  /** Counts from 1, along each row and then upward. */
  id: number;
  /** The kind of the tile on it, 1 to 40. An empty cell has none. */
  blockId?: number;
}

/** Rows of cells, the lowest first. */
export type Board = Cell[][];

export enum ZandorMoveDirection {
  Up = 0,
  Down = 1,
  Left = 2,
  Right = 3,
}

const { Up, Down, Left, Right } = ZandorMoveDirection;

/** One step each way. */
export const ways = {
  [Up]: { x: 0, y: 1 },
  [Down]: { x: 0, y: -1 },
  [Left]: { x: -1, y: 0 },
  [Right]: { x: 1, y: 0 },
} as const;

export const isAcross = (direction: ZandorMoveDirection): boolean => direction === Left || direction === Right;

export const hasTile = (cell: Cell | undefined): boolean => cell?.blockId !== undefined;

export const copyOf = (board: Board): Board => board.map((row) => row.map((cell) => ({ ...cell })));

/** The board with these kinds, in the order of the ids. 0 leaves a cell empty. */
export function boardOf(columns: number, kinds: readonly number[]): Board {
  const cells = kinds.map((kind, at) => ({
    x: at % columns,
    y: Math.floor(at / columns),
    id: at + 1,
    blockId: kind || undefined,
  }));
  return Array.from({ length: kinds.length / columns }, (_, y) => cells.slice(y * columns, (y + 1) * columns));
}

/** The cell this many steps away, or nothing beyond the edge. */
export function cellBeyond(board: Board, { x, y }: Cell, direction: ZandorMoveDirection, steps: number) {
  return board[y + ways[direction].y * steps]?.[x + ways[direction].x * steps];
}

/** All cells in a direction, from the neighbour to the edge. */
export function lineFrom(board: Board, from: Cell, direction: ZandorMoveDirection): Cell[] {
  const line: Cell[] = [];
  for (let cell = cellBeyond(board, from, direction, 1); cell; cell = cellBeyond(board, cell, direction, 1)) {
    line.push(cell);
  }
  return line;
}
