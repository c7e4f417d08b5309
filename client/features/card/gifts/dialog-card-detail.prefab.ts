/*
 * Builds the dialog that shows one card large and hands its parts to DialogCardDetail, which
 * decides which of them are visible.
 */
import { Node, prefab } from '#engine';
import { button, panel, picture, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import { cardItem } from '../face/card-item';
import { DialogCardDetail } from './dialog-card-detail';
import { waitingCover } from './waiting-cover';

export default prefab(
  () => {
    const node = new Node('dialog-card-detail');
    veil(node).opacity = 232;
    const popNode = node.addChild(new Node('pop'));
    const mount = panel(popNode, 450, 590, { name: 'mount', y: 200 });
    picture(mount, 'card/image/album/pocket', { y: 6, width: 408, height: 538 });
    const ok = button(popNode, '确定', { paint: 'lilac', y: -440 });
    // The send and ask buttons share the place at y -290, since one needs an owned card and the
    // other a missing one. The confirm button goes in twice: as a button that closes, and as a
    // node that can move up when both are hidden.
    node.add(DialogCardDetail, {
      popNode,
      closeBtnArray: [ok.button],
      cancelBtnNode: ok.node,
      cardItem: cardItem(mount, { y: 6, scale: 1.85 }),
      tipTxt: text(popNode, '', texts.bare, { y: -160 }),
      sendBtn: button(popNode, '赠送', { size: 'large', y: -290 }),
      gainBtn: button(popNode, '求赠', { size: 'large', paint: 'sun', y: -290 }).button,
      sendWaitingCover: waitingCover(node),
    });
    return node;
  },
  'card-album',
  'card-face',
);
