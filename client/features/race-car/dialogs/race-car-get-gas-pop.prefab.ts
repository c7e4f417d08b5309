/*
 * Builds the fuel dialog from the shared gift view, with two buttons side by side in place of its
 * single confirm button.
 */
import { prefab } from '#engine';
import { button } from '#ui/kit';
import { GIFT_ATLAS, itemGift } from '#ui/reward/gift-views';
import { RaceCarGetGasPop } from './race-car-get-gas-pop';

export default prefab(() => {
  const { node, title: _, ...parts } = itemGift('dialog-race-car-get-gas');
  const { confirm } = parts;
  // Read before the node is destroyed, so that both new buttons stand at the old one's height.
  const { y } = confirm.node;
  confirm.node.destroy();
  const back = button(node, '返回', { name: 'back', paint: 'lilac', x: -160, y });
  const detailBtn = button(node, '前往查看', { x: 160, y });
  // `confirm` must follow the spread, or the destroyed button would be passed on.
  return node.add(RaceCarGetGasPop, { ...parts, confirm: back, detailBtn }).node;
}, GIFT_ATLAS);
