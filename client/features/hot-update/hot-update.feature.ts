import type { FeatureFile } from '#live/feature-file';

/** The screen on which our own app brings its files up to date. Only `app.ts` plugs it in. */
export const hotUpdate: FeatureFile = {
  prefabs: { 'scene/hotupdate': () => import('./hotupdate.prefab') },
};
