/*
 * Checks the finished tables of the world against each other: their sizes, the places of the
 * spots, and the costumes in the sets. Most checks collect the offending rows and expect none, so
 * a failure shows which rows are wrong.
 */
import { expect, test } from 'vitest';
import { nearestSeat } from '#rules/world/seats';
import { SPOT_UNIT } from '#schema/world';
import { skins } from './skins';
import { areas, prizes, sets, titles } from './world';
import { events, places } from './world-spots';

test('the tables have all their rows', () => {
  // The 77 events are 6 notices and 71 spots, and each spot has one place.
  expect([events, places, prizes, titles, areas, sets].map(({ length }) => length)).toEqual([77, 71, 18, 63, 34, 353]);
  expect(areas.filter(({ landforms }) => landforms === 0)).toEqual([]);
});

test('every spot has a place of its own, inside the area that it names', () => {
  // Goes back from table units to map units before it asks for the nearest seat.
  const astray = places.filter(({ posX, posY, eventId }) => {
    const { area } = nearestSeat(posX * SPOT_UNIT, posY * SPOT_UNIT);
    return area !== events.find(({ id }) => id === eventId)?.desc1;
  });
  expect(astray).toEqual([]);
  expect(new Set(places.map(({ posX, posY }) => `${posX},${posY}`)).size).toBe(places.length);
});

test('a set is made of different costumes that exist, and belong to no topic', () => {
  const plain = new Set(skins.flatMap(({ id, isTopic }) => (isTopic ? [] : id)));
  expect(sets.filter(({ award }) => !plain.has(award))).toEqual([]);
  expect(new Set(sets.map(({ activityId, award }) => `${activityId} ${award}`)).size).toBe(sets.length);
});
