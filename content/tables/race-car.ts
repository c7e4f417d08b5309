/*
 * Builds three tables for the race car from short lists: what stands along the road, what each
 * place in the ranking earns, and the missions of each day. Ids and ranks come from a row's
 * position in its list, so a row put in the middle renumbers all that follow.
 */
import { ERaceCarMissionType } from '#messages/race-car';
import { ItemId } from '#schema/items';
import type { RaceCarAward, RaceCarMissionCfg, RaceCarRankAward } from '#schema/race-car';
import type { Source } from '../source';

/**
 * Calls `make` anew for each entry, so rows never share an array. A length of 0 gives an empty
 * list that spreads to nothing.
 */
const times = <T>(length: number, make: (index: number) => T): T[] => Array.from({ length }, (_, index) => make(index));

/** Drop, picture and count of what stands every 300 metres. */
const prizes: [drop: number, icon: number, count: number][] = [
  [6278, ItemId.PlanetCoin, 200],
  ...times(18, (index): [number, number, number] => [8185 + index, 0, 1]),
  ...times(12, (): [number, number, number] => [6443, ItemId.LimitBlockCard, 1]),
  ...times(2, (): [number, number, number] => [6141, ItemId.LimitSkinCard, 1]),
];

/**
 * The first prize stands at 0 metres. With 33 prizes the last has `fuelNum` 300 * 32 = 9600.
 */
const awards = prizes.map(
  ([levelAwardId, icon, digital], index): RaceCarAward => ({
    id: index + 1,
    rankLevel: index + 1,
    fuelNum: 300 * index,
    levelAwardId,
    icon,
    digital,
  }),
);

/**
 * Twenty places: the first three have drops of their own, then come groups of five, six and six.
 */
const places = [6579, 6141, 6580, ...times(5, () => 6460), ...times(6, () => 6463), ...times(6, () => 6468)].map(
  (dropId, index): RaceCarRankAward => ({ id: index + 1, racecarRank: index + 1, dropId }),
);

const [LITTLE, MUCH] = [6577, 6578];
/** The stall asks for more from day to day. */
const appetites = [[60, 80, 100], [70, 90, 100], ...times(2, () => [80, 100, 110]), ...times(3, () => [80, 100, 120])];

const { ERaceCarDefaultGame, ERaceCarWorldGame, ERaceCarZandor, ERaceCarFennix, ERaceCarStackCard } =
  ERaceCarMissionType;

/**
 * Seven days of five missions make 35 rows, numbered only after flattening so that ids run on
 * through the days. In a mission `param` and `dropId` go together step by step and need equal
 * lengths: the regular levels ask for 30, 40, up to 100, with one small drop and seven large.
 */
const missions = appetites
  .flatMap((appetite, day) =>
    [
      {
        type: ERaceCarDefaultGame,
        desc: '挑战常规关卡',
        param: times(8, (step) => 30 + 10 * step),
        dropId: [LITTLE, ...times(7, () => MUCH)],
      },
      { type: ERaceCarWorldGame, desc: '挑战大世界关卡', param: [60, 80, 100], dropId: times(3, () => MUCH) },
      { type: ERaceCarZandor, desc: 'Zandor通关', param: [1], dropId: [MUCH] },
      { type: ERaceCarFennix, desc: '挑战Fennix', param: appetite, dropId: times(3, () => LITTLE) },
      { type: ERaceCarStackCard, desc: '泳池救援通关', param: [1], dropId: [MUCH] },
    ].map((mission) => ({ activityId: 156, missionIndex: day + 1, ...mission })),
  )
  .map((mission, index): RaceCarMissionCfg => ({ id: index + 1, ...mission }));

export const files: Source['files'] = {
  'data/gd_racecar_award_data.json': awards,
  'data/gd_racecar_rank_data.json': places,
  'data/gd_racecar_mission_data.json': missions,
};
