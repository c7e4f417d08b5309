/*
 * Lays out the visiting page: the room with its signboard, a way back and a button to join. All of
 * it hangs below one view that also carries the mask, so the opening circle uncovers the buttons
 * together with the garden.
 */
import { Align, Mask, Node, prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, iconButton } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { boardParts } from '../board/info-board';
import { room } from '../room/room';
import { DialogPlanetVisitPop } from './dialog-planet-visit-pop';
import { VisitPlanetInfoBoard } from './visit-planet-info-board';

export default prefab(
  () => {
    const node = new Node('dialog-planet-visit-pop');
    const view = node.addChild(new Node('view'));
    const garden = room(view);
    const sign = boardParts(garden.boardPlace);
    const close = iconButton(view, 'back', '', { name: 'close', paint: 'coral' });
    // Tied to the screen and not to the view, whose size runs from 0 to 2000 while the circle
    // opens.
    close.node.add(Align, { to: 'screen', left: 18, top: BELOW_VERSION });
    // Stays hidden until the dialog has worked out whether the guest may join.
    const joinBtn = button(view, '申请加入', { name: 'join', size: 'large', width: 400, height: 116, active: false });
    joinBtn.node.add(Align, { to: 'screen', bottom: 18 });
    node.add(DialogPlanetVisitPop, {
      closeBtnArray: [close.button],
      room: garden,
      board: sign.node.add(VisitPlanetInfoBoard, sign.parts),
      heads: node.add(HeadAtlasDialogBase),
      joinBtn,
      iris: view.add(Mask),
    });
    return node;
  },
  'planet',
  'planet-room',
);
