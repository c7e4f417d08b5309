/*
 * Puts the membership sticker together and adds a VipBtn to its node, handing over the button, the
 * time label, the icon and the two pictures it switches between.
 */
import { assets, Sprite } from '#engine';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { VipBtn } from './vip-btn';

export default stickerPrefab(() => {
  const { node, mainBtn, remainTimeLabel } = sticker({ name: '会员', picture: 'tickets/active', paint: 'lilac' });
  return node.add(VipBtn, {
    btn: mainBtn,
    timeLabel: remainTimeLabel,
    icon: mainBtn.node.children[1]!.get(Sprite)!,
    activeFrame: assets.picture('tickets/active'),
    inactiveFrame: assets.picture('tickets/inactive'),
  }).node;
}, 'tickets');
