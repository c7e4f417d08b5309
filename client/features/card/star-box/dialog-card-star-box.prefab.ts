/*
 * Builds the star box dialog: the star total on a sky picture, a shelf that scrolls sideways and a
 * preview bubble. The shelf's content starts empty, because `DialogCardStarBox` adds a view for
 * each box once the server has answered.
 */
import { Layout, Mask, Node, prefab, ScrollView } from '#engine';
import type { ItemIconData } from '#ui/item/item-icon';
import { itemIcon } from '#ui/item/item-views';
import { dialog, picture, pill, row, text } from '#ui/kit';
import { type Row, rowsIn } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { DialogCardStarBox } from './dialog-card-star-box';

/**
 * Makes one slot of the preview. `show` refills the same icon, so a slot can serve one box after
 * another.
 */
function previewItem(parent: Node): Row<ItemIconData> {
  const item = itemIcon(parent, 100, { framed: true });
  return { node: item.node, show: (data) => item.init(data) };
}

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-card-star-box', '星星宝箱', 690, 770);
  const sky = picture(panel, 'card/image/star-box/sky', { name: 'sky', y: 44 }).node;
  const total = pill(sky, '', { name: 'stars', width: 190, y: 196, style: texts.heading });
  picture(total.node, 'card/image/star-box/star', { x: -76, y: 3, width: 76, height: 76, angle: 12 });
  // The star reaches from -114 to -38 and covers the pill's left end, so the number moves right.
  total.label.node.x = 16;

  // The offset cancels that of the sky: 44 - 44 puts the shelf at the panel's middle.
  const shelf = sky.addChild(new Node({ name: 'boxes', width: 618, height: 400, y: -44 }));
  shelf.add(Mask);
  const content = shelf.addChild(new Node({ name: 'content', height: 400 }));
  content.add(Layout, { flow: 'row' });

  text(panel, '使用重复卡牌的星星可兑换奖励', texts.line, { y: -264 });
  text(panel, '卡牌交易不会减少你的星星', faded(texts.note), { y: -314 });

  const previewBubble = panel.addChild(new Node('preview-bubble'));
  // The bubble's own origin is placed at the tapped box, and the row floats 130 above it.
  const items = row(previewBubble, 140, 140, { y: 130 });
  items.add(Layout, { flow: 'row', spacingX: 12, padding: 20 });
  return node.add(DialogCardStarBox, {
    popNode: panel,
    closeBtnArray: [close],
    starNumLabel: total.label,
    boxView: shelf.add(ScrollView, { content, horizontal: true, vertical: false }),
    previewBubble,
    previewItems: rowsIn(items, previewItem),
  }).node;
}, 'card-star-box');
