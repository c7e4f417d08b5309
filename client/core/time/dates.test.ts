/*
 * Checks how `dates.ts` writes, reads and compares dates. Most cases start from one local moment,
 * so they hold in any zone; those for China and for events name the moment in UTC.
 */
import { expect, test } from 'vitest';
import {
  createDateAtUTC,
  dateToUnix,
  format,
  formatDate,
  formatDateToChinese,
  formatTs,
  generateDateUniqueNumber,
  getDayZeroDateByYYYYMMDDStr,
  getDayZeroTime,
  getTime,
  getYMDHMS,
  isToday,
} from './dates';

/**
 * Months count from 0 here, so this is 7 March. The one-digit fields show where a zero is filled
 * in.
 */
const morning = new Date(2025, 2, 7, 9, 5, 3);
const seconds = morning.getTime() / 1000;

// `format` replaces one run of letters after another: in `yy/q s.SS` the first s takes the 3
// seconds and `SS` the 0 milliseconds.
test.each([
  ['yyyy-m-d', '2025-3-7'],
  ['yyyymmdd', '20250307'],
  ['yyyymm', '202503'],
  ['yy/q s.SS', '25/1 3.00'],
  ['yyyyMMddHHmmss', '20250307090503'],
  ['yyyy-mm-dd hh:mm:ss', '2025-03-07 09:05:03'],
  ['yyyy年MM月dd日', '2025年03月07日'],
])('writes %s as %s', (pattern, text) => {
  expect(format(pattern, morning)).toBe(text);
});

test('days begin at local midnight', () => {
  expect(getDayZeroTime(morning)).toBe(new Date(2025, 2, 7).getTime());
  expect(getDayZeroDateByYYYYMMDDStr('20250307')).toEqual(new Date(2025, 2, 7));
  expect(getDayZeroDateByYYYYMMDDStr('2025030')).toBeUndefined();
  expect(isToday(morning, new Date(2025, 2, 7, 23, 59, 59))).toBe(true);
  expect(isToday(morning, new Date(2025, 2, 8))).toBe(false);
});

test('events begin at the same moment everywhere', () => {
  // Midnight in zone 8 is 16:00 UTC on the day before.
  expect(createDateAtUTC(2025, 9, 23, 0, 8).toISOString()).toBe('2025-09-22T16:00:00.000Z');
  expect(getYMDHMS(0)).toEqual({ y: 1970, mo: 1, d: 1, h: 8, mi: 0, s: 0 });
});

// Unreadable minutes and missing seconds count as 0, which takes off 5 * 60 + 3 = 303. The unique
// number is (365 * 2025 + 31 * 3 + 7) % 1000 = 225.
test.each([
  [formatDate(`${morning.getTime()}`), '2025-03-07 09:05:03'],
  [formatDate(morning, 'm:ss, M/d, mm'), '5:03, 3/7, 05'],
  [formatDate(0), undefined],
  [formatTs(`${seconds}`).join(), '2025,03,07,09,05,03'],
  [formatDateToChinese(seconds, 1, 4), '3月7日9时'],
  [getTime(morning.getTime(), 2, 1), '2025/03/07 09:05:03'],
  [getTime(morning.getTime(), 1), '2025年03月07日'],
  [getTime(morning.getTime(), 3, 2), '09:05:03'],
  [dateToUnix('2025-03-07 09:05:03'), seconds],
  [dateToUnix('2025-03-07 09:x'), seconds - 303],
  [generateDateUniqueNumber(20250307), 225],
])('%s is %s', (made, expected) => expect(made).toBe(expected));
