import { expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { winningWay } from '../../../../server/features/match/confirmed/testing';
import { facesSecondLevel, fillsSlots } from '../../match/confirmed/testing';
import { takes } from '../../match/testing';

const game = await playing({ furnished: true, with: ['confirmed'] });
const { server, uid, taps, sees, texts } = game;

test('a confirmed win tells the tasks that it has finished; the next game has none to tell', async () => {
  await facesSecondLevel(game);
  await takes(game, winningWay(server, uid));
  await sees('- 点击跳过 -');
  await pass(0.5);
  await taps('- 点击跳过 -');
  await taps('topic-new-pop/confirm');
  await sees('星球任务更新(2/4)');
  await pass(1);
  expect(texts()).toEqual(expect.arrayContaining(['常规关卡进度60%', '常规关卡通关']));
  await taps('返回咪波群');
  await pass(3);

  await facesSecondLevel(game);
  await fillsSlots(game);
  await taps('refuse');
  await sees('重新挑战');
  await pass(4);
  expect(texts().join()).not.toContain('星球任务更新');
}, 120_000);
