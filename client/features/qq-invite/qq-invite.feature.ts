import type { FeatureFile } from '#live/feature-file';
import { QQ_ENTRANCE, QqShareAct } from './qq-share-act';

/** Inside QQ, the road trip on which invited friends win the player blocks. */
export const qqInvite: FeatureFile = {
  acts: [QqShareAct],
  prefabs: {
    shareAwardPop: () => import('./share-award-pop.prefab'),
    [QQ_ENTRANCE]: () => import('./qq-share-award-btn.prefab'),
  },
};
