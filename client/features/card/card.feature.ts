/*
 * Registers the card feature with the game: its manager, prefabs, act, guest views and rules page.
 * start puts one CardDataMgr behind both CardCollection and CardKeeper, so callers of either work
 * on the same state. The prefabs stand behind dynamic imports, so that a module is fetched when
 * its function is called and not together with this one.
 */
import type { FeatureFile } from '#live/feature-file';
import { EActivityType } from '#messages/activity';
import { CardKeeper } from '#ui/reward/keepers';
import { CardCollection } from './card.api';
import { CardCollectAct } from './entrance/card-collect-act';
import { CardDataMgr } from './manager/card-data-mgr';
import { popConfig } from './pop-config';

/**
 * Used twice below, as the key of a prefab and as the path of the rules page. Both must stay the
 * same for the page to be found.
 */
const RULES = 'card/prefab/dialog-card-rule-content';

/** Cards that games drop, to be collected for costumes, given to friends and asked for. */
export const card: FeatureFile = {
  start() {
    CardCollection.manager = CardDataMgr.instance;
    CardKeeper.manager = CardDataMgr.instance;
  },
  prefabs: {
    // This key is the dialog name that card.api.ts declares in Dialogs. The dialogs of popConfig
    // are keyed by their own paths, so a path changed there needs no change here.
    getCard: () => import('./opening/dialog-card-get-2.prefab'),
    [popConfig.gain.path]: () => import('./asking/dialog-card-gain.prefab'),
    [popConfig.gainShare.path]: () => import('./asking/dialog-card-gain-share.prefab'),
    [popConfig.starBox.path]: () => import('./star-box/dialog-card-star-box.prefab'),
    [popConfig.seasonMainPop.path]: () => import('./panel/dialog-card-season-activity.prefab'),
    [popConfig.mainPop.path]: () => import('./panel/dialog-card-activity.prefab'),
    [popConfig.seasonOver.path]: () => import('./panel/dialog-card-season-over.prefab'),
    [RULES]: () => import('./panel/dialog-card-rule-content.prefab'),
    [popConfig.packageDetail.path]: () => import('./album/dialog-card-package-detail.prefab'),
    'pop-dialog/dialog-fly-item/prefab/fly-card': () => import('./album/fly-card.prefab'),
    [popConfig.detail.path]: () => import('./gifts/dialog-card-detail.prefab'),
    [popConfig.gift.path]: () => import('./gifts/dialog-card-gift-box.prefab'),
    'card/prefab/main-btn-card': () => import('./entrance/main-btn-card.prefab'),
    'card/prefab/main-btn-card-s': () => import('./entrance/main-btn-card-s.prefab'),
  },
  acts: [CardCollectAct],
  guests: [
    { at: 'world/trend-card', order: 0, res: () => import('./face/won-card.prefab') },
    { at: 'collect/card', order: 0, res: () => import('./album/card-collect.prefab') },
  ],
  rules: [{ order: 4, title: '卡牌收集', actType: EActivityType.CardActivity, path: RULES }],
};
