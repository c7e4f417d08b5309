import { EActivityStatus, type EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';

/** When a run is announced, opens, closes for play, and has settled its rewards: in seconds, as messages tell them. */
export interface Times {
  announced: number;
  opens: number;
  closes: number;
  ends: number;
}

/** One run of an activity. */
export interface Run extends Times {
  /** None for runs that the client doesn't know as activities, such as those of the world map. */
  type?: EActivityType;
  id: number;
  /** Counts the runs; 0 is the first of the calendar's first round. */
  number: number;
}

/** How many days each phase takes. Fractions are hours. */
export interface Phases {
  pre?: number;
  effective: number;
  settle?: number;
}

/** The times of a run that is announced on this day. */
export function timesFrom(day: number, { pre = 0, effective, settle = 0 }: Phases): Times {
  const after = (days: number) => timeOf(day + days) / SECOND;
  return {
    announced: after(0),
    opens: after(pre),
    closes: after(pre + effective),
    ends: after(pre + effective + settle),
  };
}

/** `Default` before and after the run. */
export function statusOf({ announced, opens, closes, ends }: Times, seconds: number): EActivityStatus {
  if (seconds < announced || seconds >= ends) return EActivityStatus.Default;
  if (seconds < opens) return EActivityStatus.Pre;
  return seconds < closes ? EActivityStatus.Effective : EActivityStatus.Settle;
}

/** Each type has a thousand ids of its own, from 1000 on, and all stay below the 32768 that clients can keep. */
export const idOf = (type: EActivityType, number: number): number => type * 1000 + inTurn(number, 1000);

/** Which of `count` things has its turn, from 0. The number can be negative: runs before the first round have such. */
export const inTurn = (number: number, count: number): number => ((number % count) + count) % count;
