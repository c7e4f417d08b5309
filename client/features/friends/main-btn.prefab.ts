import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { FriendBtn } from './friend-btn';

export default prefab(
  () => {
    const { node, mainBtn } = sticker({
      name: '咪波友',
      picture: 'social/friends',
      paint: 'mint',
      dot: 'game,menu,friend',
    });
    return node.add(FriendBtn, { btn: mainBtn }).node;
  },
  'act',
  'social-entrances',
);
