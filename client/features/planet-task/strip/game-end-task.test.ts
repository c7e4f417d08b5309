import { expect, test } from 'vitest';
import { pass } from '#engine/testing';
import { playing } from '#testing';
import { winningWay } from '../../../../server/features/match/confirmed/testing';
import { facesSecondLevel } from '../../match/confirmed/testing';
import { takes } from '../../match/testing';

const game = await playing({ furnished: true, with: ['confirmed'] });
const { server, uid, taps, sees, texts } = game;

test('a confirmed win tells the tasks that it has finished', async () => {
  await facesSecondLevel(game);
  await takes(game, winningWay(server, uid));
  await sees('- 点击跳过 -');
  await pass(0.5);
  await taps('- 点击跳过 -');
  await taps('topic-new-pop/confirm');
  await sees('星球任务更新(2/4)');
  await pass(1);
  expect(texts()).toEqual(expect.arrayContaining(['常规关卡进度60%', '常规关卡通关']));
}, 120_000);
