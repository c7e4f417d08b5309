import { Feature } from '#core/feature';

/** The daily race, and the seasons in which players climb through divisions. */
export const Race = new Feature<RaceManager>();

export interface RaceManager {
  /** The name of a division in a season, or in the running one. Undefined if there is no such division. */
  getRankName(level: number, season?: number): string | undefined;
  /** A division of the running season, with the stars that it has lit. */
  getOnceRankCfg(id: number): { rankName: string; level: number } | undefined;
}
