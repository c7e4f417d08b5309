import type { DigitGrid, GridRange } from './digit-grid';
import { EFennixConfig, FennixData } from './fennix-data';

/** A move with a digit in its first and its last corner, so that a finger finds both. */
export function findMove(board: DigitGrid): GridRange | undefined {
  const all = { startRow: 0, endRow: board.rowMax - 1, startCol: 0, endCol: board.colMax - 1 };
  const { gridList } = board.calcAreaScore(all);
  for (const from of gridList) {
    for (const to of gridList) {
      const range = { startRow: from.row, endRow: to.row, startCol: from.col, endCol: to.col };
      if (board.calcAreaScore(range).sum === EFennixConfig.StepSum) return range;
    }
  }
  return undefined;
}

/** Finds up to `count` moves on the board of these seeds, and their score. */
export function playMoves(seeds: readonly number[], count: number): { steps: GridRange[]; score: number } {
  const board = new FennixData(seeds);
  const steps: GridRange[] = [];
  for (let move = findMove(board); move && steps.length < count; move = findMove(board)) {
    board.clearGrids(board.calcAreaScore(move).gridList);
    steps.push(move);
  }
  return { steps, score: board.score };
}
