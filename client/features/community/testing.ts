import { Platform } from '#core/environment/platform-utils';
import type { Calls } from '#host/testing/fake-app';
import { entersIn } from '#live/testing';
import type { RunningGame } from '#testing';
import { GameCircleTaskPopData } from './circle/game-circle-task-pop-data';

/** Enters the hall in WeChat. `counts` is what the player has done in the circle. */
export async function entersCircle(game: RunningGame, counts: Record<number, number> = {}, answers: Calls = {}) {
  GameCircleTaskPopData.recordRawData = undefined;
  const app = await entersIn(game, Platform.wx, answers);
  app.circle.account = game.server.players.get(game.uid).openId;
  app.circle.count(counts);
  return app;
}
