/*
 * Registers the furniture's dialogs by the key under which they are opened, and the views that
 * join other places of the guild. Each module sits behind a function with a dynamic import, so
 * registering doesn't load it. The keys from `PlanetDressUpPopConfig` must stay the paths that
 * `openDialog` is given, while the two shop dialogs go by plain names.
 */
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { FeatureFile } from '#live/feature-file';
import { PlanetDressUpPopConfig as pops } from './planet-furniture.api';

/** The furniture of the guild's lobby. All members raise coins for it. The chief and administrators place it. */
export const planetFurniture: FeatureFile = {
  prefabs: {
    [pops.planetDressUpPop.path]: () => import('./editor/dialog-planet-dressup.prefab'),
    [pops.cancelDressUpConfirm.path]: () => import('./editor/dialog-cancel-dress-confirm.prefab'),
    [pops.furnitureDescPop.path]: () => import('./editor/dialog-furniture-desc-pop.prefab'),
    [pops.donationWelcome.path]: () => import('./statue/dialog-planet-donation-welcome.prefab'),
    [pops.planetFundraisingPop.path]: () => import('./donation/dialog-planet-furniture-fundraising.prefab'),
    [pops.rulePop.path]: () => import('./donation/dialog-dressup-rule.prefab'),
    [pops.rankPop.path]: () => import('./rank/dialog-planet-donate-rank.prefab'),
    planetShopPop: () => import('./shop/dialog-planet-shop.prefab'),
    planetShopBuySurePop: () => import('./shop/dialog-planet-shop-buy-sure.prefab'),
  },
  guests: [
    { at: 'planet/room', order: 10, res: () => import('./lobby/lobby-dressup.prefab') },
    { at: 'planet/contribution', order: 10, res: () => import('./rank/contribution-page.prefab') },
    {
      at: 'planet/right',
      order: 20,
      res: () => import('./shop/shop-btn.prefab'),
      // Without server info for this activity the condition is false.
      when: () => Boolean(GameModelDataManager.instance.getActivityServerInfo('planet_mission_open')),
    },
  ],
};
