/*
 * Builds the shop dialog: the house, the guild's voucher balance, a scrolling grid of offers and
 * the countdown's caption. DialogPlanetShop gets the parts and fills them. It never makes offers
 * itself, since rowsIn is given the function below for building them.
 */
import { Layout, Node, prefab } from '#engine';
import { button, caption, closeButton, list, picture, ribbon, tag, veil } from '#ui/kit';
import { rowsIn } from '#ui/rows';
import { DialogPlanetShop } from './dialog-planet-shop';
import { DialogPlanetShopItem } from './dialog-planet-shop-item';
import { vouchers } from './vouchers';

const ROOM = { width: 316, height: 256 };

/** A doll's house, with a room for each offer. */
export default prefab(() => {
  const node = new Node('dialog-planet-dressup-shop');
  veil(node);
  const house = picture(node, 'planet-shop/house', { name: 'house', y: -10 }).node;
  ribbon(house, '星球装扮商店', { paint: 'sun', width: 420, y: 420 });
  const voucherLabel = vouchers(house, 170, { name: 'balance', x: 12, y: 330 });
  // The visible part is two rooms wide and three high, 632 by 768, so six offers fit at once. A
  // change to ROOM resizes the list and the offers together.
  const { content } = list(house, 2 * ROOM.width, 3 * ROOM.height, { y: -100 });
  Object.assign(content.get(Layout)!, { flow: 'grid', spacingY: 0 });
  return node.add(DialogPlanetShop, {
    popNode: house,
    closeBtnArray: [closeButton(house, { x: 306, y: 490 })],
    voucherLabel,
    timeLabel: caption(house, '', { name: 'countdown', y: -522 }).label,
    offers: rowsIn(content, offer),
  }).node;
}, 'planet-shop');

function offer(parent: Node): DialogPlanetShopItem {
  // The children are counted before the new one is added, so in an empty list the first name is
  // offer-1.
  const node = parent.addChild(new Node({ name: `offer-${parent.children.length + 1}`, ...ROOM }));
  return node.add(DialogPlanetShopItem, {
    icon: node.addChild(new Node({ name: 'icon', width: 164, height: 164, x: -68, y: -26 })),
    nameLabel: tag(node, '', 'white', { x: 78, y: 74 }).label,
    priceLabel: vouchers(node, 108, { name: 'price', x: 86, y: 8 }),
    exchange: button(node, '', { name: 'exchange', size: 'small', paint: 'sun', width: 124, x: 78, y: -66 }),
  });
}
