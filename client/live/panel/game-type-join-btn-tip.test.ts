/*
 * Checks that an open join panel leaves its won state when the day changes, without being built
 * again.
 */
import { expect, test } from 'vitest';
import { player } from '#core/player/player';
import { pass } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { playing } from '#testing';
import { joinPanel } from '../testing';

const { server, sleeps, texts } = await playing();

test('a panel that stays open over midnight invites to the new challenge', async () => {
  // Set before the panel is built, so that it starts in the won state.
  Object.assign(player.todayDailyData, { win: true, winTime: server.clock.now });
  joinPanel(EActivityType.CardActivity);
  expect(texts()).toContain('已加入咪波群');
  await sleeps(24);
  await pass(11);
  expect(texts()).toContain('加入咪波群');
  expect(texts().filter((words) => words.includes('后重置'))).toEqual([]);
});
