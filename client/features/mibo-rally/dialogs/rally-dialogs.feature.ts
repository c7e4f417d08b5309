/*
 * Maps the resource path of each rally dialog here to a function that imports its prefab. The keys
 * come from `resConfig`, which is also what callers open dialogs with, so a path is written in one
 * place only. A new dialog needs its entry in `resConfig` as well as a line here.
 */
import type { FeatureFile } from '#live/feature-file';
import { resConfig } from '../rally-res';

/** What opens over a ground of the rally, and its two notices in the hall. */
export const rallyDialogs: FeatureFile = {
  prefabs: {
    // The import sits inside a function, so this table alone loads none of the dialogs; a module
    // is fetched when its function is called.
    [resConfig.trackInfoPop.path]: () => import('./track-info/dialog-mibo-rally-track-info.prefab'),
    [resConfig.myWorkersPop.path]: () => import('./workers/dialog-mibo-rally-my-workers.prefab'),
    [resConfig.giveUpPop.path]: () => import('./workers/dialog-mibo-rally-give-up.prefab'),
    [resConfig.powerPropUsePop.path]: () => import('./mushroom/dialog-mibo-rally-power-prop-use.prefab'),
    [resConfig.lordListPop.path]: () => import('./room/dialog-mibo-rally-lord-list.prefab'),
    [resConfig.msgPop.path]: () => import('./messages/dialog-mibo-rally-msg.prefab'),
    [resConfig.memberContributionRank.path]: () =>
      import('./rankings/dialog-mibo-rally-member-contribution-rank.prefab'),
    [resConfig.mushroomContributionRank.path]: () =>
      import('./rankings/dialog-mibo-rally-mushroom-contribution-rank.prefab'),
    [resConfig.award.path]: () => import('./award/dialog-mibo-rally-award.prefab'),
    [resConfig.refreshConfirmPop.path]: () => import('./notices/dialog-mibo-rally-refresh-tip.prefab'),
    [resConfig.itemNewPop.path]: () => import('./notices/dialog-mibo-rally-item-new.prefab'),
    [resConfig.preheatPop.path]: () => import('./notices/dialog-mibo-rally-preheat.prefab'),
    [resConfig.welcomePop.path]: () => import('./notices/dialog-mibo-rally-welcome.prefab'),
  },
};
