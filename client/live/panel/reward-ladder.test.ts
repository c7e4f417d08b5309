/*
 * Checks the scroll offset and the bar width of a reward ladder against worked numbers.
 */
import { expect, test } from 'vitest';
import { barWidth, ladderOffset } from './reward-ladder';

test.each([
  [10, 0],
  [15, 0],
  [45, 200],
  [50, 200 + 200 - 179 + 46],
  [999, 600],
])('with a count of %i the ladder is scrolled by %i', (count, offset) => {
  // The 46 in the row for 50 is 138 * (50 - 45) / (60 - 45). A count of 15 gives -200, which is
  // raised to 0.
  expect(ladderOffset([15, 30, 45, 60, 80], count, -179, 200)).toBe(offset);
});

test.each([
  [10, 0, 15, 92],
  [10, 15, 30, 0],
  [30, 15, 30, 217],
  [10, 30, 30, 0],
])('a count of %i on the way from %i to %i is a bar of %i', (count, previous, goal, width) => {
  expect(barWidth(count, goal, previous)).toBe(width);
});
