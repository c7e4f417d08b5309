/*
 * Builds the question whether a player shall leave the room, with that player's figure on a
 * cushion. The views go to `DialogKickTipPop`, which fills in the figure and wires the answers.
 */
import { prefab } from '#engine';
import { playerFigure } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, dialog, picture, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogKickTipPop } from './dialog-kick-tip-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-kick-tip-pop', '确定吗？', 620, 680);
  const stand = well(panel, 520, 340, { y: 80 });
  picture(stand, 'mahjong/cushion', { y: -76, scale: 1.7 });
  const look = { size: 0.7, head: 76, face: { x: -140, y: 26 }, plate: { x: 0, y: -60 }, y: -76 };
  const figure = playerFigure(stand, look, { nameRoom: 440, nicknameBgDistance: 25 });
  text(panel, '确定将该玩家请离房间吗？', texts.body, { y: -138 });
  // The corner's close button joins the cancel button, so both answer no. The dialog's own head
  // atlas serves callers who bring none.
  return node.add(DialogKickTipPop, {
    popNode: panel,
    figure,
    heads: node.add(HeadAtlasDialogBase),
    confirmBtn: button(panel, '确定', { x: 140, y: -244, width: 240 }).button,
    cancelBtns: [close, button(panel, '取消', { paint: 'white', x: -140, y: -244, width: 240 }).button],
  }).node;
}, 'mahjong-table');
