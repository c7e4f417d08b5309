import type { Store } from '../../frame/store';
import type { Offer } from './offers';

/** All times here are in seconds. */
export interface Task extends Offer {
  ReceiveUserId: string;
  Progress: number;
  /** When it was taken. */
  RefreshTime: number;
  ExpireTime: number;
  /** When a resident will have done it. */
  doneAt?: number;
}

/** A place for an offer. An empty one is filled at `refillAt`, or later, when the guild may take more tasks. */
export interface Slot {
  offer?: Offer;
  refillAt: number;
}

/** What a member has done this week. */
interface Sailor {
  score: number;
  /** Tasks that were done, abandoned or too late. */
  chancesUsed: number;
  /** The task that they have done since they last looked. */
  finished?: Task;
}

/** A guild in one week of the league. It keeps the name, for the guild may end before the week does. */
export interface Fleet {
  guildId: string;
  name: string;
  level: number;
  /** When the score last rose. */
  updateTime: number;
  sailors: Record<string, Sailor>;
  slots: Slot[];
  taken: Task[];
  tasksDone: number;
  offersMade: number;
  /** How often the residents have looked at the offers. */
  visits: number;
}

export const fleetsIn = (store: Store) => store.table<Fleet>('starFleet/fleets');

/** The segment in which each guild races, or will. */
export const levelsIn = (store: Store) => store.table<number>('starFleet/levels');

export const scoreOf = ({ sailors }: Fleet): number =>
  Object.values(sailors).reduce((sum, { score }) => sum + score, 0);

export function sailorOf({ sailors }: Fleet, uid: string): Sailor {
  sailors[uid] ??= { score: 0, chancesUsed: 0 };
  return sailors[uid];
}
