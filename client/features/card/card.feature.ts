import type { FeatureFile } from '#live/feature-file';
import { CardKeeper } from '#ui/reward/keepers';
import { CardCollection } from './card.api';
import { CardDataMgr } from './manager/card-data-mgr';

/** Cards that games drop, to be collected for costumes, given to friends and asked for. */
export const card: FeatureFile = {
  start() {
    CardCollection.manager = CardDataMgr.instance;
    CardKeeper.manager = CardDataMgr.instance;
  },
  prefabs: {},
};
