/*
 * Registers the game with the client: a listener that may offer the free hour when activities
 * change, the prefabs, and a button in the hall.
 */
import { ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import type { FeatureFile } from '#live/feature-file';
import { checkShowFreePop } from './free-hour';

/** The make-ten game: an eating contest at a stall of the night market. */
export const fennix: FeatureFile = {
  start() {
    ActivityInfoUpdateEvent.on(checkShowFreePop);
  },
  prefabs: {
    // Each prefab sits behind an import function, so its code is loaded only when that function is
    // called.
    fennix: () => import('./fennix.prefab'),
    fennixEndPop: () => import('./dialogs/fennix-end-pop.prefab'),
    fennixFreePop: () => import('./dialogs/fennix-free-pop.prefab'),
    fennixHelpPop: () => import('./dialogs/fennix-help-pop.prefab'),
    fennixRulePop: () => import('./dialogs/fennix-rule-pop.prefab'),
    fennixRankPop: () => import('./rank/fennix-rank-pop.prefab'),
  },
  guests: [{ at: 'hall/top-right', order: 41, res: () => import('./main-fennix-btn.prefab') }],
};
