/*
 * Checks the pure calculations behind the board and the ranking with fixed numbers: which cells a
 * drag covers, how a score counts up, who sits where and who talks. No server or stage is needed.
 * Rooms are written as short strings and seats are compared as such, so a failing case can be read
 * directly.
 */
import { expect, test } from 'vitest';
import { PS2C_FennixMatch_RoomInfo_Ack as Room } from '#messages/planet-game';
import { FennixData } from '#rules/fennix/fennix-data';
import { calcStepGrid } from './board/selection';
import { pickTalkers, seatsOf } from './rank/seating';
import { countOfGain, countOfResult, pulsesOf } from './score-steps';

// Cells are 70 wide and y falls downwards. A point on a line belongs to the cell behind it: 70 /
// 70 is column 1, 140 / 70 is column 2. Ranges end at row 15 and column 9, and a drag wholly above
// the grid ends in row -1, before it starts, so it holds no cell.
test.each([
  ['lines on both sides', [70, -10], [140, -20], [0, 0, 1, 2]],
  ['drawn up and to the left', [100, -200], [20, -100], [1, 2, 0, 1]],
  ['beyond all edges', [-50, 50], [900, -2000], [0, 15, 0, 9]],
  ['wholly above', [10, 20], [100, 5], [0, -1, 0, 1]],
])('the cells of a rectangle: %s', (_, [ax, ay], [bx, by], [startRow, endRow, startCol, endCol]) => {
  const range = calcStepGrid(new FennixData([1, 2, 3, 4]), 0, 0, 70, { x: ax!, y: ay! }, { x: bx!, y: by! });
  expect(range).toEqual({ startRow, endRow, startCol, endCol });
});

test('a score counts up in steps, and ends on its value', () => {
  // Nine steps of 4 make 36, and the last one is cut to 1 to end on 37.
  expect(countOfResult(37)).toEqual([4, 8, 12, 16, 20, 24, 28, 32, 36, 37]);
  expect([0, 51, 120].map((score) => countOfResult(score).length)).toEqual([10, 11, 20]);
  expect(countOfGain(10, 17)).toEqual([14, 17]);
  expect(countOfGain(0, 101).indexOf(101)).toBe(16);
  expect([pulsesOf(0), pulsesOf(12)]).toEqual([[], [1.0625, 1.125, 1.1875]]);
});

/** In "a30 b40" player a has 30 points, and b has 40. The players are listed in the order in which they got there. */
const room = (roomId: string, players: string) =>
  new Room({
    roomId,
    players: players
      .split(' ')
      .map((each, reachTime) => ({ userId: each[0], maxScore: Number(each.slice(1)), reachTime })),
  });

test.each([
  ['a first look has the leader in the middle', null, ['c 1 0 0', 'b 3 0 0', 'a 2 0 0']],
  ['players of the same room sit as before', room('1', 'a10 x15 b20'), ['b 3 1 20', '- 0 0 0', 'a 2 3 10', 'c 1 0 0']],
  ['another room has nothing of the old one', room('2', 'b20'), ['a 2 0 0', 'b 3 0 0', 'c 1 0 0']],
])('%s', (_, old, seated) => {
  const seats = seatsOf(room('1', 'a30 b30 c50'), old);
  const told = seats.map(
    ({ player, rank, oldRank, oldScore }) => `${player?.userId ?? '-'} ${rank} ${oldRank} ${oldScore}`,
  );
  // Free seats fill the list up to five. In the second case x has left, so its seat stays empty
  // and c gets a new one behind a.
  expect(told).toEqual([...seated, '- 0 0 0', '- 0 0 0'].slice(0, 5));
});

test('at most two players talk, and those with news come first', () => {
  // Place 2 has nobody to talk. Place 3 has news and comes first, then place 0; a draw of 0.3
  // keeps both silent.
  const hasNews = new Map([0, 1, 3, 4].map((place) => [place, place === 3]));
  expect([pickTalkers(hasNews, () => 0.29), pickTalkers(hasNews, () => 0.3)]).toEqual([[3, 0], []]);
});
