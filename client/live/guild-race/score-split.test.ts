/*
 * Checks the score arithmetic from the cut into turns to the flying items. Fixed rows pin exact
 * results; random crews check the sums.
 */
import { expect, test } from 'vitest';
import { calcPlayersContribution, scoreItemsOf, splitIntegerIntoParts } from './score-split';

const sum = (numbers: number[]) => numbers.reduce((all, each) => all + each, 0);

// With a base of 3 or less, `Math.random() * base / 3` stays below 1, so nothing moves; a single
// part gives to itself.
test.each([
  [10, 3, [4, 3, 3]],
  [0, 3, [0, 0, 0]],
  [7, 1, [7]],
])('%i is too small to be cut unevenly into %i', (total, count, parts) => {
  expect(splitIntegerIntoParts(total, count)).toEqual(parts);
});

// In the second row the base is 4: seat 1 takes 4, seat 0 has only 1, and the carry of 3 goes back
// to seat 1.
test.each([
  [10, [5, 5, 5], [3, 3, 4]],
  [8, [1, 10], [1, 7]],
  [12, [5, 0, 3, 10], [5, 0, 3, 4]],
  [9, [0, 0], [0, 0]],
])('%i is shared among %j as %j', (amount, remain, shares) => {
  expect(calcPlayersContribution(amount, remain)).toEqual(shares);
});

test('the turns of any crew hand out what each member has, and no more', () => {
  for (let run = 0; run < 200; run++) {
    const scores = Array.from({ length: 1 + (run % 20) }, () => Math.floor(Math.random() * 3) * (run + 1) ** 2);
    const remain = [...scores];
    // `remain` carries over from part to part, since each call takes its shares out of it.
    for (const part of splitIntegerIntoParts(sum(scores), 3)) {
      expect(sum(calcPlayersContribution(part, remain))).toBe(part);
    }
    expect(remain).toEqual(scores.map(() => 0));
  }
});

test('flying items are worth the whole amount', () => {
  expect([scoreItemsOf(7, 1), scoreItemsOf(2, 3), scoreItemsOf(11, 3)]).toEqual([[7], [1, 1], [3, 3, 5]]);
});
