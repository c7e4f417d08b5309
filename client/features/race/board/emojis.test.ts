/*
 * Checks which faces `emojisOf` gives the player in seat 1 and the neighbours when an earlier
 * board is compared with the present one.
 */
import { expect, test } from 'vitest';
import type { RaceRankEntry } from '#schema/race';
import { emojisOf } from './emojis';

/** "5@40" is the fifth place at 40 percent. */
const board = (seats: string) =>
  seats.split(' ').map((seat) => {
    const [rank, percent] = seat.split('@').map(Number);
    return { rank, percent } as RaceRankEntry;
  });

// The boards are the earlier and the present one, and the faces are written as seat to last digit
// of the name. In the leap, 70 - 40 just reaches the limit of 30, so face 3 replaces the smug 4.
test.each([
  ['overtakes a neighbour', '4@45 5@40 1@90', '6@45 3@60 1@90', { 0: 2, 1: 4 }],
  ['leaps', '4@45 5@40 1@90', '6@45 3@70 1@90', { 0: 2, 1: 3 }],
  ['sees a neighbour move on ahead', '3@50 5@40 7@10', '2@70 5@40 7@10', { 1: 1 }],
  ['sees a newcomer ahead', '7@10 5@40', '7@10 5@40 1@90', { 1: 1 }],
  ['stays smug though the other neighbour moved too', '4@45 5@40 2@70', '6@45 3@60 1@90', { 0: 2, 1: 4 }],
  ['has no news', '3@50 5@40 7@10', '3@50 5@41 7@10', {}],
])('the player in the second seat %s', (_, before, now, expected) => {
  const emojis = [...emojisOf(board(now), board(before), 1)].map(([seat, name]) => [seat, Number(name.at(-1))]);
  expect(Object.fromEntries(emojis)).toEqual(expected);
});
