import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { DebugWxStatusShareBtn } from './debug-wx-status-share-btn';

export default prefab(() => {
  const { node, mainBtn } = sticker({ name: '测试分享', picture: 'ui/icon-move-out', paint: 'white' });
  return node.add(DebugWxStatusShareBtn, { shareBtn: mainBtn }).node;
}, 'act');
