/*
 * Builds the scene in which a gift passes from the player on the left to the friend on the right,
 * and hands its nodes to `DialogSendToFriendSuccess`, which moves them.
 */
import { Node, prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/dialog';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { DialogSendToFriendSuccess } from './dialog-send-to-friend-success';
import { giftPicture } from './gift-picture';

/** How far each of the two mibos stands from the middle. */
const APART = 170;

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-send-to-friend-success', '赠送成功', 650, 820);
  const meadow = picture(panel, 'friends/meadow', { name: 'meadow', y: 76 }).node;
  // Heads and gift are all children of this node. The flight depends on it, since it uses the
  // positions of the heads for the gift as they are.
  const show = meadow.addChild(new Node({ name: 'show', y: -56 }));
  // A node of its own around the figure, so that mirroring and bouncing don't touch the figure's
  // own scale of 0.62.
  const friendFigure = show.addChild(new Node({ name: 'friend', x: APART, y: -150, scaleX: -1 }));
  const [skinSelf, skinFriend] = [
    miboFigure(show, { x: -APART, y: -150, scale: 0.62 }),
    miboFigure(friendFigure, { scale: 0.62 }),
  ];
  const headSelf = playerAvatar(show, 96, { name: 'head-self', x: -APART, y: 110 });
  const headFriend = playerAvatar(show, 96, { name: 'head-friend', x: APART, y: 110 });
  const thanksBubble = show.addChild(new Node({ name: 'thanks', x: APART, y: 164 }));
  pill(thanksBubble, '谢谢～', { width: 170, y: 50 });
  picture(thanksBubble, 'ui/bubble-tail', { anchorY: 0 });
  // The gift's picture is created last, which puts it in front of the heads and figures it flies
  // past.
  node.add(DialogSendToFriendSuccess, {
    popNode: panel,
    closeBtnArray: [close, button(panel, '确定', { y: -310 }).button],
    headSelf,
    headFriend,
    btnSelf: headSelf.node.add(UiButton),
    btnFriend: headFriend.node.add(UiButton),
    skinSelf,
    skinFriend,
    friendFigure,
    tipLabel: text(panel, '', texts.body, { y: -216, width: 570, height: 54, overflow: 'shrink' }),
    heartNode: picture(show.addChild(new Node({ name: 'between', y: -110 })), 'friends/heart', { name: 'heart' }).node,
    thanksBubble,
    itemSprite: giftPicture(show, 104),
  });
  return node;
}, 'friends');
