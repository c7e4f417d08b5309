import type { ActivityStatusInfo } from '#messages/activity';

/** "3月5日", for the day on which an announced activity opens. */
export function openingDate({ endTime }: Pick<ActivityStatusInfo, 'endTime'>): string {
  const date = new Date((endTime + 1) * 1000);
  return `${date.getMonth() + 1}月${date.getDate()}日`;
}

export const openingText = (info: Pick<ActivityStatusInfo, 'endTime'>): string => `${openingDate(info)}活动开启!`;
