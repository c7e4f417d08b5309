/*
 * Plugs the guild race into the app. At start it readies one shared data manager and hands it to
 * the two keepers through which other features reach it. The rest is a table: an act, a rules
 * page, and a loader for each prefab path. The loaders are dynamic imports, so listing a prefab
 * here doesn't load its module; calling its function does.
 */
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import { GachaKeeper } from '#ui/reward/keepers';
import { StarFleetDataManager } from './data-manager';
import {
  dialogStarFleetSurrender,
  dialogStarFleetTask,
  gachaPop,
  HALL_ENTRANCE,
  LOBBY_ENTRANCE,
  StarFleetFullTipPop,
  StarFleetRankChangePop,
  StarFleetRankLadderPop,
  StarFleetRankPrePop,
  StarFleetRankRaceUI,
  StarFleetRankWelcomePop,
  StarFleetRewardPop,
} from './dialogs';
import { StarFleet } from './star-fleet.api';
import { StarFleetRankRaceAct } from './star-fleet-rank-race-act';

/**
 * Used twice below, as the path of the rules entry and as the key of its loader. The two must be
 * the same, or the rules page would have no prefab.
 */
const RULES = 'star-fleet/rank/prefab/dialog-star-fleet-rule-content';

/** The guilds' weekly league, with its tasks and its capsule machine. */
export const starFleet: FeatureFile = {
  start() {
    const manager = StarFleetDataManager.instance;
    // Runs before the manager is handed out, so whoever gets it through a keeper finds it with
    // `init` already called.
    manager.init();
    StarFleet.manager = manager;
    // This is the same object as above, so both keepers share one state.
    GachaKeeper.manager = manager;
  },
  acts: [StarFleetRankRaceAct],
  rules: [{ order: 5, title: '飞船赛', actType: EActivityType.SpaceshipActivity, path: RULES }],
  prefabs: {
    [HALL_ENTRANCE]: () => import('./entry/star-fleet-rank-race-btn.prefab'),
    [LOBBY_ENTRANCE]: () => import('./entry/star-fleet-rank-race-btn-2.prefab'),
    [RULES]: () => import('./entry/rules.prefab'),
    // The key is read from the dialog's own definition, so a changed path takes its loader along.
    [StarFleetRankPrePop.path]: () => import('./entry/dialog-star-fleet-rank-race-pre.prefab'),
    [StarFleetRankWelcomePop.path]: () => import('./entry/dialog-star-fleet-rank-race-welcome.prefab'),
    [StarFleetFullTipPop.path]: () => import('./entry/dialog-star-fleet-full-tip.prefab'),
    [dialogStarFleetTask.path]: () => import('./tasks/dialog-star-fleet-task.prefab'),
    [dialogStarFleetSurrender.path]: () => import('./tasks/dialog-star-fleet-surrender.prefab'),
    [gachaPop.btn.path]: () => import('./gacha/gacha-main-btn.prefab'),
    [gachaPop.main.path]: () => import('./gacha/dialog-gacha-main.prefab'),
    [gachaPop.rule.path]: () => import('./gacha/dialog-gacha-rule.prefab'),
    [gachaPop.light.path]: () => import('./gacha/dialog-gacha-open-light.prefab'),
    [StarFleetRankRaceUI.path]: () => import('./race/dialog-star-fleet-rank-race.prefab'),
    [StarFleetRewardPop.path]: () => import('./rewards/dialog-star-fleet-rank-award.prefab'),
    [StarFleetRankLadderPop.path]: () => import('./ladder/dialog-star-fleet-rank-ladder.prefab'),
    [StarFleetRankChangePop.path]: () => import('./ladder/dialog-star-fleet-rank-change-pop.prefab'),
  },
};
