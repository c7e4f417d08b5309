import { assets, Node } from '#engine';
import { icon, row } from '#ui/kit';

/** A gift, as a feature would hand it to the dialogs. */
export function aGift() {
  const itemNode = row(new Node(), 220, 300, { name: 'sample' });
  icon(itemNode, 'planet', 150);
  return { itemNode, sendAmount: 1, itemName: '小星球卡', itemSpriteFrame: assets.picture('ui/icon-planet') };
}
