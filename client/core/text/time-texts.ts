import { DateManager } from '../time/date-manager';
import { SECONDS_A_DAY, SECONDS_A_MINUTE, SECONDS_AN_HOUR } from '../time/dates';
import { I18n } from './i18n';

/** How long something lasts or is ago, in the words that players read. Durations are seconds unless they say `ms`. */

export function formatTime(ms: number): [days: number, hours: number, minutes: number, seconds: number, ms: number] {
  const seconds = Math.floor(ms / 1000);
  const [hours, ...rest] = countdownTime(seconds);
  return [Math.floor(hours / 24), hours % 24, ...rest, ms % 1000];
}

/** The hours may be more than a day has. */
export function countdownTime(seconds: number): [hours: number, minutes: number, seconds: number] {
  return [
    Math.floor(seconds / SECONDS_AN_HOUR),
    Math.floor((seconds % SECONDS_AN_HOUR) / SECONDS_A_MINUTE),
    Math.floor(seconds % SECONDS_A_MINUTE),
  ];
}

/** Whole seconds (unit 1), minutes (2), hours (3) or days (4). */
export const getRemainingDays = (seconds: number, unit: number): number =>
  Math.trunc(seconds / ([1, SECONDS_A_MINUTE, SECONDS_AN_HOUR, SECONDS_A_DAY][unit - 1] ?? Number.POSITIVE_INFINITY));

/** Writes a number with at least two digits. */
export const checkTime = (count: number): string => String(count).padStart(2, '0');

/** How long a win took, in minutes and seconds. */
export const clearTimeText = (seconds: number): string =>
  I18n.instance.trans('win_text1', ...countdownTime(seconds).slice(1).map(checkTime));

/** 01天02时, or 02时03分 on the last day. */
export function getRemainTime(seconds: number, endText = '活动已结束'): string {
  if (seconds < 0) return endText;
  const [days, hours, minutes] = formatTime(seconds * 1000);
  if (days > 0) return `${checkTime(days)}天${checkTime(hours)}时`;
  return `${checkTime(hours)}时${checkTime(Math.max(1, minutes))}分`;
}

/** 1天, 2小时 or 3分. */
export function getRemainTimeShort(seconds: number): string {
  if (seconds < 0) return '活动已结束';
  const [days, hours, minutes] = formatTime(seconds * 1000);
  if (days > 0) return `${days}天`;
  return hours > 0 ? `${hours}小时` : `${Math.max(1, minutes)}分`;
}

/** 1天2小时, or 2小时3分 on the last day. */
export function formatTimeLeft(seconds: number): string {
  const [days, hours, minutes] = formatTime(seconds * 1000);
  return days > 0 ? `${days}天${hours}小时` : `${hours}小时${minutes}分`;
}

/** The words for a countdown that ends today. */
export function timeLeftText(seconds: number): string {
  const [hours, minutes, rest] = countdownTime(seconds).map(checkTime);
  return `剩余时间：${seconds >= SECONDS_AN_HOUR ? `${hours}时${minutes}分` : `${minutes}分${rest}秒`}`;
}

/** 01天02时03分. */
export function getCountdownCharacters(seconds: number): string {
  if (seconds <= 0) return '0';
  const [days, hours, minutes] = formatTime(seconds * 1000);
  return `${checkTime(days)}天${checkTime(hours)}时${checkTime(minutes)}分`;
}

/** The largest unit, or the two largest: 1天2时, 1天3分, 2时3分, 3分4秒. Nothing when the time is over. */
export function getTimeStringDHMS(ms: number, twoUnits = false): string | undefined {
  if (ms < 0) return undefined;
  const [days, hours, minutes, seconds] = formatTime(ms);
  if (days > 0) return `${days}天${twoUnits ? (hours > 0 ? `${hours}时` : `${minutes}分`) : ''}`;
  if (hours > 0) return `${hours}时${twoUnits ? `${minutes}分` : ''}`;
  return `${minutes}分${twoUnits ? `${seconds}秒` : ''}`;
}

/** How long ago a time in seconds was. */
export function formatLastTimeStr(stamp: number): string {
  const ago = DateManager.instance.serverSeconds - stamp;
  if (ago < SECONDS_A_MINUTE) return '刚刚';
  if (ago < SECONDS_AN_HOUR) return `${Math.floor(ago / SECONDS_A_MINUTE)}分钟前`;
  return ago < SECONDS_A_DAY ? `${Math.floor(ago / SECONDS_AN_HOUR)}小时前` : `${Math.floor(ago / SECONDS_A_DAY)}天前`;
}

/** How long ago a time was, as chats write it: rounded to the nearest unit, and a month at most. */
export function formatChatDate(stamp: number): string {
  const ago = DateManager.instance.serverSeconds - stamp;
  if (ago < SECONDS_A_MINUTE) return '刚刚';
  if (ago < SECONDS_AN_HOUR) return `${Math.min(59, Math.round(ago / SECONDS_A_MINUTE))}分钟前`;
  return ago < SECONDS_A_DAY
    ? `${Math.round(ago / SECONDS_AN_HOUR)}小时前`
    : `${Math.min(30, Math.round(ago / SECONDS_A_DAY))}天前`;
}

/** How long ago somebody was last here, roughly. */
export function activityText(lastLoginTime: number, justNow = '刚刚'): string {
  const hours = (DateManager.instance.serverSeconds - lastLoginTime) / SECONDS_AN_HOUR;
  if (!lastLoginTime || hours < 1) return justNow;
  if (hours < 24) return `${Math.round(hours)}小时前`;
  return hours < 720 ? `${Math.round(hours / 24)}天前` : '30天前';
}
