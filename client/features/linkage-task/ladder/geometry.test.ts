/*
 * Checks the ladder's scroll offset and bar widths at their edges.
 */
import { expect, test } from 'vitest';
import { JumpMissionInfo } from '#messages/seasonal-linkage';
import { barWidth, calScrollX } from './geometry';

// With 50 stars, the bar starts 179 left of step 3's middle at 700, and 5 of 15 stars add 46.
test.each([
  [10, 0],
  [15, 0],
  [45, 200],
  [50, 700 - 179 + 46 - 300],
  [999, 600],
])('with %i stars the ladder is scrolled by %i', (stars, offset) => {
  expect(calScrollX([15, 30, 45, 60, 80], stars, 200)).toBe(offset);
});

// The last row divides 0 by 0, which must give 0 and not NaN.
test.each([
  [10, 0, 15, 92],
  [10, 15, 30, 0],
  [30, 15, 30, 217],
  [10, 30, 30, 0],
])('%i stars on the way from %i to %i are a bar of %i', (param, previous, maxParam, width) => {
  expect(barWidth(new JumpMissionInfo({ param, maxParam }), previous)).toBe(width);
});
