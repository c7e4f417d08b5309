/*
 * Builds two tables, one of the activities in which a linked game takes part and one of the
 * missions in those games. They meet in `gameId`, which a run states outright and a mission
 * carries at the front of its number. Within a mission, `active`, `params` and `dropId` run side
 * by side, one place for each step.
 */
import { type LinkageMissionCfg, type LinkedGame, ladderDrops } from '#schema/linkage';
import type { Source } from '../source';

const runs: [activity: number, game: number, name: string][] = [
  [85, 2, 'Orrim'],
  [86, 2, 'Orrim'],
  [131, 3, 'Quadrel'],
  [159, 4, 'Sorvik'],
  [160, 4, 'Sorvik'],
];

/**
 * Ten steps with the same target, where `scores` and `stars` climb.
 */
const daily = (target: number) => Array<number>(10).fill(target);
const scores = [3000, 5000, 8000, 10000, 12000, 14000, 16000, 18000, 20000, 25000];
/**
 * The length counts as well: `dropOf` takes it as the number of the last step.
 */
const stars = [15, 30, 45, 60, 80, 100, 120, 140, 170, 200, 235, 270, 305, 340, 375, 410, 445, 480, 520, 560];

/** A mission's number begins with that of its game, and ends with its order. */
const missions: [missionId: number, missionType: number, desc: string, params: number[]][] = [
  [22001, 2, '登录Orrim游戏后领取', daily(1)],
  [22002, 2, '每日首次通关Orrim后领取', daily(1)],
  [22003, 2, 'Orrim通关{param}次后领取', daily(2)],
  [32001, 2, '登录Quadrel游戏后领取', daily(1)],
  [32002, 2, '每日首次通关Quadrel后领取', daily(1)],
  [32003, 1, 'Quadrel经典模式{param}分后领取', scores],
  [41001, 1, 'Sorvik到达{param}星后领取', stars],
];

/**
 * Steps count from 1.
 */
function dropOf(step: number): number {
  // Has to come before the check for fives, as 20 is also a multiple of 5. Lists of ten never get
  // here: their step 10 pays `fifth`.
  if (step === stars.length) return ladderDrops.last;
  return step % 5 ? ladderDrops.plain : ladderDrops.fifth;
}

/**
 * Mission 32003 gets game 3 and order 3. The order is a single digit, so a tenth mission of a game
 * would get 0.
 */
export const files: Source['files'] = {
  'data/gd_skip_game_data.json': runs.map(
    ([activityTemplateId, gameId, desc], index): LinkedGame => ({ id: index + 1, activityTemplateId, gameId, desc }),
  ),
  'data/gd_skip_award_data.json': missions.map(
    ([missionId, missionType, desc, params], index): LinkageMissionCfg => ({
      id: index + 1,
      missionId,
      gameId: Math.floor(missionId / 10000),
      missionType,
      desc,
      order: missionId % 10,
      active: params.map(() => 1),
      params,
      dropId: params.map((_, step) => dropOf(step + 1)),
    }),
  ),
};
