import type { FeatureFile } from '#live/feature-file';
import { GachaKeeper } from '#ui/reward/keepers';
import { StarFleetDataManager } from './data-manager';
import { StarFleet } from './star-fleet.api';

/** The guilds' weekly league, with its tasks and its capsule machine. */
export const starFleet: FeatureFile = {
  start() {
    const manager = StarFleetDataManager.instance;
    manager.init();
    StarFleet.manager = manager;
    GachaKeeper.manager = manager;
  },
  prefabs: {},
};
