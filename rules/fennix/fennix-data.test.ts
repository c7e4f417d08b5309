/*
 * Checks that seeds lead to one fixed board, that its size and digit counts keep their limits, and
 * that cleared cells drop out of sums and lists.
 */
import { expect, test } from 'vitest';
import { FennixData } from './fennix-data';

const countsOf = ({ boardData }: FennixData): number[] =>
  [1, 2, 3, 4, 5, 6, 7, 8, 9].map((digit) => boardData.flat().filter((each) => each === digit).length);

test('the seeds 1, 2, 3, 4 give the board that every client knows', () => {
  const board = new FennixData([1, 2, 3, 4], 16, 10);
  // Three rows are compared digit by digit. The counts below cover all 160 cells.
  expect([0, 1, 15].map((row) => board.boardData[row]!.join(''))).toEqual(['4136556183', '3388465497', '1995611575']);
  expect(countsOf(board)).toEqual([17, 15, 20, 19, 20, 16, 16, 18, 19]);
});

test('no digit comes more than 25 times, and what cannot be drawn is refused', () => {
  // 15 times 15 is 225, exactly 9 digits times 25, so each digit must reach its limit. One more
  // row needs 240.
  expect(countsOf(new FennixData([5, 6, 7, 8], 15, 15))).toEqual(new Array(9).fill(25));
  expect(() => new FennixData([5, 6, 7, 8], 16, 15)).toThrow(RangeError);
  expect(() => new FennixData([5, 6, 7])).toThrow(TypeError);
});

test('a rectangle counts the digits that are left in it', () => {
  const board = new FennixData([1, 2, 3, 4]);
  const fives = { startRow: 0, endRow: 0, startCol: 4, endCol: 5 };
  board.clearGrids(board.calcAreaScore(fives).gridList);
  expect(board.calcAreaScore(fives)).toEqual({ sum: 0, gridList: [] });
  // The cleared 5 at row 0, column 4 adds nothing and isn't listed, which leaves 6, 8 and 4.
  expect(board.calcAreaScore({ ...fives, startCol: 3, endRow: 1, endCol: 4 })).toEqual({
    sum: 6 + 8 + 4,
    gridList: [
      { row: 0, col: 3 },
      { row: 1, col: 3 },
      { row: 1, col: 4 },
    ],
  });
  expect(board.score).toBe(2);
});
