/*
 * Builds the card's nodes and hands them to `PlayerInfoCard`, whose `show` fills the empty labels.
 * The background has its foot at the node's origin, which is thus the tip that `position` places.
 */
import { Node, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { button, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { PlayerInfoCard } from './player-info-card';

export default prefab(() => {
  const node = new Node({ name: 'player-info-card', zIndex: 100 });
  const bg = picture(node, 'rank/card-bg2', { name: 'bg', anchorY: 0 });
  // `offerFriendship` swaps the picture and then reads the node's height to place `about`, so the
  // size must follow the picture.
  bg.autoSize = true;
  const about = node.addChild(new Node('about'));
  const head = avatar(about, 84, { x: -114, y: -56 });
  const line = { anchorX: 0, x: -62, width: 218, align: 'left', overflow: 'shrink' } as const;
  const nickNameLabel = text(about, '', texts.note, { ...line, y: -32, height: 36, overflow: 'name' });
  const addressLabel = text(about, '', faded(texts.mark), { ...line, y: -76, height: 52, wrap: true });
  const add = button(node, '加好友', { name: 'add-friend', size: 'small', paint: 'mint', width: 200, y: 68 });
  node.add(PlayerInfoCard, { bg, about, head, nickNameLabel, addressLabel, addFriendBtn: add.button });
  return node;
}, 'player-info-card');
