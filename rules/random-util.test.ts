/*
 * Pins the results of `shuffle` and `rnd` for a fixed seed, and how many numbers a limited shuffle
 * draws.
 */
import { expect, test } from 'vitest';
import { rnd, shuffle } from './random-util';
import { XorShift } from './xor-shift';

const toTen = () => Array.from({ length: 10 }, (_, index) => index + 1);

test('shuffles and picks as the server does', () => {
  expect(shuffle(toTen(), new XorShift([1, 2, 3, 4]))).toEqual([3, 5, 7, 4, 6, 2, 8, 9, 10, 1]);
  const generator = new XorShift([1, 2, 3, 4]);
  expect(toTen().map(() => rnd(generator, 1, 9))).toEqual([1, 1, 1, 1, 3, 4, 8, 3, 9, 5]);
});

// Draws are the limit held between 0 and the list's length: 2 swaps only places 9 and 8, and -1
// never enters the loop.
test.each([
  [undefined, 10],
  [2, 2],
  [12, 10],
  [0, 0],
  [-1, 0],
])('with a limit of %s it draws %i times for ten', (limit, draws) => {
  const generator = new XorShift();
  const list = shuffle(toTen(), generator, limit);
  expect(generator.randTimes).toBe(draws);
  expect(list.toSorted((a, b) => a - b)).toEqual(toTen());
});
