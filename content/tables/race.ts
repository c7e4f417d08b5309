/*
 * Builds the ladder of divisions for each listed season and the carrot rewards of the long
 * seasons. Both kinds of ladder start from `stepsOf`, which turns counts of stars into steps;
 * names, conditions and awards are then worked out from a step's position or rank. Rows are
 * numbered last, when all seasons stand in one list, so ids run on while `rankLevel` and `stage`
 * begin again in each season.
 */
import { ItemId } from '#schema/items';
import { CARROT_CHAMPION, CARROTS_A_STAGE, FIRST_LONG_SEASON, LAST_LISTED_SEASON } from '#schema/race';
import type { Source } from '../source';

/**
 * Both ends belong to the range: 1 to 3 gives 1, 2, 3, and 1 to 0 gives nothing.
 */
const range = (from: number, to: number): number[] => Array.from({ length: to - from + 1 }, (_, at) => from + at);

/** The steps of a season: first a division without stars, then those whose counts of stars are given. */
const stepsOf = (stars: readonly number[], firstRank: number) => [
  { rank: 1, level: 0 },
  ...stars.flatMap((count, at) => range(1, count).map((level) => ({ rank: firstRank + at, level }))),
];

const metals = ['青铜', '白银', '黄金', '钻石', '王者'];
/**
 * Read by level, so the empty first entry keeps a step without stars free of a numeral.
 */
const numerals = ['', ' I', ' II', ' III', ' IV'];
/**
 * Read by a step's position. Steps after the twentieth take 10 instead.
 */
const conditions = [0, 1, 2, 3, 5, 5, 7, 8, 9, 10, 10, 10, 10, 10, 10, 20, 20, 25, 25, 25];
/**
 * These begin with the eighth step, hence `at - 7` below. Earlier steps read a negative index,
 * find nothing and get 0. The lengths fit the ladders: 7 + 13 = 20 steps in the first season, 7 +
 * 25 = 32 later.
 */
const falls = {
  first: [1, 1, 2, 2, 3, 3, 4, 5, 5, 5, 5, 5, 5],
  later: [1, 1, 1, 2, 2, 3, 3, 4, 5, 5, 6, 7, 7, 8, 9, 10, 10, 11, 12, 13, 13, 14, 15, 16, 17],
};

/** The first fourteen seasons had six divisions. In the very first season the last division had no stars. */
function shortLadder(season: number) {
  const isFirst = season === 1;
  const steps = isFirst ? [...stepsOf([3, 3, 4, 4, 4], 1), { rank: 6, level: 0 }] : stepsOf([3, 3, 4, 4, 4, 13], 1);
  return steps.map(({ rank, level }, at) => ({
    rank,
    level,
    rankName: rank < 6 ? `${metals[rank - 1]}咪波咪波${numerals[level]}` : `战神咪波咪波${season <= 6 ? ' ' : ''}`,
    condition: conditions[at] ?? 10,
    awardId: (isFirst || at < 13 ? 6001 : 6012) + at,
    icon: rank,
    down: (isFirst ? falls.first : falls.later)[at - 7] ?? 0,
    levelAwardId: season < 3 || at < 7 ? 0 : at < 15 ? 6002 : 6003,
  }));
}

/** The divisions of later seasons: trophy, stars of each, names. The seed with which all begin has no star. */
const tiers: [trophy: number, stars: number, ...names: string[]][] = [
  [1, 1, '青铜嫩芽', '青铜新叶'],
  [2, 2, '白银微风', '白银疾风'],
  [3, 2, '黄金麦穗', '黄金骄阳', '黄金闪电'],
  [4, 3, '钻石露珠', '钻石冰晶', '钻石流光', '钻石彗星'],
  [5, 4, '王者先锋', '王者骑士', '王者统帅', '王者传奇', '王者至尊'],
  [6, 13, '战神咪波'],
];
/**
 * One entry for each name, 17 in all. They take the ranks 2 to 18, for rank 1 is the seed.
 */
const divisions = tiers.flatMap(([icon, stars, ...names]) => names.map((rankName) => ({ icon, stars, rankName })));

const longLadder = stepsOf(
  divisions.map(({ stars }) => stars),
  2,
).map(({ rank, level }, at) => {
  // The seed would be at index -1, which holds nothing, so it gets its icon and name here.
  const { icon, rankName } = divisions[rank - 2] ?? { icon: 1, rankName: '青铜种子' };
  // Ranks 1 to 13 give 6001 to 6013 and ranks 14 to 17 give 6025 to 6028, whatever the star. In
  // rank 18 each star has its own award, 6031 to 6043.
  const awardId = rank <= 13 ? 6000 + rank : rank < 18 ? 6011 + rank : 6030 + level;
  // `at &&` leaves 0 as the condition of the very first step.
  return { rank, level, rankName, condition: at && CARROTS_A_STAGE, awardId, icon, down: 0, levelAwardId: 0 };
});

const segments = range(1, LAST_LISTED_SEASON).flatMap((season) =>
  (season < FIRST_LONG_SEASON ? shortLadder(season) : longLadder).map((row, at) => ({
    rankLevel: at + 1,
    ...row,
    season,
    desc: '',
  })),
);

const STAGES = 45;

/** Five stages repeat, and bring more in each third of the way. */
function prizeOf(stage: number): { awardId: number; showItem: number } {
  // 0 for stages 1 to 15, 1 for 16 to 30, 2 for 31 to 45.
  const third = Math.floor((3 * (stage - 1)) / STAGES);
  // This has to come first, for 45 is also a multiple of 5 and would get the ordinary card.
  if (stage === STAGES) return { awardId: 6109, showItem: CARROT_CHAMPION };
  if (stage % 5 === 0) return { awardId: 6106 + third, showItem: ItemId.LimitBlockCard };
  if (stage % 5 === 2) return { awardId: 6103 + third, showItem: ItemId.AdCard };
  return { awardId: 6100 + third, showItem: ItemId.PlanetCoin };
}

const awards = range(FIRST_LONG_SEASON, LAST_LISTED_SEASON).flatMap((season) =>
  range(1, STAGES).map((stage) => ({ stage, radishNum: CARROTS_A_STAGE * stage, ...prizeOf(stage), season })),
);

const numbered = (rows: object[]) => rows.map((row, at) => ({ id: at + 1, ...row }));

export const files: Source['files'] = {
  'data/gd_segment_data.json': numbered(segments),
  'data/gd_season_award_data.json': numbered(awards),
};
