import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';

/** The weeks in which guilds race as fleets. */
export const StarFleet = new Feature<StarFleetManager>();

export interface StarFleetManager {
  /** What the divisions are called, by number. */
  readonly RankNameMap: Readonly<Record<number, string>>;
}

/** A season of the guilds' star fleet has ended, and the next one has begun. */
export const StarFleetSeasonChangeEvent = new TEvent();
