import { Feature } from '#core/feature';

/** The daily race, and the seasons in which players climb through divisions. */
export const Race = new Feature<RaceManager>();

export interface RaceManager {
  /** What a division is called in a season, or in the running one; nothing when there is no such. */
  getRankName(level: number, season?: number): string | undefined;
  /** A division of the running season, with the stars that it has lit. */
  getOnceRankCfg(id: number): { rankName: string; level: number } | undefined;
}
