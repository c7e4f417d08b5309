/*
 * Checks how an item on its rope moves, finishes and stands still, and how new items are drawn.
 * The first tests build single tracks with chosen times, powers and points. The last one draws
 * from one seeded generator and changes the same tracks step by step, so its later parts build on
 * the earlier ones.
 */
import { expect, test } from 'vitest';
import { XorShift } from '../xor-shift';
import { type Camp, changeTrack, emptyGround, emptyTrack, newWorkers } from './ground';
import { canSow, drawItems } from './sowing';
import { advance, getStopType, isBothStop, phaseOf, type Rope, StopType } from './track';

const player = { fid: 'a', nickname: '', avatar: '', planetId: '' };
const camp = (workers: number, bonuses: Partial<Camp> = {}): Camp => {
  const plain = { playerInfo: player, power: 0, potionCnt: 0, givers: {}, cheers: {} };
  return { ...plain, animals: newWorkers('a', workers), ...bonuses };
};
/**
 * Later fields win. By default 10 points a second pull from second 10 on, so the goal at 100 falls
 * due at second 20, the `finishTs` here.
 */
const rope = (fields: Partial<Rope>): Rope => {
  const pulled = { awardId: 1, goalPoint: 100, optionTs: 10, finishTs: 20, defendCamps: [{ power: 10 }] };
  return { ...emptyTrack(0), ...pulled, ...fields };
};

test.each<[string, Partial<Rope>, number, string]>([
  ['without an item', { awardId: 0, currPoint: 100 }, 20, 'none'],
  ['without camps', { defendCamps: [], finishTs: 0 }, 20, 'idle'],
  ['at its goal too early', { currPoint: 100 }, 19.9, 'battle'],
  ['short of its goal in time', { currPoint: 99 }, 30, 'battle'],
  ['at its goal in time', { currPoint: -100 }, 20, 'finish'],
  ['without a goal', { goalPoint: 0, currPoint: 5 }, 30, 'battle'],
])('a track %s', (_, fields, now, phase) => {
  expect(phaseOf(rope(fields), now)).toBe(phase);
});

// Powers add up with their signs: 10 - 30 gives -20 a second, so ten seconds make -200. An earlier
// `now` counts as no time passed yet still becomes `optionTs`, while a sum of 0 leaves both fields
// alone.
test.each<[string, Partial<Rope>, number, number[]]>([
  ['runs past the goal', { attackCamps: [{ power: -30 }] }, 20, [-200, 20]],
  ['never runs back in time', {}, 5, [0, 5]],
  ['keeps its time in a stalemate', { attackCamps: [{ power: -10 }] }, 20, [0, 10]],
])('the point %s', (_, fields, now, expected) => {
  const track = rope(fields);
  advance(track, now);
  expect([track.currPoint, track.optionTs]).toEqual(expected);
});

test('sides that are equally strong by different bonuses stand still', () => {
  const track = { ...emptyTrack(0), awardId: 1, goalPoint: 100 };
  // Each defending worker pulls 10 * 1.1 = 11, so three make 33; the two attackers pull 10 * 1.65
  // = 16.5 each, 33 as well.
  changeTrack(track, 5, () => {
    track.defendCamps.push(camp(1, { potionCnt: 1 }), camp(2, { potionCnt: 1 }));
    track.attackCamps.push(camp(2, { potionCnt: 4, cheers: { b: '' } }));
  });
  expect([track.finishTs, isBothStop(track), getStopType(track)]).toEqual([0, true, StopType.Equal]);
});

test('a refresh draws by the odds, and nothing lies beneath a bowl', () => {
  const dice = new XorShift([1, 2, 3, 4]);
  const { tracks } = emptyGround(player);
  const draws = () => drawItems(tracks, () => dice.random());
  const all = Array.from({ length: 4000 }, () => draws().map(([, awardId]) => awardId));
  const bowls = all.filter((ids) => ids.some((id) => id > 3));
  expect(bowls.length / all.length).toBeCloseTo(1 / 8, 1);
  expect(bowls.every(([, left, middle, right]) => !left && !right && middle! > 3)).toBe(true);
  // Track 0 is out of a bowl's reach, so it shows the ingots' odds alone, here in twentieths: 0.35
  // becomes 7.
  const shares = [1, 2, 3].map((id) => Math.round((20 * all.filter(([first]) => first === id).length) / all.length));
  expect(shares).toEqual([10, 7, 3]);

  // A camp beside the middle rules out a bowl, and its own track is left out of the draw.
  tracks[1]!.attackCamps.push(camp(1));
  expect(
    Array.from({ length: 100 }, draws)
      .flat()
      .every(([idx, id]) => idx !== 1 && id >= 1 && id <= 3),
  ).toBe(true);
  tracks[1] = emptyTrack(1);
  Object.assign(tracks[2]!, { size: 5, defendCamps: [camp(5)] });
  expect(draws().map(([idx, id]) => [idx, id > 0])).toEqual([
    [0, true],
    [1, false],
    [3, false],
    [4, true],
  ]);
  // With track 0 taken, track 4 is the last free one that the bowl doesn't cover.
  tracks[0]!.defendCamps.push(camp(1));
  expect(canSow(tracks)).toBe(true);
  tracks[4]!.attackCamps.push(camp(1));
  expect(canSow(tracks)).toBe(false);
});
