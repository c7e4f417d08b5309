/*
 * Checks the steps of `calendar.ts`, its leap years and the days of a `MonthView` page, with a
 * fixed clock in place of the real one.
 */
import { expect, test } from 'vitest';
import { CALENDAR, isLeapYear, lastDate, MonthView, nextDate } from './calendar';

/**
 * A text without a time would be read as midnight UTC, so the added time makes it local midnight,
 * as the calendar counts.
 */
const at = (text: string) => new Date(text.includes('T') ? text : `${text}T00:00`);

// A month step cuts 31 January to min(31, 29) and drops the hour; day and week steps keep it.
test.each([
  ['2024-01-31T10:00', CALENDAR.MONTH, '2024-02-29', '2023-12-31'],
  ['2025-03-15', CALENDAR.MONTH, '2025-04-15', '2025-02-28'],
  ['2024-02-29', CALENDAR.YEAR, '2025-02-28', '2023-02-28'],
  ['2024-12-31T10:00', CALENDAR.DAY, '2025-01-01T10:00', '2024-12-30T10:00'],
  ['2025-03-03T10:00', CALENDAR.WEEK, '2025-03-10T10:00', '2025-02-24T10:00'],
])('from %s a step of kind %i leads to %s and back to %s', (from, step, next, last) => {
  expect([nextDate(at(from), step), lastDate(at(from), step)]).toEqual([at(next), at(last)]);
});

test('leap years', () => expect([2000, 2024, 2025, 2100].filter(isLeapYear)).toEqual([2000, 2024]));

test.each([
  ['2025-03-20', { old: [6], now: [7], future: [8, 20] }],
  ['2025-04-20', { old: [], now: [20], future: [6, 7, 8, 20] }],
  ['2024-12-08', { old: [6, 7, 8, 20], now: [8], future: [] }],
])('on 7 March 2025 the page of %s shows %o', (selected, expected) => {
  const page = new MonthView(() => Date.parse('2025-03-07T15:00'));
  page.selDate = at(selected);
  // The methods are passed unbound, so `filter` needs `page` as their `this`.
  const days = (is: (day: number) => boolean) => [6, 7, 8, 20].filter(is, page);
  expect({ old: days(page.isOldDay), now: days(page.isNowDay), future: days(page.isFutureDay) }).toEqual(expected);
  page.setSelDate();
  expect([page.isSel(2025, 2, 7), page.isNowMonth(2)]).toEqual([true, true]);
});
