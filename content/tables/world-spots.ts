import { seats } from '#rules/world/seats';
import { SPOT_UNIT, TrendEvent, type WorldEventCfg, type WorldEventCoordCfg, WorldEventType } from '#schema/world';
import type { Source } from '../source';
import { dishes, type Spot, sights } from '../world/spots';

const FIRST_SPOT = 5;

/** What the feed tells of: kind and wording. */
const notices = [
  ['identity', '欢迎来到{0}！'],
  ['help', '帮助玩家{0}通关～'],
  ['skin', '获得咪波皮肤通知'],
  ['gift', '获得红包通知'],
  ['block', ''],
  ['card', '获得卡牌通知'],
] as const;

const numbered = (list: Spot[], eventType: WorldEventType) =>
  list.map((spot, index) => ({ spot, eventType, icon: index + 1 }));
const [foods, regions] = [numbered(dishes, WorldEventType.food), numbered(sights, WorldEventType.region)];

/** In the order of their ids: each area's dish and sight, then the further sights, then the further dish. */
const spots = [
  ...seats.flatMap((_, index) => [foods[index]!, regions[index]!]),
  ...regions.slice(seats.length),
  ...foods.slice(seats.length),
];

/** How far spots lie from their area's seat. The spots take these in turn, and no other seat is nearer. */
const offsets = [
  [-3, 1],
  [2, -2],
  [1, 3],
  [-2, -3],
  [3, 1],
  [-1, 2],
  [0, -3],
  [3, 3],
  [-3, -1],
  [2, 0],
  [-1, -2],
] as const;

export const events: WorldEventCfg[] = [
  ...notices.map(([kind, desc1]) => ({
    id: TrendEvent[kind],
    eventId: TrendEvent[kind],
    triggerWay: 0,
    eventType: WorldEventType[kind],
    desc1,
    desc2: '',
    desc3: '',
    icon: 0,
  })),
  ...spots.map(({ spot: [desc1, desc2, desc3], eventType, icon }, index) => {
    const id = FIRST_SPOT + index;
    return { id, eventId: id, triggerWay: 1, eventType, desc1, desc2, desc3, icon };
  }),
].sort((one, other) => one.id - other.id);

export const places: WorldEventCoordCfg[] = spots.map(({ spot: [area] }, index) => {
  const { x, y } = seats.find((seat) => seat.area === area)!;
  const [east, south] = offsets[index % offsets.length]!;
  return { id: index + 1, posX: x / SPOT_UNIT + east, posY: y / SPOT_UNIT + south, eventId: FIRST_SPOT + index };
});

export const files: Source['files'] = { 'data/gd_event_data.json': events, 'data/gd_event_map_data.json': places };
export const ownLetters: Source['ownLetters'] = true;
