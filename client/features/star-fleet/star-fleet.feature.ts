import type { FeatureFile } from '#live/feature-file';
import { GachaKeeper } from '#ui/reward/keepers';
import { StarFleetDataManager } from './data-manager';
import { StarFleetRankChangePop, StarFleetRankLadderPop, StarFleetRankRaceUI, StarFleetRewardPop } from './dialogs';
import { StarFleet } from './star-fleet.api';

/** The guilds' weekly league, with its tasks and its capsule machine. */
export const starFleet: FeatureFile = {
  start() {
    const manager = StarFleetDataManager.instance;
    manager.init();
    StarFleet.manager = manager;
    GachaKeeper.manager = manager;
  },
  prefabs: {
    [StarFleetRankRaceUI.path]: () => import('./race/dialog-star-fleet-rank-race.prefab'),
    [StarFleetRewardPop.path]: () => import('./rewards/dialog-star-fleet-rank-award.prefab'),
    [StarFleetRankLadderPop.path]: () => import('./ladder/dialog-star-fleet-rank-ladder.prefab'),
    [StarFleetRankChangePop.path]: () => import('./ladder/dialog-star-fleet-rank-change-pop.prefab'),
  },
};
