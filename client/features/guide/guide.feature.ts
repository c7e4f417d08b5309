import type { FeatureFile } from '#live/feature-file';

/** Hints that lie over other features' screens. Whoever opens one remembers that it was shown. */
export const guide: FeatureFile = {
  prefabs: {
    btnPop: () => import('./btn-guide-pop.prefab'),
    worldGuidePop: () => import('./world-guide-pop.prefab'),
  },
};
