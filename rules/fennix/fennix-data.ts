import { decodeServerText } from '../crush/answers';
import { rnd, shuffle } from '../random-util';
import { XorShift } from '../xor-shift';
import { DigitGrid, type GridRange } from './digit-grid';

export const EFennixConfig = {
  /** The digits go from 1 to this. */
  ElementTypeCount: 9,
  RowMax: 16,
  ColMax: 10,
  /** How often each digit is on a board, at least and at most. */
  SameMin: 9,
  SameMax: 25,
  /** The sum that clears a rectangle. */
  StepSum: 10,
} as const;

/** What the server hands out for one game. */
export interface FennixGameInfo {
  seeds: number[];
  gameToken: string;
}

/** What the client sends back after the game. */
export interface FennixResult {
  clientSeeds: number[];
  clientToken: string;
  clientSteps: readonly GridRange[];
}

const { ElementTypeCount, RowMax, ColMax, SameMin, SameMax } = EFennixConfig;

/** The board of the make-ten game. Client and server draw it from the same seeds, number for number. */
export class FennixData extends DigitGrid {
  static readonly stringToGameInfo = decodeServerText<FennixGameInfo>;

  constructor(seeds: readonly number[], rows: number = RowMax, columns: number = ColMax) {
    const generator = new XorShift();
    generator.setSeed(seeds);
    generator.random();
    super(createBoard(generator, rows, columns));
  }
}

function createBoard(generator: XorShift, rows: number, columns: number): number[][] {
  if (rows * columns > ElementTypeCount * SameMax) throw new RangeError('There are too few digits for such a board');
  const digits = Array.from({ length: ElementTypeCount * SameMin }, (_, at) => Math.floor(at / SameMin) + 1);
  const uses = new Array<number>(ElementTypeCount + 1).fill(SameMin);
  while (digits.length < rows * columns) {
    const digit = rnd(generator, 1, ElementTypeCount);
    if (uses[digit]!++ < SameMax) digits.push(digit);
  }
  shuffle(digits, generator);
  return Array.from({ length: rows }, (_, row) => digits.slice(row * columns, (row + 1) * columns));
}
