/*
 * Ties the store to the rest of the game. On start, the single data manager becomes the manager
 * behind the Shop API, through which other features reach it. The prefabs are dynamic imports, so
 * a dialog's module is loaded when its function is first called and not at startup.
 */
import { ResConfig } from '#core/res-config';
import type { FeatureFile } from '#live/feature-file';
import { PopManagerNew } from '#ui/dialog';
import { ENTRANCE, MonthlyCardAct } from './monthly-card-act';
import { Shop } from './shop.api';
import { ShopDataManager } from './shop-data-manager';

/** The store with its three currencies, and the cards that remove the ads. */
export const shop: FeatureFile = {
  start() {
    Shop.manager = ShopDataManager.instance;
    // The store writes the new count to its counter in finishCb. If the flight of the coins isn't
    // shown, finishCb has to run all the same, or the counter would keep the old number.
    PopManagerNew.instance.whenUnshown(ResConfig.collectCoinPop, ({ finishCb }) => finishCb?.());
  },
  acts: [MonthlyCardAct],
  prefabs: {
    [ENTRANCE]: () => import('./monthly-card-btn.prefab'),
    dialogPlanetCoinShop: () => import('./store/dialog-planet-coin-shop.prefab'),
    dialogPlanetCoinShopRule: () => import('./store/dialog-planet-coin-shop-rule.prefab'),
    collectCoinPop: () => import('./collect/dialog-planet-coin-collected.prefab'),
    weeklyCardPackage: () => import('./cards/dialog-weekly-card-package.prefab'),
    weeklyCardPackageRule: () => import('./cards/weekly-card-package-rule.prefab'),
    // Nothing leads to these today.
    'shop/prefab/vip-shop': () => import('./cards/vip-shop.prefab'),
    'shop/prefab/vip-btn': () => import('./cards/vip-btn.prefab'),
    dialogMonthlyCard: () => import('./cards/dialog-monthly-card.prefab'),
    dialogMonthlyCardRule: () => import('./cards/dialog-monthly-card-rule.prefab'),
  },
};
