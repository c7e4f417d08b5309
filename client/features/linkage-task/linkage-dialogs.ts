/*
 * Opens and closes the dialogs for callers that don't know which game is running. The activity's
 * id comes from ActivityDataMgr, and the game is then looked up by it in the tables of
 * LinkageTaskMgr.
 */
import { tell } from '#core/events/tell';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { popRes } from './linkage-res';
import { LinkageTaskMgr } from './linkage-task-mgr';

export const runningActivityId = (): number =>
  ActivityDataMgr.instance.getActivityStatus(EActivityType.JumpActivity)?.activityId ?? 0;

/** The number of the game that is linked now; 0 for none. */
export const runningGameId = (): number => LinkageTaskMgr.instance.getGameDataByAct(runningActivityId())?.gameId ?? 0;

/** False when no game goes with the running activity. */
export function openLadder(): boolean {
  const [actId, isKnown] = [runningActivityId(), runningGameId() !== 0];
  if (isKnown) openDialog(popRes.activiy, { actId });
  else tell(`活动${actId}没找到GAME_ID`);
  return isKnown;
}

export function closeLadder(): void {
  // The rules are opened from the ladder, so both have to go when the run is over.
  for (const res of [popRes.rule, popRes.activiy]) PopManagerNew.instance.close(res);
}

export function closeTakeaway(): void {
  for (const res of [popRes.takeaway.rule, popRes.takeaway.activiy]) PopManagerNew.instance.close(res);
}
