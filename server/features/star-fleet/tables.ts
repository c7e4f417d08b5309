import {
  fleetTables,
  type StarFleetPointRewardConfig,
  type StarFleetRoomRankRewardConfig,
  type StarFleetSegmentConfig,
  TOP_SEGMENT,
} from '#schema/star-fleet';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';

const segments = lazy(() => readTable<StarFleetSegmentConfig>(fleetTables.segments));
const pointRewards = lazy(() => readTable<StarFleetPointRewardConfig>(fleetTables.pointRewards));
const rankRewards = lazy(() => readTable<StarFleetRoomRankRewardConfig>(fleetTables.rankRewards));

export const segmentOf = (level: number): StarFleetSegmentConfig =>
  segments().find(({ rankLevel }) => rankLevel === level)!;

export const roomSizeOf = (level: number): number => (level === TOP_SEGMENT ? 10 : 5);

/** The segment in which a fleet races next. Without points it doesn't rise. */
export function segmentAfter(level: number, rank: number, score: number): number {
  const { groupRank1, groupRank2, groupRank3, groupRank4, groupRank5, worldRank5, worldRank10 } = segmentOf(level);
  const moves = [groupRank1, groupRank2, groupRank3, groupRank4, groupRank5];
  const move = level === TOP_SEGMENT ? (rank <= 5 ? worldRank5 : worldRank10) : moves[rank - 1]!;
  return Math.max(1, Math.min(TOP_SEGMENT, level + (score > 0 ? move : Math.min(move, 0))));
}

/** The chests on a segment's track that a score has reached. */
export const chestsReached = (level: number, score: number): StarFleetPointRewardConfig[] =>
  pointRewards().filter(({ pointNum }) => pointNum <= Math.min(score, segmentOf(level).highPoint));

/** The drop of a place in the room, if it has one. */
export const dropOfRank = (level: number, rank: number): number | undefined =>
  rankRewards().find(({ rankLevel, groupRank }) => rankLevel === level && groupRank === rank)?.dropId;
