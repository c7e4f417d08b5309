/*
 * Builds the dialog that asks the player to confirm a like, with a small sheet for the drawing and
 * a line for the name. Both start empty; their nodes are handed to DialogDrawSkinVoteConfirm as
 * parts.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { paper } from './dialog-draw-skin-vote-item';
import { DialogDrawSkinVoteConfirm } from './small-dialogs';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-draw-skin-vote-confirm', '确定吗', 605, 700);
  const sheet = paper(panel, 240, 46, { y: 96, angle: 2 });
  const nameLabel = text(sheet.node, '', texts.line, { y: -122, width: 230, height: 40, overflow: 'shrink' });
  text(panel, '确定给这只咪波点赞吗？', texts.body, { y: -120 });
  const cancel = button(panel, '取消', { paint: 'white', x: -135, y: -240, width: 240 }).button;
  const confirmBtn = button(panel, '确定', { x: 135, y: -240, width: 240 }).button;
  const parts = { nameLabel, pic: sheet.pic, confirmBtn };
  // Cancel goes into the same array as the close button, while confirmBtn is handed over apart.
  return node.add(DialogDrawSkinVoteConfirm, { ...parts, popNode: panel, closeBtnArray: [close, cancel] }).node;
}, 'vote');
