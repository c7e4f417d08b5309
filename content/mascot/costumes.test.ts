/*
 * Checks the costumes against each other and against the tables of skins, topics and blocks. Most
 * tests collect the offenders and expect an empty list, so a failure names the costumes or ids to
 * look at.
 */
import { expect, test } from 'vitest';
import { blocks } from '../tables/blocks';
import { skins, topics } from '../tables/skins';
import type { Costume } from './costume';
import { costumes } from './costumes';
import { partsOf } from './mascot';

/** The names of costumes that have something in common, in groups. */
function alike(what: (costume: Costume) => unknown): string[][] {
  const groups = new Map<unknown, string[]>();
  for (const each of costumes) groups.set(what(each), [...(groups.get(what(each)) ?? []), each.name]);
  // Costumes that lack the field, such as those without an id, don't count as alike.
  return [...groups].flatMap(([common, names]) => (common !== undefined && names.length > 1 ? [names] : []));
}

test.each(['id', 'skin', 'name', 'short'] as const)('no two costumes have the same %s', (field) => {
  expect(alike((costume) => costume[field])).toEqual([]);
});

test('no two costumes differ by colour alone, nor only by a pattern or by their shoes', () => {
  // Sorting makes the order of the parts irrelevant. Only colours of six hex digits are cut out.
  const shapes = (costume: Costume) =>
    partsOf({ ...costume, pattern: '' })
      .flatMap(({ slot, svg }) => (slot.endsWith('Foot') ? [] : slot + svg.replace(/#[0-9a-f]{6}/gi, '')))
      .sort()
      .join('');
  expect(alike(shapes)).toEqual([]);
});

test('a pattern is not wasted under a suit, and nobody wears two suits', () => {
  // A suit takes the place of the fluff on which the pattern would be drawn, so each suit and a
  // pattern count one, and two is too many.
  const bodies = ({ pattern, wears = [] }: Costume) => wears.filter(({ ball }) => ball).length + (pattern ? 1 : 0);
  expect(costumes.filter((each) => bodies(each) > 1).map(({ name }) => name)).toEqual([]);
});

test('the table has no gap up to 450, and later costumes say how players get them', () => {
  // This finds the first place whose id breaks the count from 1.
  expect(skins.findIndex(({ id }, place) => id !== place + 1)).toBeGreaterThanOrEqual(450);
  const untold = skins.filter(({ id, isTopic, desc }) => id > 450 && !isTopic && !desc).map(({ id }) => id);
  expect(untold, 'Say it in content/tables/skins.ts').toEqual([]);
});

test('each of the 66 topics has a theme of its own, and two costumes that name it', () => {
  expect(topics.map(({ topicId }) => topicId)).toEqual(Array.from({ length: 66 }, (_, index) => index + 1));
  const themes = new Set(blocks.map(({ topicType }) => topicType));
  // `delete` is true only the first time, so a theme that is unknown or already taken leaves its
  // topic in the list.
  expect(topics.filter(({ blockId }) => !themes.delete(blockId))).toEqual([]);
  for (const { topicId, leftId, rightId } of topics) {
    expect(skins.filter(({ isTopic }) => isTopic === topicId).map(({ id }) => id)).toEqual([leftId, rightId]);
  }
});
