import type { FeatureFile } from '#live/feature-file';
import { QQ_ENTRANCE, QqShareAct } from './qq-share-act';

/** A road trip for players inside QQ. Each friend whom they invite brings them a block. */
export const qqInvite: FeatureFile = {
  acts: [QqShareAct],
  prefabs: {
    shareAwardPop: () => import('./share-award-pop.prefab'),
    [QQ_ENTRANCE]: () => import('./qq-share-award-btn.prefab'),
  },
};
