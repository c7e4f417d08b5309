import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { WxShopBtn } from './wx-shop-btn';

export default prefab(
  () => {
    const { node, mainBtn, remainTimeLabel } = sticker({
      name: '绿钻活动',
      picture: 'wx-shop-entrance/gem',
      paint: 'sun',
    });
    return node.add(WxShopBtn, { mainBtn, remainTimeLabel }).node;
  },
  'act',
  'wx-shop-entrance',
);
