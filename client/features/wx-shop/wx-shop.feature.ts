import { isPlatform, Platform } from '#core/environment/platform-utils';
import { WxSdk } from '#host/wechat/wx-sdk';
import type { FeatureFile } from '#live/feature-file';

const isActive = (): boolean => isPlatform(Platform.wx) && WxSdk.getPlaform() === 'android';

/** In WeChat for Android: gifts for taking one of the app's offers, or for a video. They come by mail. */
export const wxShop: FeatureFile = {
  prefabs: { dialogWxShop: () => import('./wx-shop-pop.prefab') },
  guests: [{ at: 'hall/top-right', order: 40, res: () => import('./wx-shop-btn.prefab'), when: isActive }],
};
