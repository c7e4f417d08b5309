import { SECOND } from '#schema/times';
import { dayOf, weekOf } from '../../frame/days';
import type { Frame } from '../../frame/frame';
import type { Table } from '../../frame/store';
import type { Guild } from './guild';

export type Span = 'day' | 'week' | 'total';

/** A member's sum, and when it last grew, in seconds. */
interface Tally {
  uid: string;
  amount: number;
  time: number;
}

/** The sums as they stood on the day of the last addition. */
type Sums = Record<Span, number> & { dayNumber: number; time: number };

/** Adds up what members do for their guild: today, this week and in all. In another guild they begin at 0. */
export class Tallies {
  private readonly table: Table<Sums>;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock'>,
    name: string,
  ) {
    this.table = frame.store.table(name);
  }

  /** The time, in ms, is for things that happened while the server was down. */
  add(id: string, uid: string, amount: number, time = this.frame.clock.now): void {
    const dayNumber = Math.max(dayOf(time), this.table.get(`${id} ${uid}`)?.dayNumber ?? -Infinity);
    const sum = (span: Span): number => this.get(id, uid, span, dayNumber).amount + amount;
    const sums = { day: sum('day'), week: sum('week'), total: sum('total') };
    this.table.set(`${id} ${uid}`, { ...sums, dayNumber, time: Math.floor(time / SECOND) });
  }

  get(id: string, uid: string, span: Span, day = this.frame.clock.dayNumber): Tally {
    const sums = this.table.get(`${id} ${uid}`);
    const counts =
      sums && { day: sums.dayNumber === day, week: weekOf(sums.dayNumber) === weekOf(day), total: true }[span];
    return counts ? { uid, amount: sums[span], time: sums.time } : { uid, amount: 0, time: 0 };
  }

  /** The sums of the present members, without those who have done nothing. */
  of({ id, members }: Guild, span: Span): Tally[] {
    return members.map(({ uid }) => this.get(id, uid, span)).filter(({ amount }) => amount > 0);
  }
}
