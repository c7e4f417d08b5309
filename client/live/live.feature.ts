/*
 * Maps dialog names to functions that import their prefabs only when called.
 */
import type { FeatureFile } from './feature-file';

/** What all activities share. */
export const live: FeatureFile = {
  prefabs: {
    universalRulePop: () => import('./panel/dialog-universal-rule-pop.prefab'),
    activitySettle: () => import('./panel/dialog-activity-settle.prefab'),
  },
};
