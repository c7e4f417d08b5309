import type { FeatureFile } from '#live/feature-file';

/** The guild's block-moving game. Its scene loads it, and nothing of it runs before that. */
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
