import { Platform } from '#core/environment/platform-utils';
import { playIn } from '#host/testing';
import type { PreNewYearRewardType } from '#schema/dinner';
import type { RunningGame } from '#testing';
import { rigDinner } from '../../../server/features/reunion-dinner/testing';

/** The options of a game on the first day of a dinner. */
export const dinnerDay = { activities: ['dinner'], day: 16 };

/** The player does all three tasks in WeChat, and opens the table. The cards will win `prizes`. */
export async function earnsCards(game: RunningGame, ...prizes: PreNewYearRewardType[]) {
  const { server, uid, does } = game;
  const app = playIn(Platform.wx);
  rigDinner(server, uid, ...prizes);
  server.gameEnded.tell({ uid, kind: 'daily', won: false, percent: 80 });
  await does('年夜饭', 'task-1/go', 'preNewYear-main/panel/close');
  await game.sleeps(3);
  await does('年夜饭');
  return app;
}
