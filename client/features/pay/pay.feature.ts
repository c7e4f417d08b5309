import type { FeatureFile } from '#live/feature-file';
import { Pay } from './pay.api';
import { PayDataMgr } from './pay-data-mgr';

/** Purchases with real money, in every app that has them. */
export const pay: FeatureFile = {
  start() {
    Pay.manager = PayDataMgr.instance;
  },
};
