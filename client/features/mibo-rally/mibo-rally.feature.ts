import type { FeatureFile } from '#live/feature-file';
import { rallyView, resConfig } from './rally-res';

/** The tug of war among four guilds. */
export const miboRally: FeatureFile = {
  prefabs: {
    [rallyView.mainRes.path]: () => import('./ground/screen/mibo-rally-main-new.prefab'),
    [resConfig.rulePop.path]: () => import('./ground/rules.prefab'),
  },
};
