/** Days begin at local midnight, unless a zone is named. */

export const SECONDS_A_MINUTE = 60;
export const SECONDS_AN_HOUR = 3600;
export const SECONDS_A_DAY = 86_400;

const written = (value: number, letters: string): string => (letters.length > 1 ? `0${value}`.slice(-2) : `${value}`);

/** Year, month from 1, day, hour, minute and second. */
const fieldsOf = (date: Date): number[] => [
  date.getFullYear(),
  date.getMonth() + 1,
  date.getDate(),
  date.getHours(),
  date.getMinutes(),
  date.getSeconds(),
];

/**
 * Writes a date by a pattern such as `yyyy-mm-dd hh:mm:ss`. One letter gives a number as it is, two fill it up with a
 * zero. The first m is the month and the next one the minutes, a second s the milliseconds, and q the quarter.
 */
export function format(pattern: string, date: Date): string {
  const fields: [string, number][] = [
    ['m', date.getMonth() + 1],
    ['d', date.getDate()],
    ['h', date.getHours()],
    ['m', date.getMinutes()],
    ['s', date.getSeconds()],
    ['q', Math.floor(date.getMonth() / 3) + 1],
    ['s', date.getMilliseconds()],
  ];
  const begun = pattern.replace(/y+/i, (run) => String(date.getFullYear()).slice(-run.length));
  return fields.reduce(
    (text, [letter, value]) => text.replace(new RegExp(`${letter}+`, 'i'), (run) => written(value, run)),
    begun,
  );
}

/** Like `format`, but the case of the letters matters: `MM` is the month, `mm` the minutes. Nothing without a time. */
export function formatDate(time?: number | string | Date, pattern = 'yyyy-MM-dd HH:mm:ss'): string | undefined {
  if (!time) return undefined;
  const fields = fieldsOf(new Date(Number(time)));
  return pattern.replace(/yyyy|MM?|dd?|HH?|mm?|ss?/g, (run) =>
    run === 'yyyy' ? `${fields[0]}` : written(fields['yMdHms'.indexOf(run[0]!)]!, run),
  );
}

/** Year, month, day, hour, minute and second of a time in seconds, with at least two digits each. */
export const formatTs = (seconds: number | string): string[] =>
  fieldsOf(new Date(Number(seconds) * 1000)).map((value) => `${value}`.padStart(2, '0'));

/** A part of 2025年3月7日9时5分3秒: from 1 to 3 is month and day. Nothing without a time. */
export function formatDateToChinese(seconds: number, from?: number, to?: number): string | undefined {
  if (!seconds) return undefined;
  const parts = fieldsOf(new Date(seconds * 1000)).map((value, index) => `${value}${'年月日时分秒'[index]}`);
  return parts.slice(from, to).join('');
}

const dayPatterns: Record<number, string> = { 1: 'yyyy/mm/dd', 2: 'yyyy-mm-dd' };

/** A `part` of 1 is the date, 2 date and time, any other the time. Style 1 has slashes, 2 dashes, any other Chinese. */
export function getTime(time: number, part: number, style = 0): string {
  const both = format(`${dayPatterns[style] ?? 'yyyy年mm月dd日'} hh:mm:ss`, new Date(time));
  return part === 2 ? both : both.split(' ')[part === 1 ? 0 : 1]!;
}

/** The time in seconds that a text such as `2025-03-07 09:05:03` names. What is missing counts as 0. */
export function dateToUnix(text: string): number {
  const [date = '', time = ''] = text.split(' ');
  const read = (part: string, separator: string) => part.split(separator).map((each) => Number.parseInt(each, 10) || 0);
  const [year = 0, month = 0, day = 0] = read(date, '-');
  const [hour = 0, minute = 0, second = 0] = read(time, ':');
  return new Date(year, Math.max(0, month - 1), day, hour, minute, second).getTime() / 1000;
}

/** The time in milliseconds of a date that has its own `format`. */
export const changeTime = (date: { format(pattern: string): string }): number =>
  dateToUnix(date.format('YYYY-MM-DD HH:mm:ss')) * 1000;

/** The day of a time, as `20250307`. */
export const dayOf = (time: number): string => format('yyyymmdd', new Date(time));

/** The midnight at which the day of a time begins. */
export const getDayZeroTime = (time: number | Date): number => new Date(time).setHours(0, 0, 0, 0);

export const isToday = (time: number | Date, now: number | Date): boolean =>
  getDayZeroTime(time) === getDayZeroTime(now);

/** A number from 0 to 999 for a day such as 20250307; days close to each other get different ones. */
export const generateDateUniqueNumber = (day: number): number =>
  (365 * Math.floor(day / 10_000) + 31 * Math.floor((day % 10_000) / 100) + (day % 100)) % 1000;

/** The day that a text such as `20250307` names. */
export function getDayZeroDateByYYYYMMDDStr(text: string | undefined): Date | undefined {
  if (!text || text.length < 8) return undefined;
  return new Date(Number(text.slice(0, 4)), Number(text.slice(4, 6)) - 1, Number(text.slice(6, 8)));
}

/** The moment at which clocks in a zone show that hour; months count from 1. Dated events are fixed in zone 8. */
export const createDateAtUTC = (year: number, month: number, day: number, hour = 0, zone = 0): Date =>
  new Date(Date.UTC(year, month - 1, day, hour - zone));

/** What calendar and clock in China show at a time in seconds. */
export function getYMDHMS(seconds: number) {
  const date = new Date((seconds + 8 * 3600) * 1000);
  return {
    y: date.getUTCFullYear(),
    mo: date.getUTCMonth() + 1,
    d: date.getUTCDate(),
    h: date.getUTCHours(),
    mi: date.getUTCMinutes(),
    s: date.getUTCSeconds(),
  };
}
