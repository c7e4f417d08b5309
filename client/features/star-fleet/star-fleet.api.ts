import { Feature } from '#core/feature';

/** The weeks in which guilds race as fleets. */
export const StarFleet = new Feature<StarFleetManager>();

export interface StarFleetManager {
  /** What the divisions are called, by number. */
  readonly RankNameMap: Readonly<Record<number, string>>;
}
