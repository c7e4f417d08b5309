/*
 * Counts seasons in whole lengths of SEASON_DAYS from one known start, in both directions, and
 * hands out the table rows that belong to a season.
 */
import { LAST_LISTED_SEASON, type RaceRankCfg, SEASON_DAYS } from '#schema/race';
import { SECOND } from '#schema/times';
import { timeOf } from '../../frame/days';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

/** Season 37 began on 2026-01-30. */
const KNOWN = { season: 37, day: 26 };

/**
 * Floor also places days before the known start: day 25 gives 37 - 1 = 36.
 */
export const seasonOf = (day: number): number => KNOWN.season + Math.floor((day - KNOWN.day) / SEASON_DAYS);

/** In seconds. */
export const endOf = (season: number): number => timeOf(KNOWN.day + (season + 1 - KNOWN.season) * SEASON_DAYS) / SECOND;

/**
 * A season beyond the last listed one gets that one's rows; a negative one gets none.
 */
function bySeason<Row extends { season: number }>(path: string): (season: number) => Row[] {
  const table = lazy(() => {
    const rows = readTable<Row>(path);
    return Array.from({ length: LAST_LISTED_SEASON + 1 }, (_, season) => rows.filter((row) => row.season === season));
  });
  return (season) => table()[Math.min(season, LAST_LISTED_SEASON)] ?? [];
}

/** The steps of a season, the lowest first. */
export const ladderOf = bySeason<RaceRankCfg>('data/gd_segment_data');

export const stagesOf = bySeason<{
  season: number;
  stage: number;
  radishNum: number;
  awardId: number;
  showItem: number;
}>('data/gd_season_award_data');
