import { type Prefabs, ResConfig } from '#core/res-config';
import { isLogin } from '#core/save/save';
import { ServerBackEvent } from '#net/doubt';
import { LoginEvent } from '#net/login';
import { PopManagerNew } from './dialog';
import { ItemDataManager } from './item/item-data-manager';
import { catchUp } from './reward/catch-up';

/** The dialogs that all features use. */
export const ui: { start(): void; prefabs: Prefabs } = {
  start() {
    // Callers go on when a flight has ended. If the dialog can't be shown, they go on at once.
    PopManagerNew.instance.whenUnshown(ResConfig.flyItemPop, ({ cb }) => cb?.());
    PopManagerNew.instance.whenUnshown(ResConfig.propFlyPop, ({ cb }) => cb?.());
    // The same for callers who go on after a gift.
    for (const gift of [ResConfig.itemNewPop, ResConfig.topicNewPop]) {
      PopManagerNew.instance.whenUnshown<{ callBack?: () => void }>(gift, ({ callBack }) => callBack?.());
    }
    // Questions have failed while the server or the player's session was gone.
    for (const event of [ServerBackEvent, LoginEvent]) {
      event.on(() => void (ItemDataManager.instance.hasCounts && isLogin() && catchUp()));
    }
  },
  prefabs: {
    'pop-dialog/dialog-planet-dressup/prefab/dialog-dressup-get-new': () =>
      import('./reward/dialog-get-new-item.prefab'),
    'prefab/confirm-tip-pop': () => import('./confirm/confirm-tip-pop.prefab'),
    'prefab/player-info-card': () => import('./player-info-card/player-info-card.prefab'),
    commonSecondaryPop2: () => import('./confirm/dialog-common-secondary.prefab'),
    commonSecondaryPop: () => import('./confirm/dialog-common-secondary.prefab'),
    confirmTipPop: () => import('./confirm/dialog-confirm-tip.prefab'),
    dialogRewardPreview: () => import('./reward/dialog-reward-preview.prefab'),
    flyItemPop: () => import('./fly/fly-item-pop.prefab'),
    'pop-dialog/dialog-fly-item/prefab/fly-block': () => import('./fly/fly-block.prefab'),
    gameLoading: () => import('./loading/game-loading.prefab'),
    itemDetailsPop: () => import('./item/item-details-pop.prefab'),
    itemNewPop: () => import('./reward/item-new-pop.prefab'),
    netErrPop: () => import('./connection/net-err-pop.prefab'),
    propFlyPop: () => import('./fly/dialog-prop-fly.prefab'),
    topicLimitPop: () => import('./reward/topic-limit-pop.prefab'),
  },
};
