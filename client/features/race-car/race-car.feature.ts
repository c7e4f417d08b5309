/*
 * Registers the race: the manager behind `RaceCar`, the act for the hall, the page of rules and
 * the loaders of the prefabs. Each path maps to a dynamic import, so a prefab's module loads only
 * when it is asked for. Apart from the rules, the keys come from the same constants that open the
 * views, so a path can't differ between the two.
 */
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import { RaceCar } from './race-car.api';
import { RaceCarDataMgr } from './race-car-data-mgr';
import { RaceCarMainAct } from './race-car-main-act';
import { ENTRANCE, popRes, raceView } from './race-car-res';

const RULES = 'race-car/prefab/race-car-rule';

/** The race of twenty karts, which run on fuel from all games. */
export const raceCar: FeatureFile = {
  start() {
    RaceCar.manager = RaceCarDataMgr.instance;
  },
  acts: [RaceCarMainAct],
  rules: [{ order: 3, title: '拉力赛', actType: EActivityType.RaceCarActivity, path: RULES }],
  prefabs: {
    [ENTRANCE]: () => import('./entrance.prefab'),
    [RULES]: () => import('./dialogs/rules.prefab'),
    [raceView.mainRes.path]: () => import('./road/race-car-main.prefab'),
    [popRes.welcomePop.path]: () => import('./dialogs/race-car-welcome-pop.prefab'),
    [popRes.taskPop.path]: () => import('./dialogs/race-car-task-pop.prefab'),
    [popRes.getGasPop.path]: () => import('./dialogs/race-car-get-gas-pop.prefab'),
    [popRes.rankPop.path]: () => import('./ranking/race-car-rank-pop.prefab'),
    [popRes.settlePop.path]: () => import('./ranking/race-car-settle-pop.prefab'),
  },
};
