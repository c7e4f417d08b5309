/*
 * Hooks the returning feature into the program. `start` publishes the shared data manager under
 * the feature's API, the act drives the welcome and the hall button, and the prefabs are imported
 * only when their loaders are called.
 */
import type { FeatureFile } from '#live/feature-file';
import { BEGIN_BUTTON, popCfg, ReturnDataManager } from './return-data-manager';
import { ReturnPlayerAct } from './return-player-act';
import { Returning } from './returning.api';

/** The welcome for players who were away, and their lottery of easy levels. */
export const returning: FeatureFile = {
  start() {
    Returning.manager = ReturnDataManager.instance;
  },
  acts: [ReturnPlayerAct],
  prefabs: {
    // Keyed by the constant that the act's entrance uses too.
    [BEGIN_BUTTON]: () => import('./return-player-begin-btn.prefab'),
    [popCfg.levelSelect.path]: () => import('./lottery/dialog-return-level-select.prefab'),
    [popCfg.welcome.path]: () => import('./welcome/dialog-return-welcome.prefab'),
    dialogReflux: () => import('./reflux/dialog-reflux.prefab'),
    dialogRegression: () => import('./reflux/dialog-reflux-anniversary.prefab'),
  },
};
