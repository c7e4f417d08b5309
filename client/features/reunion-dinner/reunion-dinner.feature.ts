import type { FeatureFile } from '#live/feature-file';

/** Scratch cards before the new year. No other feature calls this one, so even its manager loads with its dialogs. */
export const reunionDinner: FeatureFile = {
  prefabs: {
    preNewYearmain: () => import('./table/pre-new-year-main.prefab'),
    preNewYearScratch: () => import('./table/pre-new-year-scratch.prefab'),
    preNewYearRule: () => import('./table/pre-new-year-rule.prefab'),
    preNewYearGiftBox: () => import('./prizes/pre-new-year-my-prize.prefab'),
    preNewYearPrizeDetail: () => import('./prizes/pre-new-year-prize-detail.prefab'),
    preNewYearInfo: () => import('./prizes/pre-new-year-info.prefab'),
  },
  guests: [{ at: 'hall/top-left', order: 21, res: () => import('./launch-btn.prefab') }],
};
