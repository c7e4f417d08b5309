/*
 * Builds the friend list dialog: the house with its rows, the buttons for applications and new
 * friends, and the console that opens over a tapped row. A tap travels from the row through
 * controls to DialogFriend, which opens the console. The rows and the console's copy of a row draw
 * their faces from the same heads.
 */
import { Node, prefab } from '#engine';
import type { FriendUserInfo } from '#messages/friend';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, closeButton, picture, redDot, ribbon, text, veil } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { rows } from '#ui/rows';
import { nobody, quiet } from '../row-parts';
import { DialogFriend } from './dialog-friend';
import { FRIEND_ROW, friendListItem } from './friend-list-item';
import { friendMembersConsole } from './friend-members-console';

/** The list of the player's friends, drawn as a cottage. */
export default prefab(() => {
  const node = new Node('dialog-friend');
  veil(node);
  // Room for the faces of a hundred friends.
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 80 } });
  const panel = node.addChild(new Node({ name: 'panel', width: 730, height: 1200, y: -34 }));
  picture(panel, 'friends/pair', { x: -130, y: 596 });
  picture(panel, 'friends/house');
  ribbon(panel, '俺的好友', { paint: 'sun', y: 446 });
  const close = closeButton(panel, { x: 306, y: 510 });

  // The dialog is declared further down, which works because this runs on a tap and not while the
  // tree is built. Calling it earlier would throw.
  const controls = (friend: FriendUserInfo, row: Node) => dialog.arousalConsole(friend, row);
  const list = rows(panel, 626, 716, (parent) => friendListItem(parent, { heads, controls }), {
    y: -35,
    spacing: FRIEND_ROW.spacing,
  });
  const emptyNode = nobody(panel, '你还没有好友，点击其他玩家可提出好友申请', { y: 20 });
  text(panel, '※可在游戏中点击其他玩家提出好友申请', quiet, { y: -424 });
  const applications = button(panel, '申请列表', { paint: 'lilac', x: -140, y: -496 });
  // RedDotUi gets this dot's label and the path of the friend applications.
  const dot = redDot(applications.node, '', { x: 114, y: 34 });
  dot.node.add(RedDotUi, { path: 'game,menu,friend,friendApplication', textLabel: dot.label });

  // The console is created after the other children of the panel, so it follows the list and the
  // buttons in child order.
  const dialog: DialogFriend = node.add(DialogFriend, {
    popNode: panel,
    closeBtnArray: [close],
    applicationBtn: applications.button,
    addFriendBtn: button(panel, '添加好友', { x: 140, y: -496 }).button,
    list,
    emptyNode,
    membersConsole: friendMembersConsole(panel, heads),
  });
  return node;
}, 'friends');
