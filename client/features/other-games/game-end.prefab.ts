import { ResConfig } from '#core/res-config';
import { Align } from '#engine';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';

/** The button for the linked game, in the lower left corner of the fail and the win dialog. */
export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '联动游戏', picture: 'host-entrances/balloon' });
  mainBtn.onClick(() => openDialog(ResConfig.linkageGame));
  return node.add(Align, { to: 'screen', left: 24, bottom: 24 }).node;
}, 'host-entrances');
