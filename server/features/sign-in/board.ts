/*
 * Keeps a board of ten daily prizes for each player and pays them out. The terms say which run is
 * open, what making up costs and which costumes and blocks are used, so two boards can share this
 * code. Signing and making up check the day in their own ways and then both go through pay, which
 * grants the prize and records it. Records carry the id of their run, so a new run starts with an
 * empty board without any clearing.
 */
import {
  LS2C_GetBlessingAward_Ack as AwardAck,
  CheckinData,
  LS2C_GetBlessingInfo_Ack as InfoAck,
} from '#messages/activity';
import { Item } from '#messages/common';
import { signInCostumes, signInThemes } from '#schema/sign-in';
import { SECOND } from '#schema/times';
import { dayOf } from '../../frame/days';
import type { Table } from '../../frame/store';
import type { Run } from '../../services/calendar/run';
import { aBlock, aCostume, type Gift } from '../../services/gifts';
import type { Services } from '../../services/services';
import { prizeFor } from './prizes';

/**
 * The season in blessing.ts uses this as its effective length too, so board and run stay equally
 * long.
 */
export const DAYS = 10;

const { NotCheckedIn, CheckedInWithAward, ResigningAward } = CheckinData.CheckinStatus;
const { Success, Fail, ActivityEnd, DiamondNotEnough } = AwardAck.AckCode;

/** The days that a player has signed in their latest run, by the days' numbers from 0. */
interface Signed {
  run: number;
  /**
   * The items are kept as they were granted, so the board goes on showing what the player really
   * got.
   */
  days: Record<number, { status: CheckinData['status']; items: Item[] }>;
}

interface BoardTerms {
  name: 'anniversary' | 'spring';
  /** The run in which this player can sign now. */
  runOf(uid: string): Run | undefined;
  /** What making up for a day costs. */
  price: Gift[];
  /** Listed with a day's blocks, as their picture. */
  wrapping: Gift[];
}

/** Ten days, each with its prize: today's is signed, and earlier ones can be made up for. */
export class Board {
  private readonly table: Table<Signed>;

  constructor(
    private readonly services: Services,
    private readonly terms: BoardTerms,
  ) {
    // The terms' name is part of the table's name, which keeps the boards apart. Changing it would
    // leave saved days behind.
    this.table = services.store.table(`${terms.name}Days`);
  }

  isOpen(uid: string): boolean {
    return this.terms.runOf(uid) !== undefined;
  }

  info(uid: string): InfoAck {
    const run = this.terms.runOf(uid);
    if (!run) return new InfoAck({ code: InfoAck.AckCode.Fail });
    const signed = this.signed(uid, run);
    const records = Array.from({ length: DAYS }, (_, days) => {
      // A signed day shows its recorded items. Other days show the prize worked out for the player
      // now.
      const items =
        signed[days]?.items.map((item) => new Item(item)) ?? this.services.wallet.show(this.prize(uid, days));
      return new CheckinData({ days, status: signed[days]?.status ?? NotCheckedIn, items });
    });
    return new InfoAck({ code: InfoAck.AckCode.Success, days: this.today(run), records });
  }

  sign(uid: string): AwardAck {
    const run = this.terms.runOf(uid);
    if (!run) return new AwardAck({ code: ActivityEnd });
    const today = this.today(run);
    // A day that is already recorded gives Fail, so a second sign on the same day pays nothing.
    return this.signed(uid, run)[today] ? new AwardAck({ code: Fail }) : this.pay(uid, run, today, CheckedInWithAward);
  }

  makeUp(uid: string, day: number): AwardAck {
    const run = this.terms.runOf(uid);
    if (!run) return new AwardAck({ code: ActivityEnd });
    // Only past days qualify: on day 3 these are 0, 1 and 2, while today has to be signed. The
    // check stands before the payment, so a refused day costs nothing.
    if (day < 0 || day >= this.today(run) || this.signed(uid, run)[day]) return new AwardAck({ code: Fail });
    if (!this.services.wallet.tryPay(uid, ...this.terms.price)) return new AwardAck({ code: DiamondNotEnough });
    return this.pay(uid, run, day, ResigningAward);
  }

  private pay(uid: string, run: Run, day: number, status: CheckinData['status']): AwardAck {
    const items = this.services.wallet.grant(uid, this.prize(uid, day), 'sign-in');
    // Days of an earlier run are dropped here, because signed returns an empty record for them and
    // the whole entry is replaced.
    this.table.set(uid, { run: run.id, days: { ...this.signed(uid, run), [day]: { status, items } } });
    return new AwardAck({ code: Success, days: day, items });
  }

  /** Each half of the board has four days with two blocks, and ends with a costume. */
  private prize(uid: string, day: number): Gift[] {
    const { name, wrapping } = this.terms;
    // 0 for days 0 to 4 and 1 for days 5 to 9, which is also the number of costume days passed
    // before this day.
    const half = Math.floor(day / 5);
    // Taking off the costume day keeps the pairs of blocks without a gap: day 3 starts at block 6,
    // and day 5 at 2 * (5 - 1) = 8. The last pair, on day 8, starts at 14, so a full board uses 16
    // blocks of the theme.
    const first = 2 * (day - half);
    const theme = this.services.blocks.ofTheme(signInThemes[name]);
    const gifts =
      day % 5 === 4
        ? [aCostume(signInCostumes[name][half]!)]
        : [...theme.slice(first, first + 2).map(aBlock), ...wrapping];
    return prizeFor(this.services, uid, gifts);
  }

  private signed(uid: string, run: Run): Signed['days'] {
    // A record from another run counts as no days signed.
    const kept = this.table.get(uid);
    return kept?.run === run.id ? kept.days : {};
  }

  private today(run: Run): number {
    // Counts calendar days since the run opened, so the opening day is 0 whatever the hour.
    return this.services.clock.dayNumber - dayOf(run.opens * SECOND);
  }
}
