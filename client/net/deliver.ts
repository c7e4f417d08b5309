import { reportTACommon } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { ERankState } from '#core/game/game-result';
import type { GAMETYPE } from '#core/game/game-type';
import { saveGamePassData } from '#core/game/pass-data';
import { Log } from '#core/log';
import { machine } from '#engine';
import { SECOND } from '#schema/times';
import { type Reply, withoutSession } from './http';
import { KEY_INVALID } from './messages';
import { forgetResult, type GameResult, gameOver, isWinWaiting } from './results';

const ATTEMPTS = 4;
const PAUSE = 2 * SECOND;

/**
 * Sends a result, and keeps it on the device until the server has answered. Gives nothing when there is no answer now:
 * then the hall sends the result later.
 */
export async function tryUploadRstData<Won>(gameType: GAMETYPE, result: GameResult): Promise<Reply<Won> | undefined> {
  const { map_seed_2 } = result;
  const begun = machine().now();
  // A lost game doesn't replace a win that still waits there.
  if (result.rank_state === ERankState.passed || !isWinWaiting(gameType)) saveGamePassData(gameType, result);
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    let reply: Reply<Won>;
    try {
      reply = await gameOver<Won>(gameType, result);
    } catch (error) {
      Log.Warn('结算失败', error);
      const try_time = Math.floor((machine().now() - begun) / 100) / 10;
      reportTACommon('re_upload_game_end', { game_type: gameType, map_seed: map_seed_2, action: 2, try_time });
      if (attempt < ATTEMPTS) await sleep(PAUSE);
      continue;
    }
    if (reply.err_code === KEY_INVALID) continue;
    if (withoutSession.includes(reply.err_code)) {
      Log.Error('重新登陆失败');
      return undefined;
    }
    forgetResult(gameType, result);
    return reply;
  }
  return undefined;
}
