import { getDayZeroTime } from './dates';

/** The steps of a calendar. */
export enum CALENDAR {
  YEAR = 0,
  MONTH = 1,
  DAY = 2,
  WEEK = 3,
}

export const isLeapYear = (year: number): boolean => new Date(year, 1, 29).getDate() === 29;

export const cloneDate = (date: Date): Date => new Date(date);

/** The same day some months later, at midnight. In a month that is too short it is the last day. */
function monthsOn(date: Date, months: number): Date {
  const [year, month] = [date.getFullYear(), date.getMonth() + months];
  return new Date(year, month, Math.min(date.getDate(), new Date(year, month + 1, 0).getDate()));
}

const daysOn = (date: Date, days: number): Date => new Date(cloneDate(date).setDate(date.getDate() + days));

const steps: Record<CALENDAR, (date: Date, direction: 1 | -1) => Date> = {
  [CALENDAR.YEAR]: (date, direction) => monthsOn(date, 12 * direction),
  [CALENDAR.MONTH]: monthsOn,
  [CALENDAR.DAY]: daysOn,
  [CALENDAR.WEEK]: (date, direction) => daysOn(date, 7 * direction),
};

export const nextDate = (date: Date, step = CALENDAR.DAY): Date => steps[step](date, 1);

/** A step back. A month back is always the last day of the month before. */
export const lastDate = (date: Date, step = CALENDAR.DAY): Date =>
  step === CALENDAR.MONTH ? new Date(date.getFullYear(), date.getMonth(), 0) : steps[step](date, -1);

/** A month's page of a calendar with a selected day. Days count from 1, months from 0. */
export class MonthView {
  cutType = CALENDAR.MONTH;
  private selected: Date | undefined;

  constructor(private readonly now: () => number) {}

  /** The midnight at which today began. */
  get nowDate(): Date {
    return new Date(getDayZeroTime(this.now()));
  }

  get selDate(): Date {
    return this.selected ?? this.nowDate;
  }

  set selDate(date: Date) {
    this.selected = date;
  }

  /** Goes back to today. */
  setSelDate(): void {
    this.cutType = CALENDAR.MONTH;
    this.selected = undefined;
  }

  isNowMonth(month: number): boolean {
    return this.selDate.getFullYear() === this.nowDate.getFullYear() && this.nowDate.getMonth() === month;
  }

  /** The day that stands out: today on this month's page, and the selected one on the others. */
  isNowDay(day: number): boolean {
    return day === (this.monthsAhead === 0 ? this.nowDate : this.selDate).getDate();
  }

  isOldDay(day: number): boolean {
    return (this.monthsAhead || day - this.nowDate.getDate()) < 0;
  }

  isFutureDay(day: number): boolean {
    return (this.monthsAhead || day - this.nowDate.getDate()) > 0;
  }

  isSel(year: number, month: number, day: number): boolean {
    return getDayZeroTime(this.selDate) === new Date(year, month, day).getTime();
  }

  private get monthsAhead(): number {
    const count = (date: Date) => date.getFullYear() * 12 + date.getMonth();
    return count(this.selDate) - count(this.nowDate);
  }
}
