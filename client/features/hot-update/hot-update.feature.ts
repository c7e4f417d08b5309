import type { FeatureFile } from '#live/feature-file';

/** The screen on which our own app updates its files. Only `app.ts` adds this feature. */
export const hotUpdate: FeatureFile = {
  prefabs: { 'scene/hotupdate': () => import('./hotupdate.prefab') },
};
