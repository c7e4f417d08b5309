/*
 * Builds the testers' shop dialog and hands its number field and buy button to `DialogShopGm`,
 * which checks the input and buys.
 */
import { prefab } from '#engine';
import { button, dialog, input } from '#ui/kit';
import { DialogShopGm } from './dialog-shop-gm';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-shop-gm', '商店', 605, 400);
  const sku = input(panel, 'skuId...', { y: 44 });
  sku.maxLength = 9;
  const buyBtn = button(panel, '购买', { y: -90 }).button;
  return node.add(DialogShopGm, { popNode: panel, closeBtnArray: [close], sku, buyBtn }).node;
});
