import type { GridRange } from './digit-grid';
import { EFennixConfig, FennixData } from './fennix-data';

/** The score that steps make on the board of these seeds. Undefined when one of them isn't allowed. */
export function scoreOfSteps(seeds: readonly number[], steps: readonly unknown[]): number | undefined {
  const board = new FennixData(seeds);
  for (const step of steps) {
    if (!liesOn(board, step)) return undefined;
    const { sum, gridList } = board.calcAreaScore(step);
    if (sum !== EFennixConfig.StepSum) return undefined;
    board.clearGrids(gridList);
  }
  return board.score;
}

function liesOn({ rowMax, colMax }: FennixData, step: unknown): step is GridRange {
  const { startRow, endRow, startCol, endCol } = (step ?? {}) as GridRange;
  const isBelow = (limit: number) => (index: number) => Number.isInteger(index) && index >= 0 && index < limit;
  return [startRow, endRow].every(isBelow(rowMax)) && [startCol, endCol].every(isBelow(colMax));
}
