import { ResConfig } from '#core/res-config';
import type { FeatureFile } from '#live/feature-file';
import { PopManagerNew } from '#ui/dialog';
import { Pay } from './pay.api';
import { PayDataMgr } from './pay-data-mgr';

/** Purchases with real money, in every app that has them, and paying in place of a video. */
export const pay: FeatureFile = {
  start() {
    Pay.manager = PayDataMgr.instance;
    // If the code couldn't be shown, its order must not wait any longer.
    PopManagerNew.instance.whenUnshown(ResConfig.dialogQrCodePay, ({ resolve }) => resolve?.(false));
  },
  prefabs: {
    dialogQrCodePay: () => import('./dialogs/dialog-qr-code-pay.prefab'),
    adsPop: () => import('./bundles/ads-pop.prefab'),
    gmPop: () => import('./dialogs/dialog-shop-gm.prefab'),
  },
  guests: [
    { at: 'pay/ad-free-module', order: 0, res: () => import('./ad-free/ad-free-module.prefab') },
    { at: 'pay/ad-free-common', order: 0, res: () => import('./ad-free/ad-free-common.prefab') },
  ],
};
