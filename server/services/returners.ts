import { EReturnType } from '#schema/returning';
import { Dice } from '../frame/dice';
import type { Frame } from '../frame/frame';
import { Notice } from '../frame/notice';
import { wrong } from '../frame/refusal';
import type { Table } from '../frame/store';
import type { Costumes } from './costumes';
import type { Extras } from './extras';

/** For how many days a player counts as returning, with the day of the return. */
export const RETURN_DAYS = 7;
const WELCOME_COSTUME = 662;

const byDaysAway = [
  [30, EReturnType.Return30],
  [14, EReturnType.Return14],
  [7, EReturnType.Return7],
] as const;

interface Return {
  type: EReturnType;
  /** When the player came back: in seconds, and the number of that day. */
  time: number;
  day: number;
  /** The costume of the welcome, until that was seen; 0 for none. */
  skin: number;
}

/** The players who have come back after a week or more. */
export class Returners {
  private readonly table: Table<Return>;
  private readonly returns = new Notice<[uid: string, back: Return]>();
  readonly onReturn = this.returns.on;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock' | 'routes'>,
    private readonly costumes: Costumes,
    extras: Extras,
  ) {
    this.table = frame.store.table('returns');
    extras.offerPlayer('returning', 'a player who has just come back after a week', (uid) => {
      if (!this.of(uid)) this.begin(uid, EReturnType.Return7);
    });
    frame.routes.control('returning', ({ body }) => {
      const type = body.integer('type');
      if (!type || !(type in EReturnType)) throw wrong('There is no such kind of returning player.');
      this.begin(body.text('uid'), type);
    });
  }

  /** Nothing for an ordinary player. */
  of(uid: string): Return | undefined {
    const back = this.table.get(uid);
    return back && this.frame.clock.dayNumber < back.day + RETURN_DAYS ? back : undefined;
  }

  /** A player joins the game again after this many whole days. */
  joins(uid: string, daysAway: number, isAdvertUser: boolean): void {
    const type = byDaysAway.find(([days]) => daysAway >= days)?.[1];
    if (type) this.begin(uid, type === EReturnType.Return30 && isAdvertUser ? EReturnType.Advert30 : type);
  }

  /** From now on the player counts as returning. */
  begin(uid: string, type: EReturnType): void {
    const { seconds: time, dayNumber: day } = this.frame.clock;
    const back = { type, time, day, skin: this.welcomeCostume(uid, day) };
    this.table.set(uid, back);
    this.returns.tell(uid, back);
  }

  /** The costume of the welcome, the first time; 0 after that. */
  takeWelcome(uid: string): number {
    const back = this.of(uid);
    if (back?.skin) this.table.set(uid, { ...back, skin: 0 });
    return back?.skin ?? 0;
  }

  private welcomeCostume(uid: string, day: number): number {
    if (!this.costumes.has(uid, WELCOME_COSTUME)) return WELCOME_COSTUME;
    const lacking = this.costumes.stillToWin(uid);
    return lacking.length > 0 ? new Dice('welcome', uid, day).pick(lacking) : 0;
  }
}
