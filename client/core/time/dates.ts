/** Days begin at local midnight, unless a zone is named. */

/**
 * Writes a date as `yyyy-mm-dd hh:mm:ss` says: one letter gives a number as it is, two fill it up with a zero. The first
 * m is the month, the next one the minutes.
 */
export function format(pattern: string, date: Date): string {
  const fields: [string, number][] = [
    ['m', date.getMonth() + 1],
    ['d', date.getDate()],
    ['h', date.getHours()],
    ['m', date.getMinutes()],
    ['s', date.getSeconds()],
  ];
  const begun = pattern.replace(/y+/i, (run) => String(date.getFullYear()).slice(-run.length));
  return fields.reduce(
    (text, [letter, value]) =>
      text.replace(new RegExp(`${letter}+`, 'i'), (run) => String(value).padStart(Math.min(run.length, 2), '0')),
    begun,
  );
}

/** The day of a time, as `20250307`. */
export const dayOf = (time: number): string => format('yyyymmdd', new Date(time));

/** The midnight at which the day of a time begins. */
export const getDayZeroTime = (time: number | Date): number => new Date(time).setHours(0, 0, 0, 0);

export const isToday = (time: number | Date, now: number | Date): boolean =>
  getDayZeroTime(time) === getDayZeroTime(now);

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
