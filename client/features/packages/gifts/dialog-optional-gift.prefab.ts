/*
 * Assembles the dialog in which a player picks rewards from a chest: six slots, labels for the
 * quantity, and the buttons. It only lays out nodes and hands them over as fields; what happens on
 * a pick is left to the two components that receive them.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { button, caption, closeButton, picture, ribbon, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogOptionalGift } from './dialog-optional-gift';
import { OptionalGiftItem } from './optional-gift-item';

function slot(chest: Node, index: number): OptionalGiftItem {
  // Three columns, filled row by row: index 4 is in the middle of the second row, at x 0 and y
  // -118.
  const place = { x: ((index % 3) - 1) * 202, y: 128 - Math.floor(index / 3) * 246 };
  const node = chest.addChild(new Node({ name: `choice-${index}`, width: 190, height: 232, ...place }));
  const notSelectedNode = picture(node, 'presents/choice').node;
  // Lies in the same place as the plain picture and starts inactive, so a new slot looks unpicked.
  const selectedNode = picture(node, 'presents/choice-picked', { name: 'picked', active: false }).node;
  const item = itemIcon(node, 120, { y: 30 });
  picture(selectedNode, 'ui/taken', { x: 70, y: 94 });
  const itemNameLabel = text(node, '', texts.line, { y: -68, width: 170, height: 42, overflow: 'shrink' });
  return node.add(OptionalGiftItem, {
    item,
    itemNameLabel,
    selectedNode,
    notSelectedNode,
    chooseBtn: node.add(UiButton),
  });
}

export default prefab(() => {
  const node = new Node('dialog-optional-gift');
  veil(node).opacity = 230;
  const chest = picture(node, 'presents/chest', { name: 'chest' }).node;
  ribbon(chest, '自选宝箱', { paint: 'mint', y: 468 });
  // Holds the counter and the receive button, so that both can be hidden through one node. The
  // confirm button hangs on the chest itself and is not affected.
  const notPreviewNode = chest.addChild(new Node('claim'));
  return node.add(DialogOptionalGift, {
    popNode: chest,
    closeBtnArray: [closeButton(chest, { x: 300, y: 450 })],
    optionalGiftItemList: Array.from({ length: 6 }, (_, index) => slot(chest, index)),
    selectQuantityLabel: caption(notPreviewNode, '已选奖励0/3个', { y: -286, scale: 1.2 }).label,
    selectQuantityLabel2: text(chest, '请从以下奖励中选择3个', texts.bare, { y: 352 }),
    receiveBtn: button(notPreviewNode, '领取', { name: 'receive', size: 'large', width: 420, y: -398 }).button,
    sureBtn: button(chest, '确定', { name: 'confirm', size: 'large', paint: 'sun', width: 420, y: -390 }).button,
    notPreviewNode,
  }).node;
}, 'presents');
