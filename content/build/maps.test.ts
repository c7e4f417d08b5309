/*
 * Makes levels from the real drawings and checks that they look right and can be won. The drawings
 * are read before any test is declared, because `test.each` needs its lists at that moment. One
 * fixed seed serves both solver and replay, so both play the same game.
 */
import { expect, test } from 'vitest';
import type { LevelNode } from '#rules/block';
import { measureHardness } from '#rules/casual-player';
import { type DayPlan, type Level, makeLevels, planDay } from '#rules/level-generator';
import { layOut, reliefs } from '#rules/pile';
import { replay } from '#rules/replay';
import { Solver } from '#rules/solver';
import { readDrawings } from './maps';

const drawings = await readDrawings(`${import.meta.dirname}/../maps`);
const seed = [5, 6, 7, 8];
const blocksOf = ({ levelData }: Level) => Object.values(levelData).flatMap(({ list }) => list);

/** How many cells two blocks share, across and down. */
const overlap = (one: LevelNode, other: LevelNode): number[] =>
  [one.rolNum - other.rolNum, one.rowNum - other.rowNum].map((way) => Math.max(0, 8 - Math.abs(way)));

test.each(drawings.lessons)('first level %# shows half of every covered block', ({ picture }) => {
  const [lower, upper] = layOut(picture).layers;
  // Cells of each lower block that the upper layer hides. A block is 8 by 8 cells, so 32 is half:
  // a cover that is 4 columns aside shares 4 * 8 = 32.
  const hidden = lower!.map((block) =>
    upper!.reduce((sum, other) => sum + overlap(block, other).reduce((a, b) => a * b), 0),
  );
  expect([Math.min(...hidden) > 0, Math.max(...hidden) <= 32]).toEqual([true, true]);
});

// The entries of the keys are pairs of index and title. The index is a string, hence `+turn`.
test.each(Object.entries(Object.keys(drawings.pictures)))(
  'day %i, %s, is symmetric, large enough, shows its depth, and can be won',
  (turn, title) => {
    const looks = Object.keys(reliefs) as DayPlan['relief'][];
    // Looks and extras take turns by remainder: day 7 gets `extras[7 % 5]`, which is 'colors'.
    const extras = ['none', 'gold', 'colors', 'coins', 'none'] as const;
    const plan = {
      number: +turn,
      title,
      relief: looks[+turn % looks.length]!,
      extra: extras[+turn % extras.length]!,
      types: 16,
      rare: 9,
    };
    const level = makeLevels(plan, drawings)[1]!;
    const blocks = blocksOf(level);
    const places = (mirrored: boolean) =>
      blocks.map(({ layerNum, rowNum, rolNum }) => {
        // Mirrors a block's left edge. In a level 9 blocks wide, 0 becomes 8 * 8 - 0 = 64, and 32
        // stays in the middle.
        const column = mirrored ? (level.widthNum - 1) * 8 - rolNum : rolNum;
        return `${layerNum} ${rowNum} ${column}`;
      });
    expect(places(true).sort()).toEqual(places(false).sort());
    expect(blocks.length).toBeGreaterThanOrEqual(150);
    expect(blocks.length).toBeLessThanOrEqual(300);
    // No two blocks share a place, not even in different layers, or the upper one would hide the
    // lower one completely.
    expect(new Set(blocks.map(({ rolNum, rowNum }) => `${rolNum} ${rowNum}`)).size).toBe(blocks.length);
    // A block that only a sliver of another one holds down would look free.
    const seemFree = blocks.filter((block) => {
      const covers = blocks.filter((other) => other.layerNum > block.layerNum).map((other) => overlap(block, other));
      // The narrower side of each overlap counts, and of these the largest. A lone cover 7 columns
      // aside shares [1, 8], which gives 1 and fails; a second one sharing [4, 8] raises it to 4.
      // Uncovered blocks give 0.
      return Math.max(0, ...covers.map((sides) => Math.min(...sides))) === 1;
    });
    expect(seemFree).toEqual([]);

    // If there is no solution, taking `log` from nothing throws, and the test fails too.
    const { log } = new Solver(level).solve(seed)!;
    expect(replay(level, seed, log).fault).toBeUndefined();
  },
);

test('a fortnight begins gently each day, has all extras, and is harder at weekends', () => {
  const days = Array.from({ length: 14 }, (_, number) => planDay(number, drawings));
  const levels = days.map((plan) => {
    const [lesson, level] = makeLevels(plan, drawings) as [Level, Level];
    expect(blocksOf(lesson).length % 3).toBe(0);
    // The game can't be lost: two blocks of each of three types don't fill the row.
    expect(Object.keys(lesson.blockTypeData)).toHaveLength(3);
    expect(blocksOf(lesson).length).toBeLessThanOrEqual(21);
    return level;
  });
  expect(new Set(days.map(({ title }) => title)).size).toBe(14);
  expect(new Set(days.map(({ extra }) => extra)).size).toBe(4);
  const hardness = (...numbers: number[]) =>
    numbers.reduce((sum, day) => sum + measureHardness(levels[day]!), 0) / numbers.length;
  // Each day with the one a week later: Saturdays are days 2 and 9, so day 0 is a Thursday.
  const [saturdays, sundays, mondays, tuesdays] = [2, 3, 4, 5].map((day) => [day, day + 7]);
  expect(hardness(...saturdays!, ...sundays!)).toBeGreaterThan(hardness(...mondays!, ...tuesdays!) + 0.2);
});
