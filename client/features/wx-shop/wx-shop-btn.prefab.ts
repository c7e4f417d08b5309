/*
 * Makes the hall's entrance button, run by `WxShopBtn`, from a shared activity design.
 */
import { activityBtnPrefab } from '#live/entrance/sticker';
import { WxShopBtn } from './wx-shop-btn';

const look = { name: '绿钻活动', picture: 'wx-shop-entrance/gem', paint: 'sun' } as const;
export default activityBtnPrefab(WxShopBtn, look, 'wx-shop-entrance');
