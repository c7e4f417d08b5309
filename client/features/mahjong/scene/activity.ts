import { DateManager } from '#core/time/date-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';

const { MahjongActivity } = EActivityType;

/** When the dragon's festival ends, in the server's seconds; 0 while it isn't open. */
export function activityEnd(): number {
  const activities = ActivityDataMgr.instance;
  return activities.checkActivityOpen(MahjongActivity) ? activities.getActivityStatus(MahjongActivity)!.endTime : 0;
}

export const activitySecondsLeft = (): number => Math.max(0, activityEnd() - DateManager.instance.serverTime / 1000);
