/*
 * Builds the dialog that asks before vouchers are exchanged for a piece, and hands its parts to
 * DialogPlanetShopBuySure. The cancel button joins the close button in closeBtnArray, while the
 * confirm button is passed separately, because it buys.
 */
import { Node, prefab } from '#engine';
import { button, dialog, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogPlanetShopBuySure } from './dialog-planet-shop-buy-sure';
import { vouchers } from './vouchers';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-planet-dressup-buy-sure', '确认兑换', 620, 640);
  const icon = well(panel, 300, 260, { y: 104 }).addChild(new Node({ name: 'icon', width: 220, height: 220 }));
  text(panel, '确定花费', texts.line, { x: -132, y: -88, anchorX: 1 });
  // The sentence leaves a gap for the price: the words before it end at -132 and those after it
  // begin at 32.
  const priceLabel = vouchers(panel, 120, { name: 'price', x: -42, y: -88 });
  text(panel, '兑换此摆件吗？', texts.line, { x: 32, y: -88, anchorX: 0 });
  const cancel = button(panel, '取消', { paint: 'white', x: -142, y: -214 }).button;
  const confirmBtn = button(panel, '确定', { x: 142, y: -214 }).button;
  return node.add(DialogPlanetShopBuySure, {
    popNode: panel,
    closeBtnArray: [close, cancel],
    icon,
    priceLabel,
    confirmBtn,
  }).node;
});
