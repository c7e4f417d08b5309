/*
 * Connects the packages to the rest of the game: start provides the manager behind Packages, acts
 * adds the two entrances, and prefabs maps names and paths to views. Each import sits in a
 * function, so a view's module is loaded only when its prefab is asked for.
 */
import type { FeatureFile } from '#live/feature-file';
import { PASS_ENTRANCE, PassPackageAct, WEEK_ENTRANCE, WeeklyCardPackageAct } from './package-acts';
import { Packages } from './packages.api';
import { PaidGiftPackageDataManager } from './paid-gift-package-data-manager';

/** Offers that last a day, the chests in them, and the gifts that follow a purchase. */
export const packages: FeatureFile = {
  start() {
    Packages.manager = PaidGiftPackageDataManager.instance;
  },
  acts: [PassPackageAct, WeeklyCardPackageAct],
  prefabs: {
    // The acts use the same constants in their entranceConfigs, so an entrance and its prefab
    // can't get different paths.
    [PASS_ENTRANCE]: () => import('./offer/pass-package-btn.prefab'),
    [WEEK_ENTRANCE]: () => import('./offer/weekly-card-btn.prefab'),
    passPackage: () => import('./offer/dialog-pass-package.prefab'),
    limitedTimePackage: () => import('./offer/dialog-limited-time-package.prefab'),
    randomGiftNotice: () => import('./gifts/dialog-random-gift-notice.prefab'),
    optionalGift: () => import('./gifts/dialog-optional-gift.prefab'),
    packageReceive: () => import('./gifts/dialog-package-receive.prefab'),
    'item/receive-prefab/260001': () => import('./gifts/optional-chest.prefab'),
    // No act has this entrance today.
    'shop/prefab/limited-time-package-btn': () => import('./offer/limited-time-package-btn.prefab'),
  },
};
