import type { Frame } from '../frame/frame';
import { Notice } from '../frame/notice';
import type { Table } from '../frame/store';

interface WorldDay {
  steps: number;
  /** Gifts that the player won for others. */
  helps: number;
}

/** How many days are kept: those of the longest activity. */
const KEPT = 56;

/** What each player did on the world map, day by day. Activities count it. */
export class WorldDays {
  private readonly table: Table<Record<number, WorldDay>>;
  private readonly deeds = new Notice<[uid: string, what: keyof WorldDay]>();
  /** Tells each step and help to features that count over more days than are kept here. */
  readonly on = this.deeds.on;

  constructor(private readonly frame: Pick<Frame, 'store' | 'clock'>) {
    this.table = frame.store.table('world/days');
  }

  /** The sums from one day to another, by the days' numbers. Without days, the sums of today. */
  of(uid: string, first = this.frame.clock.dayNumber, last = first): WorldDay {
    const days = Object.entries(this.table.get(uid) ?? {}).filter(([day]) => +day >= first && +day <= last);
    const sum = (what: keyof WorldDay) => days.reduce((count, [, day]) => count + day[what], 0);
    return { steps: sum('steps'), helps: sum('helps') };
  }

  add(uid: string, what: keyof WorldDay): void {
    const { dayNumber } = this.frame.clock;
    const today = this.of(uid);
    today[what]++;
    const kept = Object.entries(this.table.get(uid) ?? {}).filter(([day]) => +day > dayNumber - KEPT);
    this.table.set(uid, { ...Object.fromEntries(kept), [dayNumber]: today });
    this.deeds.tell(uid, what);
  }
}
