import { ItemId } from '#schema/items';
import type { Source } from '../source';

/** A level, and the experience that each level up to this one takes. */
const needs = [
  [2, 350],
  [4, 700],
  [6, 1050],
  [8, 1400],
  [13, 1750],
  [99, 7000],
  [100, 0],
] as const;

const levels = Array.from({ length: 100 }, (_, index) => ({
  id: index + 1,
  planetLevel: index + 1,
  maxMember: 20,
  levelExp: needs.find(([last]) => index < last)![1],
}));

/** A guild can ask that new members have more costumes than this. The first row asks for none. */
const costumeCounts = [0, 1, 49, 199].map((memberRequire, index) => ({ id: index + 1, memberRequire }));

const always = { start: 0, end: 0 };
const springFestival = { start: 20240209, end: 20240217 };

/** What the stars of the daily tasks open. `start` and `end` are days as 20260105, or 0 for always. */
const chests = (
  [
    [3, ItemId.PlanetCoin, 100, always],
    [6, ItemId.PlanetCoin, 200, always],
    [10, ItemId.PlanetCoin, 500, always],
    [2, ItemId.PlanetCoin, 88, springFestival],
    [4, ItemId.AdCard, 1, springFestival],
    [7, ItemId.PlanetCoin, 388, springFestival],
    [9, ItemId.LimitBlockCard, 1, springFestival],
  ] as const
).map(([starUnlock, itemId, itemNum, days], index) => ({ id: index + 1, starUnlock, itemId, itemNum, ...days }));

export const files: Source['files'] = {
  'data/gd_planet_level_data.json': levels,
  'data/gd_planet_skin_require_data.json': costumeCounts,
  'data/gd_planet_box_reward_data.json': chests,
};
