/*
 * Builds the shop dialog's node tree and hands `WxShopPop` the parts it works with: the list's
 * content node, the label for the countdown and `addItem`. The list starts empty. `WxShopPop.init`
 * clears the content node and calls `addItem` for each item whenever a list arrives, so anything
 * else put into that node would be lost.
 */
import { Node, prefab, Sprite } from '#engine';
import { videoIcon } from '#ui/ad-marks';
import { button, closeButton, list, picture, pill, row, text, veil } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { faded, texts } from '#ui/theme';
import { WxShopItem } from './wx-shop-item';
import { WxShopPop } from './wx-shop-pop';

const WIDTH = 600;

function addItem(parent: Node): WxShopItem {
  const node = row(parent, WIDTH, 176, { name: 'item' });
  picture(node, 'wx-shop/cushion', { x: -206, y: 3 });
  // Starts without a picture; `WxShopItem.init` chooses one, and the fixed box suits icons of
  // different sizes.
  const icon = node
    .addChild(new Node({ name: 'icon', x: -206, y: 12, width: 150, height: 130 }))
    .add(Sprite, { autoSize: false });
  const left = { x: -110, anchorX: 0, align: 'left', overflow: 'shrink' } as const;
  const title = text(node, '', texts.body, { ...left, y: 48, width: 380, height: 44 });
  const desc = text(node, '', faded(texts.mark), { ...left, y: -26, width: 156, height: 76 });
  const buyBtn = button(node, '', { size: 'small', x: 166, y: -26, width: 236, height: 76 });
  // Both marks take the same place on the button, since `init` shows one and hides the other.
  const mark = { x: 96, y: 44, width: 52, height: 52, angle: -12 };
  const greenMark = picture(buyBtn.node, 'wx-shop/gem', { name: 'green', ...mark }).node;
  const videoMark = buyBtn.node.addChild(new Node({ name: 'video', ...mark }));
  void showPicture(videoMark, videoIcon());
  return node.add(WxShopItem, { title, desc, icon, videoMark, greenMark, buyBtn });
}

/** A jeweller's cabinet, whose keeper looks over its roof. */
export default prefab(() => {
  const node = new Node('dialog-wx-shop');
  veil(node);
  const popNode = node.addChild(new Node({ name: 'shop', width: 700, height: 1220 }));
  picture(popNode, 'wx-shop/cabinet');
  text(popNode, '绿钻活动', texts.sign, { y: 340 });
  const { content } = list(popNode, WIDTH, 742, { y: -106 });
  const timeLabel = pill(popNode, '', { y: -534, width: 400, style: texts.note }).label;
  const close = closeButton(popNode, { x: 304, y: 420 });
  return node.add(WxShopPop, { popNode, closeBtnArray: [close], content, addItem, timeLabel }).node;
}, 'wx-shop');
