import type { FeatureFile } from '#live/feature-file';

/** Who the player is. */
export const personalInfo: FeatureFile = {
  prefabs: {
    dialogPrivacy: () => import('./dialog-privacy.prefab'),
  },
};
