import { DAY } from '#schema/times';

/** The number of the day that a time falls on, in this machine's time zone. Day 1 is Monday 2026-01-05. */
export function dayOf(time: number): number {
  const date = new Date(time);
  return (Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) - Date.UTC(2026, 0, 4)) / DAY;
}

/** When a day begins, in ms. A fraction is a time of day: 5.5 is noon on day 5, also when the clocks change. */
export function timeOf(day: number): number {
  const whole = Math.floor(day);
  return new Date(2026, 0, 4 + whole, 0, Math.round((day - whole) * 24 * 60)).getTime();
}

/** The number of a day's week, which begins on Monday. Day 1 lies in week 0. */
export const weekOf = (day: number): number => Math.floor((day - 1) / 7);

/** The date of a time in eight digits: "20260105". */
export function dateOf(time: number): string {
  const date = new Date(time);
  return `${date.getFullYear() * 10_000 + (date.getMonth() + 1) * 100 + date.getDate()}`;
}
