import { EMITKEY } from '#core/events/emit-key';
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { type GameResult, getUserRankInfo } from '#net/results';
import { PopManagerNew } from '#ui/dialog';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { tryUploadRstData } from './deliver';
import { type GameOverData, type Grants, noGrants, takeGrants } from './grants';

/** Brings a result to the server, and gives what the player gets for it. */
export async function uploadResult(gameType: GAMETYPE, result: GameResult): Promise<Grants> {
  for (;;) {
    showLoading();
    const reply = await tryUploadRstData<GameOverData>(gameType, result);
    hideLoading();
    if (reply) {
      if (gameType === GAMETYPE.GAMEDAILY) void getUserRankInfo();
      if (reply.err_code === 0) return uploadRstSuccess(reply.data ?? {});
      tell(`结算异常：${reply.err_code}`);
      return noGrants;
    }
    // Nobody minds when a lost game is counted a little later.
    if (result.rank_state === ERankState.passed && (await wantsToTryAgain())) continue;
    events.emit(EMITKEY.TryUploadGamePassData);
    return noGrants;
  }
}

function uploadRstSuccess(data: GameOverData): Grants {
  const grants = takeGrants(data);
  events.emit(EMITKEY.GAMEOVERSUCCESS, grants.skinID, grants.otherData, grants.isAdvance);
  return grants;
}

/** When the dialog goes without an answer, or doesn't even come, the result is left to the hall. */
const wantsToTryAgain = (): Promise<boolean> =>
  new Promise((resolve) => {
    const { abnormalPop } = ResConfig;
    const forget = OnDialogCloseEvent.on(({ path }) => {
      if (path !== abnormalPop.path) return;
      forget?.();
      resolve(false);
    });
    PopManagerNew.instance.open(abnormalPop, {
      showPopData: { type: 2, againCallback: () => resolve(true) },
    });
  });
