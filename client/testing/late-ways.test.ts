/*
 * Tests what becomes of a tap whose answer comes late. The button's question is held, a dialog
 * opens meanwhile, and then the answer arrives: a dialog opened directly ends the way to the view,
 * while one opened with `inTurn` doesn't.
 */
import { expect, test } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { messagePaths } from '#schema/paths';
import { holdNextAnswer, playing } from '#testing';
import { openDialog } from '#ui/dialog';

const { taps, does, sees, isSeen } = await playing({ activities: ['race', 'rally', 'star-fleet', 'zodiac'] });

/** Buttons of the hall that ask the server before they open a view, and the path that they ask. */
test.each([
  ['main/guild', 'planet/status'],
  ['咪波矿场/body', 'planet/status'],
  ['飞船赛/body', messagePaths.planet],
  ['生肖排行/body', 'zodiac/info'],
  ['咪波咪波竞赛', 'get_msg_markers'],
])('%s leads nowhere once the player has opened something else', async (way, question) => {
  // This button can be seen only once the menu is open.
  if (way === '咪波咪波竞赛') await does('menu');
  await sees(way);
  await pass(2);
  const arrives = holdNextAnswer(question);
  await taps(way);
  const { node } = openDialog(ResConfig.boardPop);
  await pass(1);
  await arrives();
  await pass(3);
  // The dialog must be its parent's only child, so a view that opened beside it fails the test
  // too.
  expect([isSeen('main-layer/hall'), isSeen('board-pop'), node.parent?.children]).toEqual([true, true, [node]]);
});

test('a dialog that pops up by itself stops no player who is on the way to a view', async () => {
  const arrives = holdNextAnswer('zodiac/info');
  await taps('生肖排行/body');
  openDialog(ResConfig.boardPop, {}, { inTurn: true });
  await pass(1);
  await arrives();
  await sees('选择你的属相');
});
