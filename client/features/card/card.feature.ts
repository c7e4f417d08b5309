import type { FeatureFile } from '#live/feature-file';
import { CardKeeper } from '#ui/reward/keepers';
import { CardCollection } from './card.api';
import { CardDataMgr } from './manager/card-data-mgr';
import { popConfig } from './pop-config';

/** Cards that games drop, to be collected for costumes, given to friends and asked for. */
export const card: FeatureFile = {
  start() {
    CardCollection.manager = CardDataMgr.instance;
    CardKeeper.manager = CardDataMgr.instance;
  },
  prefabs: {
    getCard: () => import('./opening/dialog-card-get-2.prefab'),
    [popConfig.gain.path]: () => import('./asking/dialog-card-gain.prefab'),
    [popConfig.gainShare.path]: () => import('./asking/dialog-card-gain-share.prefab'),
    [popConfig.starBox.path]: () => import('./star-box/dialog-card-star-box.prefab'),
  },
};
