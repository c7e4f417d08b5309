import { ResConfig } from '#core/res-config';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '商店', picture: 'planet-dressup/shop', paint: 'mint' });
  mainBtn.onClick(() => openDialog(ResConfig.planetShopPop), 1000);
  return node.set({ name: 'shop_btn' });
}, 'planet-dressup');
