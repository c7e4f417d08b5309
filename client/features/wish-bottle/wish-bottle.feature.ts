import type { FeatureFile } from '#live/feature-file';
import { popConfig } from './pop-config';

/** Wishes that drift from player to player. No other feature calls this one, so its manager loads with the button. */
export const wishBottle: FeatureFile = {
  prefabs: {
    [popConfig.activity.path]: () => import('./sea/dialog-wishing-bottle-activity.prefab'),
    [popConfig.rule.path]: () => import('./sea/dialog-wishing-bottle-rule.prefab'),
    [popConfig.bottleList.path]: () => import('./list/dialog-wishing-bottle-list.prefab'),
    [popConfig.delete.path]: () => import('./list/dialog-wishing-bottle-delete.prefab'),
    [popConfig.bottlePaper.path]: () => import('./paper/dialog-wishing-bottle-paper.prefab'),
  },
  guests: [{ at: 'hall/top-left', order: 30, res: () => import('./main-btn.prefab') }],
};
