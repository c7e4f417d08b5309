import { ResConfig } from '#core/res-config';
import type { FeatureFile } from '#live/feature-file';
import { PopManagerNew } from '#ui/dialog';
import { Shop } from './shop.api';
import { ShopDataManager } from './shop-data-manager';

/** The store with its three currencies, and the cards that end videos. */
export const shop: FeatureFile = {
  start() {
    Shop.manager = ShopDataManager.instance;
    PopManagerNew.instance.whenUnshown(ResConfig.collectCoinPop, ({ finishCb }) => finishCb?.());
  },
  prefabs: {
    collectCoinPop: () => import('./collect/dialog-planet-coin-collected.prefab'),
  },
};
