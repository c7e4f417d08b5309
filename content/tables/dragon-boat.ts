import { ItemId } from '#schema/items';
import type { Source } from '../source';

/** The zongzi that a goal takes, its drop, and the item and count that the game shows. With item 0 it shows the drop. */
const goals = [
  [0, 6278, ItemId.PlanetCoin, 200],
  ...[2, 4, 6, 8].map((zongzi, index) => [zongzi, 8260 + index, 0, 0]),
  [10, 8264, 0, 1],
  [15, 8265, 0, 1],
  ...[20, 25, 30, 35, 40].map((zongzi) => [zongzi, 6285, ItemId.LimitBlockCard, 2]),
  ...[45, 50].map((zongzi) => [zongzi, 6141, ItemId.LimitSkinCard, 1]),
];

export const files: Source['files'] = {
  'data/gd_zongzi_award_data.json': goals.map(([condition, levelAwardId, icon, digital], index) => ({
    id: index + 1,
    rankLevel: index + 1,
    rankName: `${index + 1}号奖励`,
    condition,
    levelAwardId,
    icon,
    digital,
    season: 1,
  })),
};
