/*
 * Checks where `ladderOf` places the player's guild and how long the list then is. Place 0 means
 * that it isn't listed.
 */
import { expect, test } from 'vitest';
import { ladderOf } from './ladder-list';

/** The last guild has 1200 points, and each guild before it has ten more. */
const teams = (count: number) =>
  Array.from({ length: count }, (_, index) => ({
    PlanetId: `${index}`,
    PlanetName: '',
    score: 1190 + 10 * (count - index),
  }));

// With 50 teams the scores run from 1690 down to 1200, so 1201 just gets in, as the fiftieth.
test.each([
  ['beats the last of a full list', 50, 'own', 1201, 50, 50],
  ['only equals the last of a full list', 50, 'own', 1200, 0, 50],
  ['joins a short list whatever its score', 12, 'own', 0, 13, 13],
  ['is alone', 0, 'own', 0, 1, 1],
  ['is listed with an older score', 12, '11', 9000, 1, 12],
])('a guild that %s', (_, count, PlanetId, score, place, length) => {
  const ladder = ladderOf(teams(count), { PlanetId, PlanetName: '', score });
  expect([ladder.findIndex((each) => each.PlanetId === PlanetId) + 1, ladder.length]).toEqual([place, length]);
});
