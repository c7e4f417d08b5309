/** A rectangle of cells with all four bounds, counted from 0 at the upper left. */
export interface GridRange {
  startRow: number;
  endRow: number;
  startCol: number;
  endCol: number;
}

export interface GridPos {
  row: number;
  col: number;
}

/** Rows of digits from 1 to 9. A cell that is cleared holds 0. */
export class DigitGrid {
  constructor(private rows: number[][]) {}

  get boardData(): readonly (readonly number[])[] {
    return this.rows;
  }

  get rowMax(): number {
    return this.rows.length;
  }

  get colMax(): number {
    return this.rows[0]?.length ?? 0;
  }

  /** How many cells are cleared. */
  get score(): number {
    return this.rows.flat().filter((digit) => digit === 0).length;
  }

  /** The digits in a range that lies on the board, row by row, and their sum. */
  calcAreaScore({ startRow, endRow, startCol, endCol }: GridRange): { sum: number; gridList: GridPos[] } {
    const gridList: GridPos[] = [];
    let sum = 0;
    for (let row = startRow; row <= endRow; row++) {
      for (let col = startCol; col <= endCol; col++) {
        const digit = this.rows[row]![col]!;
        if (digit > 0) gridList.push({ row, col });
        sum += digit;
      }
    }
    return { sum, gridList };
  }

  clearGrids(gridList: readonly GridPos[]): void {
    for (const { row, col } of gridList) this.rows[row]![col] = 0;
  }

  /** Drops all cells. After that the board can't be used. */
  clear(): void {
    this.rows = [];
  }
}
