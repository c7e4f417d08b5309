import { reportTACommon } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import { ERankState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { tryUploadRstData } from '#net/deliver';
import { type GameResult, learnUserRank } from '#net/results';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { hideLoading, showLoading } from '#ui/loading/progress-hub';
import { catchUp } from '#ui/reward/catch-up';
import type { Grants } from '../match.api';
import type { AbnormalData } from './abnormal-pop';
import { type GameOverData, noGrants, takeGrants } from './grants';

/** The server has refused a result, or will get it only later. */
export const ResultUncountedEvent = new TEvent();

/** How long players wait for the result of a lost game. */
const PATIENCE = 10 * SECOND;

/** Sends a result. Returns what the player gets for it, or undefined when it was refused and the player knows. */
export async function uploadResult(gameType: GAMETYPE, result: GameResult): Promise<Grants | undefined> {
  const isWon = result.rank_state === ERankState.passed;
  const recount = ItemDataManager.instance.watchLists();
  for (;;) {
    showLoading();
    const delivery = tryUploadRstData<GameOverData>(gameType, result);
    const reply = await soon(delivery, isWon).finally(hideLoading);
    if (reply === 'late') {
      void delivery.then(takeLateReply);
      ResultUncountedEvent.emit();
      return noGrants;
    }
    if (reply && gameType === GAMETYPE.GAMEDAILY) void learnUserRank();
    if (reply?.err_code === 0) {
      const grants = uploadRstSuccess(gameType, reply.data ?? {});
      recount();
      return grants;
    }
    // A lost game may be counted later. Only winners are asked to try again.
    if (!reply && isWon && (await wantsToTryAgain({ type: 2 }))) continue;
    ResultUncountedEvent.emit();
    if (!reply) {
      events.emit(EMITKEY.TryUploadGamePassData);
      return noGrants;
    }
    await tellRefusal(reply.err_code, isWon);
    return undefined;
  }
}

/** Waits for the server's reply about a game. After a lost game players don't wait long: then this returns `late`. */
export const soon = <Reply>(reply: Promise<Reply>, isWon: boolean): Promise<Reply | 'late'> =>
  isWon ? reply : Promise.race([reply, sleep(PATIENCE).then(() => 'late' as const)]);

/** The player has gone on. If the server has the result, fetches what it gave. Otherwise the hall sends it again. */
function takeLateReply(reply: object | undefined): void {
  if (reply) catchUp();
  else events.emit(EMITKEY.TryUploadGamePassData);
}

/** Says that a game doesn't count. A winner has to acknowledge it. */
export async function tellRefusal(errCode: number, isWon: boolean): Promise<void> {
  const say = () => tell(`结算异常：${errCode}，本局成绩未计入`);
  if (isWon) await wantsToTryAgain({ type: 1, errCode }, say);
  else say();
}

function uploadRstSuccess(gameType: GAMETYPE, data: GameOverData): Grants {
  const grants = takeGrants(data);
  if (gameType === GAMETYPE.GAMEDAILY) reportProgress();
  events.emit(EMITKEY.GAMEOVERSUCCESS, grants.skinID, grants.otherData, grants.isAdvance);
  return grants;
}

/** Reports how far today's results have brought the player in the race. */
function reportProgress(): void {
  const percentage = ActivityDataMgr.instance.getGameRaceData('common')?.today_highest_progress ?? 0;
  reportTACommon('regular_level', { status: percentage >= 100 ? 1 : 2, percentage });
}

/** Says what went wrong. True only if the player wants to send the result again. */
async function wantsToTryAgain(trouble: AbnormalData, onLost?: () => void): Promise<boolean> {
  let isWanted = false;
  const againCallback = (): void => {
    isWanted = true;
  };
  await openDialog(ResConfig.abnormalPop, { ...trouble, againCallback }, { onLost }).closed;
  return isWanted;
}
