import { DateManager } from '#core/time/date-manager';
import { ActivityDataMgr } from '../activity-data-mgr';

export const ENDED = '活动已结束';

/** Seconds by which the server's clock may lag behind ours. */
const GRACE = 2;

/** The seconds until a phase has surely ended; fewer than 0 after that. */
export const secondsUntil = (endTime: number): number => endTime - DateManager.instance.serverSeconds + GRACE;

/** Asks what runs now. The answer comes to all buttons as an event; until then they stay as they are. */
export const askForNextPhase = (): void => void ActivityDataMgr.instance.reqActivityStatus();
