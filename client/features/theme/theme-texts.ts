/*
 * Words the event's remaining time and opens its rules. Without a known status the end time is 0,
 * so the difference handed on is negative.
 */
import { ResConfig } from '#core/res-config';
import { getRemainTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import { openDialog } from '#ui/dialog';
import { ThemeDataMgr } from './theme-data-mgr';

const data = ThemeDataMgr.instance;

/** What is left of the event. */
export const timeLeft = (): string => getRemainTime(data.getEndTime() - DateManager.instance.serverSeconds);

export function openRules(): void {
  openDialog(ResConfig.universalRulePop, { actType: data.activityType, only: true });
}
