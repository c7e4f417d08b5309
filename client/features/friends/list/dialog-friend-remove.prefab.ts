/*
 * Builds the question that comes before a friend is removed, with the friend's mibo, avatar and
 * name in a well above the buttons. DialogFriendRemove fills them in.
 */
import { prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, dialog, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { miboOnLawn } from '../row-parts';
import { DialogFriendRemove } from './dialog-friend-remove';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-friend-remove', '确定吗?', 620, 620);
  const who = well(panel, 540, 270, { y: 84 });
  const cancel = button(panel, '取 消', { paint: 'mint', x: 140, y: -208 });
  text(panel, '确定删除该好友吗？', texts.body, { y: -102 });
  // Cancel is listed with the cross, so both leave without confirming. The lawn is drawn at 0.72 ×
  // 2.1, about 1.51.
  node.add(DialogFriendRemove, {
    popNode: panel,
    closeBtnArray: [close, cancel.button],
    confirmBtn: button(panel, '确定删除', { paint: 'white', x: -140, y: -208 }).button,
    miboSpine: miboOnLawn(who, { x: -140, y: -92, scale: 2.1 }),
    avatarSp: playerAvatar(who, 120, { x: 116, y: 34 }),
    nameLabel: text(who, '', texts.body, { x: 116, y: -66, width: 270, height: 50, overflow: 'name' }),
  });
  return node;
}, 'friends');
