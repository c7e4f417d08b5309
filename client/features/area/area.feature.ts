import type { FeatureFile } from '#live/feature-file';

/** The areas for which players play: how they stand today, and the choice of one's own. */
export const area: FeatureFile = {
  prefabs: {
    chooseAddressConfirmPop: () => import('./picker/dialog-choose-address-confirm.prefab'),
    chooseAddressPop: () => import('./picker/dialog-choose-address.prefab'),
    miboRankPop: () => import('./rank/dialog-mibo-rank.prefab'),
  },
  guests: [{ at: 'hall/main', order: 40, res: () => import('./rank/rank-btn.prefab') }],
};
