/*
 * Keeps the days of the anniversary's board and sends the requests that load them, sign today or
 * make up a missed day. Requests go through `DayRecords`; after a success `update` turns its
 * records into the shared entries and sets the red dot. Both kinds of claim end in `take`, which
 * also asks for the diamonds anew. The entries are empty until a first request has succeeded.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type NoData, ResStruct } from '#core/res-config';
import {
  LS2C_GetBlessingAward_Ack as AwardAck,
  C2LS_ClaimResigningBonus,
  C2LS_GetBlessingAward,
  C2LS_GetBlessingInfo,
  type CheckinData,
  LS2C_GetBlessingInfo_Ack as InfoAck,
} from '#messages/activity';
import { type Answer, NO_ANSWER } from '#net/ask';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import type { Reward } from '#ui/reward/keepers';
import { Shop } from '../../shop/shop.api';
import { DayRecords, isSigned } from '../day-records';

export const FOLDER = 'pop-dialog/dialog-anniversary-3nd-sign';

export enum EAnniversarySignState {
  NotReach = 0,
  CanClaim = 1,
  Missed = 2,
  Claimed = 3,
}

export interface DayEntry {
  /** Counts from 0. */
  day: number;
  isCurDay: boolean;
  status: EAnniversarySignState;
  rewards: readonly Reward[];
}

export interface ResignData {
  signData: DayEntry;
  /** Called when the player agrees to pay. */
  resignFunc: () => void;
}

const { NotReach, CanClaim, Missed, Claimed } = EAnniversarySignState;
const { Fail, ActivityEnd, DiamondNotEnough } = AwardAck.AckCode;

const resignToasts: Record<number, string> = {
  [Fail]: '补签失败',
  [ActivityEnd]: '补签失败，活动已结束',
  [DiamondNotEnough]: '补签失败 钻石不足',
};

/**
 * The order of the checks matters: a day to come is `NotReach` before anything else is asked. If
 * today is 3, day 5 is `NotReach`, an unsigned day 3 is `CanClaim` and an unsigned day 1 is
 * `Missed`.
 */
function stateOf(record: CheckinData, today: number): EAnniversarySignState {
  if (record.days > today) return NotReach;
  if (isSigned(record)) return Claimed;
  return record.days === today ? CanClaim : Missed;
}

/** The days of the anniversary's board. Failed requests return nothing. Rewards are booked before they are returned. */
export class AnniversarySignMgr {
  static readonly instance = new AnniversarySignMgr();

  readonly resConfig = {
    AnniversarySignPop: new ResStruct<NoData>(`${FOLDER}/prefab/anniversary-sign-pop`),
    AnniversaryReSignPop: new ResStruct<ResignData>(`${FOLDER}/prefab/anniversary-resign-pop`),
  };

  private readonly records = new DayRecords();
  /** The entries are changed in place, because the board's items keep them. */
  private readonly entries: DayEntry[] = [];

  getCurDay(): number {
    // Before the records are loaded this is 0, which is also the number of the first day.
    return this.records.info?.days ?? 0;
  }

  async reqInfo(): Promise<readonly DayEntry[] | undefined> {
    // On success this is the live array and not a copy, so callers must not change it.
    return (await this.fetch()).ack && this.entries;
  }

  async fetch(): Promise<Answer<InfoAck>> {
    const answer = await this.records.fetch('logic', new C2LS_GetBlessingInfo());
    const { ack, failure } = answer;
    // Only refusals are told here. Other failures are left in the answer for the caller.
    if (failure?.kind === 'refused')
      tell(failure.code === InfoAck.AckCode.Fail ? `获取周年签到数据失败:${failure.code}` : '周年签到数据获取失败');
    if (ack) this.update();
    return answer;
  }

  async reqSign(entry: DayEntry | undefined): Promise<Reward[] | undefined> {
    // The entry is only a guard: the request names no day.
    if (!entry) return undefined;
    const { ack, failure } = await this.records.claim('logic', new C2LS_GetBlessingAward());
    if (ack) return this.take(ack);
    // A busy failure stays silent, a refusal shows its code, and the rest get the general text.
    if (failure.kind !== 'busy') tell(failure.kind === 'refused' ? `签到失败:${failure.code}` : NO_ANSWER);
    return undefined;
  }

  async reqResign(entry: DayEntry | undefined): Promise<Reward[] | undefined> {
    // Also stops a missing entry, whose status is undefined.
    if (entry?.status !== Missed) return undefined;
    const { ack, failure } = await this.records.claim('logic', new C2LS_ClaimResigningBonus({ days: entry.day }));
    if (ack) return this.take(ack);
    // Failures without a code of their own count as `Fail`, so they get its toast and never open
    // the store.
    const code = failure.kind === 'refused' ? failure.code : Fail;
    tell(resignToasts[code] ?? `补签失败:${code}`);
    if (code === DiamondNotEnough) use(Shop)?.openStore();
    return undefined;
  }

  private take({ items }: AwardAck): Reward[] {
    // Done before the rewards are returned, so that the caller can redraw the day from its entry
    // straight away.
    this.update();
    void use(Shop)?.reqGetDiamondInfo();
    return items;
  }

  private update(): void {
    const today = this.getCurDay();
    for (const [index, record] of this.records.info?.records.entries() ?? []) {
      const { days: day, items: rewards } = record;
      const entry = { day, isCurDay: day === today, status: stateOf(record, today), rewards };
      // The first time, the new object is stored itself. Later the old object takes over the new
      // values and keeps its identity; replacing it would leave the board's items with outdated
      // entries.
      this.entries[index] = Object.assign(this.entries[index] ?? entry, entry);
    }
    // The dot's count is 1 while today is unsigned and 0 otherwise; missed days don't light it.
    const isDue = this.entries.some(({ status }) => status === CanClaim);
    RedDotManager.instance.setRedDotCount('game,anniversarySignIn', Number(isDue));
  }
}
