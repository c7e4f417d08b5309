import { type EActivityType, UserActivityInfo } from '#messages/activity';
import { SECOND } from '#schema/times';
import { dayOf, timeOf } from '../frame/days';
import type { Calendar } from './calendar/calendar';
import type { Run } from './calendar/run';
import type { Gift } from './gifts';
import type { Wallet } from './wallet';

/** One day of an activity that pays by the percent of the daily game. */
export interface Stage {
  /** What stands along the bar at the end of a game. */
  stations: readonly { percent: number; gifts: readonly Gift[] }[];
  /** The player's best percent of that day; 0 when left out. */
  progress?: number;
  /** How many of the stations have paid; 0 when left out. */
  taken?: number;
}

/** @param index Of the day in its run, from 0. */
type Source = (uid: string, day: { run: Run; index: number; dayNumber: number }) => Stage;

/** The activities that have a stage for each day, and what a player has reached in them. */
export class Stages {
  private readonly sources = new Map<EActivityType, Source>();

  constructor(
    private readonly calendar: Calendar,
    private readonly wallet: Wallet,
  ) {}

  serve(type: EActivityType, source: Source): void {
    if (this.sources.has(type)) throw new Error(`Two features have the stages of activity ${type}.`);
    this.sources.set(type, source);
  }

  /** All days of the run that can be played now; nothing without one. */
  of(uid: string, type: EActivityType): UserActivityInfo[] | undefined {
    const [source, run] = [this.sources.get(type), this.calendar.effective(type, uid)];
    if (!source || !run) return undefined;
    const first = dayOf(run.opens * SECOND);
    return Array.from({ length: dayOf(run.closes * SECOND - 1) - first + 1 }, (_, index) => {
      const dayNumber = first + index;
      const { stations, progress = 0, taken = 0 } = source(uid, { run, index, dayNumber });
      const activityConf = stations.map(({ percent, gifts }) => ({
        conditionValue: percent,
        awardList: this.wallet
          .show(gifts)
          .map(({ ItemId, ItemCount, ItemType }) => ({ awardId: ItemId, awardCnt: ItemCount, awardType: ItemType })),
      }));
      return new UserActivityInfo({
        activityIndex: index,
        realStartTime: run.opens,
        indexEndTime: Math.min(run.closes, timeOf(dayNumber + 1) / SECOND),
        progress,
        awardProgress: taken - 1,
        activityConfig: { activityType: type, endTime: run.closes, activityConf },
      });
    });
  }
}
