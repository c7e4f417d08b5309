import { ZodiacData } from '#messages/seasonal-zodiac';
import { DAY } from '#schema/times';
import { CAMPS } from '#schema/zodiac';
import { timeOf } from '../../frame/days';
import { Dice } from '../../frame/dice';
import type { Frame } from '../../frame/frame';
import type { Table } from '../../frame/store';

/** Who has cleared the level of a day, and for which camp. */
export class Clears {
  private readonly days: Table<Record<string, number>>;

  constructor(private readonly frame: Pick<Frame, 'store' | 'clock'>) {
    this.days = frame.store.table('zodiacClears');
  }

  /** The camps of the real players, by their ids. */
  of(day: number): Record<string, number> {
    return this.days.get(`${day}`) ?? {};
  }

  hasToday(uid: string): boolean {
    return uid in this.of(this.frame.clock.dayNumber);
  }

  add(uid: string, camp: number): void {
    this.days.update(`${this.frame.clock.dayNumber}`, (all) => ({ ...all, [uid]: camp }));
  }

  /** The best camp first. Residents' clears come evenly through the day. */
  ranking(day: number): ZodiacData[] {
    const passed = Math.min(1, (this.frame.clock.now - timeOf(day)) / DAY);
    const players = Object.values(this.of(day));
    return CAMPS.map((zodiac) => {
      const residents = Math.floor(passed * new Dice('zodiac', zodiac, day).between(50, 300));
      return new ZodiacData({ zodiac, winCount: residents + players.filter((camp) => camp === zodiac).length });
    }).sort((one, other) => other.winCount - one.winCount);
  }

  forgetBefore(day: number): void {
    for (const [key] of this.days.entries()) if (Number(key) < day) this.days.delete(key);
  }
}
