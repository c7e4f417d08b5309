import type { FeatureFile } from '#live/feature-file';

/** The guild's block-moving game. The guild's scene loads it, and none of it runs before. */
export const zandor: FeatureFile = {
  prefabs: {
    zandor: () => import('./zandor.prefab'),
    zandorWinPop: () => import('./dialogs/dialog-zandor-win.prefab'),
    zandorFailPop: () => import('./dialogs/dialog-zandor-fail.prefab'),
    zandorRevivePop: () => import('./dialogs/dialog-zandor-revive.prefab'),
    zandorPropPop: () => import('./dialogs/dialog-zandor-prop.prefab'),
    zandorEndPop: () => import('./dialogs/dialog-zandor-end.prefab'),
    zandorCpsPop: () => import('./promotion/dialog-zandor-cps.prefab'),
  },
};
