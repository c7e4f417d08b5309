import { ResConfig } from '#core/res-config';
import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';

export default prefab(
  () => {
    const { node, mainBtn } = sticker({ name: '商店', picture: 'planet-dressup/shop', paint: 'mint' });
    mainBtn.onClick(() => openDialog(ResConfig.planetShopPop), 1000);
    return Object.assign(node, { name: 'shop_btn' });
  },
  'act',
  'planet-dressup',
);
