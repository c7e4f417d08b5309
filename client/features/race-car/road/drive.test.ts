/*
 * Checks that a car's drive adds up for ways from nothing to very long ones, and that the starting
 * grid has its order for a few room sizes. Drive draws random speeds, so the first test asserts
 * only what holds for each draw, while the second pins Math.random.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Drive } from './drive';
import { RaceCarConfig } from './race-car-config';

afterEach(() => void vi.restoreAllMocks());

test.each([true, false])('a car never jumps or backs up, and covers its way exactly (soft brakes: %s)', (isSoft) => {
  for (const length of [0, 1, 30, 300, 1010, 3000, 27_000, 288_270]) {
    const drive = new Drive(length, isSoft);
    // The divisor is just under 200, so the last sample lies a little past the end and must still
    // give the exact length.
    const steps = Array.from({ length: 201 }, (_, step) => drive.coveredAt((drive.sumDuration * step) / 199.5));
    const gains = steps.slice(1).map((covered, step) => covered - steps[step]!);
    expect(Math.min(...gains)).toBeGreaterThanOrEqual(0);
    expect(Math.max(...gains)).toBeLessThanOrEqual((drive.uniformSpeed * drive.sumDuration) / 199);
    expect([steps[0], steps.at(-1)]).toEqual([0, length]);
  }
});

test('more fuel drives faster, up to a top speed', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  // With 0.5 both random terms cancel out: 100 fuel gives 100 * 1500 / 800 + 400 = 587.5, floored
  // to 587.
  expect([100, 600, 5000].map((fuel) => new Drive(30 * fuel).uniformSpeed)).toEqual([587, 1500, 1500]);
  expect(new Drive(3000).uniformDuration).toBeCloseTo(3.41, 2);
});

test.each([
  [1, [9]],
  [4, [5, 8, 9, 12]],
  [9, [4, 5, 6, 8, 9, 10, 11, 12, 13]],
  [17, [0, 1, 2, 3, 4, 5, 6, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17]],
  [20, [0, 1, 2, 3, 4, 5, 6, 7, 8, 10, 9, 11, 12, 13, 14, 15, 16, 17, 18, 19]],
])('%i cars stand around the middle of the grid', (lanes, slots) => {
  expect(RaceCarConfig.layout.readyIndexConfig[lanes]).toEqual(slots);
});
