/*
 * Builds the sticker that leads to the shop: a tap on its main button opens the shop's dialog.
 */
import { ResConfig } from '#core/res-config';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '商店', picture: 'planet-dressup/shop', paint: 'mint' });
  mainBtn.onClick(() => openDialog(ResConfig.planetShopPop), SECOND);
  return node.set({ name: 'shop_btn' });
}, 'planet-dressup');
