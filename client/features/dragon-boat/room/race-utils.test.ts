/*
 * Pins down the race's arithmetic with worked numbers: distances over time, the text of the
 * remaining time, and the car's length for its passengers.
 */
import { expect, test } from 'vitest';
import { DragonBoatItemBoatBody } from '../boat/boat-body';
import { DragonBoatBaseConfig } from './base-config';
import { calcCurDistance, calcSumDistance, getRemainTime } from './race-utils';

// In the first row the phases cover 20, 60, 85 and 150, which makes 315. The third row shows that
// speed carries over: its first turn covers 105, the later ones 160 each.
test.each([
  [[1000], 300, 315],
  [[0], 300, 225],
  [[1000, 1000, 1000], 20, 425],
])('turns of %j at a cruising speed of %i cover %i', (parts, normalSpeed, distance) => {
  const move = { ...DragonBoatBaseConfig.phyMoveConfig, normalSpeed };
  expect(calcSumDistance(parts, move)).toBeCloseTo(distance);
  // At 0.5 seconds the launch still holds the boat at zero. By 0.6 seconds plus 3.5 for each turn,
  // the last turn is over.
  expect([0.5, 0.6 + 3.5 * parts.length].map((time) => calcCurDistance(parts, time, move))).toEqual([
    0,
    expect.closeTo(distance),
  ]);
});

test('the time that is left is written in days and hours, or in hours and minutes', () => {
  expect([90_061, 3661, 0, -1].map(getRemainTime)).toEqual(['01天01时', '01时01分', '00时00分', '活动已结束']);
});

// Four players fill a section, a fifth opens the next, and five sections are the limit. Each
// section after the first adds 100 to both lengths.
test.each([
  [0, 0, 242, 368],
  [4, 1, 242, 368],
  [5, 2, 342, 468],
  [20, 5, 642, 768],
  [25, 5, 642, 768],
])('a car for %i players has %i sections', (passengers, occupiedSections, bottomLength, topLength) => {
  expect(new DragonBoatItemBoatBody().adaptVehicleLayout(passengers)).toMatchObject({
    occupiedSections,
    bottomLength,
    topLength,
  });
});
