/*
 * Builds the item gift and lays a hidden prize button exactly where the confirm button stands,
 * because `ItemNewPop` offers one or the other.
 */
import { prefab } from '#engine';
import { button } from '#ui/kit';
import { GIFT_ATLAS, itemGift } from './gift-views';
import { ItemNewPop } from './item-new-pop';

export default prefab(() => {
  const { node, title, ...parts } = itemGift('item-new-pop');
  const { y } = parts.confirm.node;
  const prizeBtn = button(node, '领取', { name: 'prize', size: 'large', paint: 'sun', y, active: false });
  return node.add(ItemNewPop, { ...parts, prizeBtn, titleLabel: title }).node;
}, GIFT_ATLAS);
