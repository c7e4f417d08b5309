/*
 * Maps the names of prefabs to imports that run only when they are called, so a dialog costs
 * nothing until it is opened. The keys must match what callers ask for, such as
 * 'prefab/main-mibo-house' in PenEntry.
 */
import type { FeatureFile } from '#live/feature-file';

/** Where players are between games. */
export const hall: FeatureFile = {
  prefabs: {
    'mibo/ali-farm/feiliao': () => import('./field/fertiliser.prefab'),
    'prefab/main-mibo-house': () => import('./pen/main-mibo-house.prefab'),
    boardPop: () => import('./board/board-pop.prefab'),
    communityPop: () => import('./community/community-pop.prefab'),
    exchangePop: () => import('./exchange/dialog-exchange.prefab'),
    mainMenuPop: () => import('./menu/dialog-main-menu-pop.prefab'),
    mainLayer: () => import('./hall.prefab'),
    mapUpdate: () => import('./map-update/dialog-map-update.prefab'),
    noticePop: () => import('./notice/notice-pop.prefab'),
    setupBigMiboPop: () => import('./setup/setup-big-mibo-pop.prefab'),
    setupPop: () => import('./setup/setup-pop.prefab'),
  },
};
