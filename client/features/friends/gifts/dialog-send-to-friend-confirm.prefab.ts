/*
 * Builds the question that is asked before a gift is sent, and hands its nodes to
 * `DialogSendToFriendConfirm`, which fills in the texts left empty here. The cancel button joins
 * the close button in `closeBtnArray`, so both back out in the same way.
 */
import { Layout, Node, prefab } from '#engine';
import { button, dialog, picture, richText, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { quiet } from '../row-parts';
import { DialogSendToFriendConfirm } from './dialog-send-to-friend-confirm';
import { giftPicture } from './gift-picture';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-send-to-friend-confirm', '确定吗', 640, 800);
  const giving = picture(panel, 'friends/giving', { name: 'giving', y: 182 }).node;
  // Puts the picture behind everything else on the panel.
  giving.siblingIndex = 0;
  const amount = panel.addChild(new Node({ name: 'amount', y: -84 }));
  // The row follows the order of its children: the label is created first, so the amount stands
  // before the picture.
  amount.add(Layout, { flow: 'row', spacingX: 12 });
  const cancel = button(panel, '取消', { paint: 'white', x: -144, y: -298 });
  node.add(DialogSendToFriendConfirm, {
    popNode: panel,
    closeBtnArray: [close, cancel.button],
    itemParentNode: giving.addChild(new Node({ name: 'gift', y: -26 })),
    sendAmountLabel: text(amount, '', texts.body),
    sendItemSprite: giftPicture(amount, 56, { width: 56, height: 56 }),
    sendItemNameLabel: richText(panel, '', texts.body, { y: -144, width: 570, height: 54, overflow: 'shrink' }),
    sendTimesLimitLabel: text(panel, '', quiet, { y: -204 }),
    sendBtn: button(panel, '赠送', { name: 'send', x: 144, y: -298 }).button,
  });
  return node;
}, 'friends');
