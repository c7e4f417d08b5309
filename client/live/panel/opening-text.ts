import { checkTime } from '#core/text/time-texts';
import { format, getYMDHMS } from '#core/time/dates';
import type { ActivityStatusInfo } from '#messages/activity';

/** "3月5日", for the day on which an announced activity opens. */
export const openingDate = ({ endTime }: Pick<ActivityStatusInfo, 'endTime'>): string =>
  format('m月d日', new Date((endTime + 1) * 1000));

export const openingText = (info: Pick<ActivityStatusInfo, 'endTime'>): string => `${openingDate(info)}活动开启!`;

/** When an announced activity opens, to the minute and in China's time. */
export function openingTime({ endTime }: Pick<ActivityStatusInfo, 'endTime'>): string {
  const { mo: month, d: day, h: hour, mi: minute } = getYMDHMS(endTime);
  return `${month}月${day}日${hour}：${checkTime(minute)}开启！`;
}
