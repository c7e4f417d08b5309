import type { FeatureFile } from '#live/feature-file';

/** The areas for which players play: today's ranking, and the choice of a home. */
export const area: FeatureFile = {
  prefabs: {
    chooseAddressConfirmPop: () => import('./picker/dialog-choose-address-confirm.prefab'),
    chooseAddressPop: () => import('./picker/dialog-choose-address.prefab'),
    miboRankPop: () => import('./rank/dialog-mibo-rank.prefab'),
  },
  guests: [{ at: 'hall/main', order: 40, res: () => import('./rank/rank-btn.prefab') }],
};
