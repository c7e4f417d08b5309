import { prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { button, richText, row, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { fan, floating, GIFT_ATLAS, gift } from './gift-views';
import { ItemNewPop } from './item-new-pop';

export default prefab(() => {
  const { node, title, ...parts } = gift('item-new-pop', '获得奖励');
  const mibo = fan(node, -112, 0.78);
  const item = itemIcon(floating(node, 250), 240);
  const nameLabel = text(node, '', texts.title, { name: 'name', y: -168 });
  const card = row(node, 660, 116, { name: 'card', y: -272 });
  const descLabel = richText(card, '', texts.line, { name: 'desc', y: 3, width: 610, wrap: true });
  const { y } = parts.confirm.node;
  const prizeBtn = button(node, '领取', { name: 'prize', size: 'large', paint: 'sun', y, active: false });
  node.add(ItemNewPop, { ...parts, prizeBtn, titleLabel: title, fan: mibo, item, nameLabel, descLabel });
  return node;
}, GIFT_ATLAS);
