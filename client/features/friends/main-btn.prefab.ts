/*
 * Builds the mint friends sticker with its red dot, and hands its button to FriendBtn.
 */
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { FriendBtn } from './friend-btn';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({
    name: '咪波友',
    picture: 'social/friends',
    paint: 'mint',
    dot: 'game,menu,friend',
  });
  return node.add(FriendBtn, { btn: mainBtn }).node;
}, 'social-entrances');
