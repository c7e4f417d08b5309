/*
 * Builds four tables of the star fleet: its segments, the boxes for points, the rewards of the
 * first places in a room, and the costumes of the gacha. Numbers that follow a rule are computed
 * from the row's position and the others are listed, so the order of each list decides ids and
 * ranks.
 */
import {
  fleetTables,
  type GachaSkinConfig,
  SEGMENT_NAMES,
  type StarFleetPointRewardConfig,
  type StarFleetRoomRankRewardConfig,
  type StarFleetSegmentConfig,
} from '#schema/star-fleet';
import type { Source } from '../source';

/**
 * Matched to `SEGMENT_NAMES` by position, so a further name needs a further number here.
 */
const highPoints = [10_000, 15_000, 20_000, 24_000, 28_000, 32_000, 36_000, 46_000];

const segments = SEGMENT_NAMES.map((rankName, index): StarFleetSegmentConfig => {
  const rankLevel = index + 1;
  // The first segment has 5 missions and so 18 * 5 = 90 planets at most; the eighth has 12 and
  // 216.
  const missionNum = 4 + rankLevel;
  return {
    id: rankLevel,
    rankLevel,
    highPoint: highPoints[index]!,
    newDate: '',
    rankName,
    missionNum,
    planetNumMax: 18 * missionNum,
    worldRank5: 0,
    worldRank10: -1,
    groupRank1: 2,
    groupRank2: 1,
    groupRank3: 0,
    groupRank4: 0,
    groupRank5: -1,
  };
});

const pointRewards = [3000, 6000, 9000, 16_000, 22_000, 26_000, 30_000, 34_000, 38_000].map(
  (pointNum, index): StarFleetPointRewardConfig => ({
    id: index + 1,
    newDate: '',
    box: index + 1,
    pointNum,
    dropId: index % 2 ? 7431 : 7230,
  }),
);

/** The drops of the first three places, by segment. */
const podiums = [
  ...Array.from({ length: 4 }, () => [6285, 6279, 7230]),
  [7433, 7432, 7431],
  [7435, 7434, 7433],
  [7438, 7436, 7435],
  [7442, 7440, 7438],
];

/**
 * Eight segments with three places each make 24 rows. The fifth segment's winner is row 13, with
 * drop 7433.
 */
const rankRewards = podiums
  .flatMap((drops, segment) => drops.map((dropId, place) => ({ rankLevel: segment + 1, groupRank: place + 1, dropId })))
  .map((row, index): StarFleetRoomRankRewardConfig => ({ id: index + 1, newDate: '', ...row }));

/**
 * Eight costumes weigh 100 and nine weigh 50, 1250 together.
 */
const gachaSkins = [
  ...[1887, 1888, 2127, 2128, 2228, 2229, 2361, 2362].map((clothesId) => ({ clothesId, weight: 100 })),
  ...[2141, 749, 962, 670, 800, 963, 929, 235, 52].map((clothesId) => ({ clothesId, weight: 50 })),
].map((row, index): GachaSkinConfig => ({ id: index + 1, ...row }));

export const files: Source['files'] = {
  [`${fleetTables.segments}.json`]: segments,
  [`${fleetTables.pointRewards}.json`]: pointRewards,
  [`${fleetTables.rankRewards}.json`]: rankRewards,
  [`${fleetTables.gachaSkins}.json`]: gachaSkins,
};
