/*
 * Lists the ingots and bowls of the rally as 17 rows: six real ones, then eleven spare ones
 * without name or weight. Ids follow the order, so a new item should take the place of a spare row
 * and not push others along.
 */
import { BOWL_SIZE, INGOT_SIZE, type RallyItemData } from '#rules/rally/track';
import type { Source } from '../source';

const ingot = { size: INGOT_SIZE, limitCntMin: 1, limitCntMax: 15, maxCheers: 4 };
const bowl = { size: BOWL_SIZE, limitCntMin: 5, limitCntMax: 45, maxCheers: 9 };
const spare = { name: '', weight: 0, size: 0, limitCntMin: 0, limitCntMax: 0, maxCheers: 0, cntRange: [] };

/**
 * Weight grows with the count: 12,000 for each piece of an ingot, as 120,000 / 10, and 8,000 for
 * each of a bowl, as 2,400,000 / 300.
 */
const items = [
  { name: '小元宝', weight: 120_000, ...ingot, cntRange: [10, 10] },
  { name: '中元宝', weight: 240_000, ...ingot, cntRange: [20, 20] },
  { name: '大元宝', weight: 600_000, ...ingot, cntRange: [50, 50] },
  { name: '小聚宝盆', weight: 2_400_000, ...bowl, cntRange: [300, 300] },
  { name: '中聚宝盆', weight: 4_800_000, ...bowl, cntRange: [600, 600] },
  { name: '大聚宝盆', weight: 7_200_000, ...bowl, cntRange: [900, 900] },
  ...Array.from({ length: 11 }, () => spare),
];

export const files: Source['files'] = {
  'data/gd_rally_item_data.json': items.map((item, index): RallyItemData => ({ id: index + 1, ...item })),
};
