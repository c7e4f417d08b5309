import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { WxShopBtn } from './wx-shop-btn';

export default stickerPrefab(() => {
  const { node, mainBtn, remainTimeLabel } = sticker({
    name: '绿钻活动',
    picture: 'wx-shop-entrance/gem',
    paint: 'sun',
  });
  return node.add(WxShopBtn, { mainBtn, remainTimeLabel }).node;
}, 'wx-shop-entrance');
