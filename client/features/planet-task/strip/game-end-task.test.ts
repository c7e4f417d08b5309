/*
 * Plays the second level in the confirmed mode, first to a loss and then to a win, and reads the
 * strip that appears after it.
 */
import { expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { plainWay } from '../../../../server/features/match/confirmed/testing';
import { facesSecondLevel, fillsSlots } from '../../match/confirmed/testing';
import { takes } from '../../match/testing';

const game = await playing({ furnished: true, with: ['confirmed'] });
const { server, uid, taps, sees, texts } = game;

test('after a confirmed loss the player sees which task it has finished', async () => {
  await facesSecondLevel(game);
  const way = plainWay(server, uid);
  // 70% of the way is enough for the 60% task but not for a win. `slice` drops the fraction of the
  // length.
  await takes(game, way.slice(0, way.length * 0.7));
  await fillsSlots(game);
  await taps('refuse');
  await sees('星球任务更新(1/4)');
  await sees('常规关卡进度60%');
});

// Builds on the loss before it: the 60% task is already done, so the win raises the count from 1
// to 2.
test('after a confirmed win the player sees only newly finished tasks', async () => {
  await facesSecondLevel(game);
  await takes(game, plainWay(server, uid));
  await sees('- 点击跳过 -');
  await pass(0.5);
  await taps('- 点击跳过 -');
  await taps('topic-new-pop/confirm');
  await sees('星球任务更新(2/4)');
  await pass(1);
  expect(texts()).toContain('常规关卡通关');
  expect(texts()).not.toContain('常规关卡进度60%');
});
