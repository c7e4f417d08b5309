import { ItemId, ItemType } from '#schema/items';
import type { Source } from '../source';

const [CARROT, BELL, WOOL, BOTTLE] = [160001, 160002, 160003, 160004];

/** In their order on the wheel: the prize, how many, and how often in a thousand turns. */
const cells = [
  [ItemId.PlanetCoin, 300, 120],
  [CARROT, 1, 110],
  [BELL, 1, 160],
  [WOOL, 1, 215],
  [BOTTLE, 1, 75],
  [ItemId.PlanetCoin, 1000, 11],
  [CARROT, 3, 85],
  [BELL, 3, 65],
  [WOOL, 3, 129],
  [BOTTLE, 3, 30],
].map(([itemId, itemValue, weight], index) => ({
  id: index + 1,
  itemId,
  itemType: itemId === ItemId.PlanetCoin ? ItemType.prop : ItemType.LuckyWheelItem,
  itemValue,
  ...Object.fromEntries(['', 2, 3, 5, 10, 20].map((bet) => [`weight${bet}`, weight])),
}));

const stages = Array.from({ length: 132 }, (_, stage) => stage);
/** Drops. A stage pays a block unless it says otherwise. */
const [BLOCK, PROP_CARD, CARD_BOX, RARE_CARD_BOX] = [6443, 7394, 7395, 7396];

/** The first stages take a step each, all others two. */
const totals = (step: number, easy: number): number[] =>
  stages.map((stage) => step * (stage + 1 + Math.max(0, stage + 1 - easy)));

const drops = (drop: number, first: number, every: number, last: number): number[] =>
  stages.map((stage) => (stage >= first && stage <= last && (stage - first) % every === 0 ? drop : BLOCK));

const missions = [
  { itemId: WOOL, desc: '收集咪波毛', param: totals(10, 3), dropId: drops(PROP_CARD, 2, 2, 30) },
  { itemId: BOTTLE, desc: '收集奶瓶', param: totals(5, 4), dropId: drops(RARE_CARD_BOX, 6, 5, 61) },
  { itemId: CARROT, desc: '收集萝卜', param: totals(10, 3), dropId: drops(PROP_CARD, 2, 1, 131) },
  { itemId: BELL, desc: '收集铃铛', param: totals(10, 3), dropId: drops(CARD_BOX, 3, 3, 27) },
].map((mission, index) => ({ id: index + 1, timeLimit: 0, ...mission }));

export const files: Source['files'] = {
  'data/gd_roller_data.json': cells,
  'data/gd_roller_mission_data.json': missions,
};
