import { seats, TABLE_UNIT } from '#rules/world/seats';
import type { Source } from '../source';
import { dishes, type Spot, sights } from '../world/spots';

const [REGION, FOOD] = [1, 2];
const FIRST_SPOT = 5;

/** What the feed tells of: id, kind and wording. */
const notices = [
  [1, 3, '欢迎来到{0}！'],
  [2, 4, '帮助玩家{0}通关～'],
  [3, 5, '获得咪波皮肤通知'],
  [4, 6, '获得红包通知'],
  [1000, 7, ''],
  [1001, 8, '获得卡牌通知'],
] as const;

const numbered = (list: Spot[], eventType: number) => list.map((spot, index) => ({ spot, eventType, icon: index + 1 }));
const [foods, regions] = [numbered(dishes, FOOD), numbered(sights, REGION)];

/** In the order of their ids: each area's dish and sight, then the further sights, then the further dish. */
const spots = [
  ...seats.flatMap((_, index) => [foods[index]!, regions[index]!]),
  ...regions.slice(seats.length),
  ...foods.slice(seats.length),
];

/** Steps from the seat, so short that no other seat is nearer. Those that follow each other take them in turn. */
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

export const events = [
  ...notices.map(([id, eventType, desc1]) => ({
    id,
    eventId: id,
    triggerWay: 0,
    eventType,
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

export const places = spots.map(({ spot: [area] }, index) => {
  const { x, y } = seats.find((seat) => seat.area === area)!;
  const [east, south] = offsets[index % offsets.length]!;
  return { id: index + 1, posX: x / TABLE_UNIT + east, posY: y / TABLE_UNIT + south, eventId: FIRST_SPOT + index };
});

export const files: Source['files'] = { 'data/gd_event_data.json': events, 'data/gd_event_map_data.json': places };
export const ownLetters: Source['ownLetters'] = true;
