import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { EActivityStatus } from '#messages/activity';
import { ActivityDataMgr } from '../activity-data-mgr';

/** How both kinds of buttons count down the phases of an activity. */

const { Pre, Effective } = EActivityStatus;

/** Seconds by which the server's clock may lag behind ours. */
const GRACE = 2;

/** The seconds until a phase has surely ended; fewer than 0 after that. */
export const secondsUntil = (endTime: number): number => endTime - DateManager.instance.serverSeconds + GRACE;

/** The words on the button. `untilOpen` writes the time until the activity opens, if that shall not be like 02时58分. */
export function phaseText(status: EActivityStatus, left: number, untilOpen = getRemainTime): string {
  if (status === Pre) return left < 0 ? '即将开启' : `${untilOpen(left)}后开启`;
  return status === Effective && left >= 0 ? `${getRemainTime(left)}后结束` : '活动已结束';
}

/** Asks the server which activities run now. All buttons hear of the answer by an event. */
export const askForNextPhase = (): void => void ActivityDataMgr.instance.reqActivityStatus();
