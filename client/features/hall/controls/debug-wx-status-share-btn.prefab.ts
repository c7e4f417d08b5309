// Nothing in the game uses this.

import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { DebugWxStatusShareBtn } from './debug-wx-status-share-btn';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '测试分享', picture: 'ui/icon-move-out', paint: 'white' });
  // `add` returns the component, so `.node` leads back to the sticker's node, which the prefab
  // must return.
  return node.add(DebugWxStatusShareBtn, { shareBtn: mainBtn }).node;
});
