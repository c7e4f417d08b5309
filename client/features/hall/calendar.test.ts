/*
 * Takes one game through a round of the calendar and compares the entrances in the hall with a
 * table of festivals. Each stop first checks the festivals that come at once, then goes back to
 * the hall and checks the whole table, and last looks for entrances that overlap. The stops share
 * one game, so each builds on the days slept before it.
 */
import { expect, test } from 'vitest';
import { type Node, stage } from '#engine';
import { spot } from '#engine/onlooker';
import { pass, until } from '#engine/testing';
import { Slot } from '#live/entrance/slot';
import { sleepsDays } from '#live/testing';
import { playing } from '#testing';

const game = await playing({ calendar: true, with: ['guild-member'] });

/** The calendar's days with each festival's entrance. Some entrances come only after a return to the hall. */
const festivals = [
  { name: '生肖排行', first: 6, last: 14, comesAtOnce: false },
  { name: '集五福', first: 8, last: 22, comesAtOnce: true },
  { name: '年夜饭', first: 16, last: 29, comesAtOnce: false },
  { name: '寻宝节', first: 28, last: 34, comesAtOnce: true },
  { name: '主题挑战', first: 31, last: 45, comesAtOnce: true },
  { name: '挑战任务', first: 37, last: 50, comesAtOnce: true },
  { name: '外卖红包', first: 47, last: 61, comesAtOnce: false },
];

const entrances = (): Node[] =>
  stage.root
    .getAllBelow(Slot)
    .flatMap(({ isRunning, node }) => (isRunning ? node.children : []))
    .filter(({ active, height }) => active && height > 0);

function expectOpen(day: number, among: typeof festivals): Promise<void> {
  const names = (some: { name: string }[]) => some.map(({ name }) => name);
  // Counts the days since a festival began, in a calendar that repeats after 56 days. Adding 56
  // keeps the remainder from going negative. With first 6 and last 14, day 63 gives 113 % 56 = 1,
  // which is within 8, so the festival is due again.
  const due = among.filter(({ first, last }) => (day - first + 56) % 56 <= last - first);
  return until(() => {
    const shown = names(entrances());
    // Both lists are in the table's order, so the order on screen doesn't matter, and entrances
    // outside the table are ignored.
    expect(names(among.filter(({ name }) => shown.includes(name))), `day ${day}`).toEqual(names(due));
  });
}

function overlap({ worldBox: a }: Node, { worldBox: b }: Node): boolean {
  // Negative when there is a gap between the boxes. Boxes that merely touch, or share up to one
  // unit, don't count as overlapping.
  const across = Math.min(a.x + a.width, b.x + b.width) - Math.max(a.x, b.x);
  const along = Math.min(a.y + a.height, b.y + b.height) - Math.max(a.y, b.y);
  return across > 1 && along > 1;
}

test('through a round with a restart every festival comes and goes, and no entrance covers another', async () => {
  let today = 1;
  for (const day of [6, 13, 16, 24, 28, 31, 39, 47, 52, 63, 64]) {
    await sleepsDays(game, day - today);
    today = day;
    if (day === 31) await game.server.restart();
    await expectOpen(
      day,
      festivals.filter(({ comesAtOnce }) => comesAtOnce),
    );
    await game.backToHall();
    await expectOpen(day, festivals);
    await pass(1);
    const all = [...entrances(), spot('spring-fortune/bg') ?? []].flat();
    const covered = all.flatMap((one, index) =>
      all.slice(index + 1).flatMap((other) => (overlap(one, other) ? `${one.name} and ${other.name}` : [])),
    );
    expect(covered, `day ${day}`).toEqual([]);
  }
});
