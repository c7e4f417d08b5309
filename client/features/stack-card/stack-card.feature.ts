/*
 * Registers the stack-card game, its dialogs and its hall button as one feature; each prefab is
 * imported only when its function is called.
 */
import type { FeatureFile } from '#live/feature-file';
import { StackCardPopCfg as pops } from './stack-card.api';

export const stackCard: FeatureFile = {
  prefabs: {
    stackCard: () => import('./stack-card.prefab'),
    // The dialogs take their keys from StackCardPopCfg, so the path that opens a dialog and the
    // path that finds its prefab cannot drift apart.
    [pops.stackCardWin.path]: () => import('./pops/stack-card-win-pop.prefab'),
    [pops.stackCardFail.path]: () => import('./pops/stack-card-fail-pop.prefab'),
    [pops.stackCardRevive.path]: () => import('./pops/stack-card-revive-pop.prefab'),
    [pops.stackCardOver.path]: () => import('./pops/stack-card-over-pop.prefab'),
    [pops.stackCardPropPop.path]: () => import('./pops/stack-card-prop-pop.prefab'),
    [pops.stackCardFreePop.path]: () => import('./pops/stack-card-free-pop.prefab'),
  },
  guests: [{ at: 'hall/top-right', order: 42, res: () => import('./main-btn.prefab') }],
};
