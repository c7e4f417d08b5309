/*
 * Builds the friends entry of the menu with its red dot, and hands its button to FriendBtn.
 */
import { prefab } from '#engine';
import { menuEntry } from '#live/entrance/menu-entry';
import { FriendBtn } from './friend-btn';

export default prefab(() => {
  const { node, button } = menuEntry({ name: '俺的咪波友', picture: 'social/friends', dot: 'game,menu,friend' });
  return node.add(FriendBtn, { btn: button }).node;
}, 'social-entrances');
