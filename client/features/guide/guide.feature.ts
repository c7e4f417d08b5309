import type { FeatureFile } from '#live/feature-file';

/** Hints over the screens of other features. The feature that opens a hint remembers that it was shown. */
export const guide: FeatureFile = {
  prefabs: {
    btnPop: () => import('./btn-guide-pop.prefab'),
    worldGuidePop: () => import('./world-guide-pop.prefab'),
  },
};
