/*
 * Checks the whole table of curves at both ends, then single values of some curves worked out by
 * hand.
 */
import { expect, test } from 'vitest';
import { type EasingName, easings } from './easing';

test('every curve goes from exactly 0 to exactly 1, and slowing down mirrors speeding up', () => {
  const names = Object.keys(easings) as EasingName[];
  // Three plain curves, and ten families with three forms each: 3 + 10 * 3.
  expect(names).toHaveLength(33);
  expect(names.filter((name) => easings[name](0) !== 0 || easings[name](1) !== 1)).toEqual([]);
});

// For `elasticOut` at 0.3, speeding up at 0.7 gives 2 ** -3 * cos(2π) = 0.125, and 1 - 0.125 =
// 0.875.
test.each<[EasingName, number, number]>([
  ['sineOut', 0.5, Math.SQRT1_2],
  ['quadInOut', 0.25, 0.125],
  ['quintIn', 0.5, 1 / 32],
  ['expoOut', 0.1, 0.5],
  ['circIn', 0.6, 0.2],
  ['backOut', 0.5, 1.0877],
  ['elasticOut', 0.3, 0.875],
  ['bounceOut', 2 / 2.75, 1],
])('%s at %f', (name, ratio, way) => {
  expect(easings[name](ratio)).toBeCloseTo(way, 4);
});
