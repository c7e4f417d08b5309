/*
 * Builds the question before a deletion: the owner's details and figure in a well, the warning,
 * and two buttons. The cross and the cancel button share `closeBtnArray`, so both leave without
 * deleting.
 */
import { Node, prefab, TouchBlocker } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { button, dialog, text, well } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { ownerInfo } from '../wishing-bottle-user-info';
import { DialogWishingBottleDelete } from './dialog-wishing-bottle-delete';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-wishing-bottle-delete', '确定吗', 640, 580);
  const owner = well(panel, 560, 210, { y: 90 });
  text(panel, '删除此许愿瓶吗？', texts.body, { y: -70 });
  const cancel = button(panel, '取消', { paint: 'white', x: -145, y: -185 }).button;
  const deleteBtn = button(panel, '确定删除', { x: 145, y: -185 }).button;
  // Added to the root after the panel, so that once active it lies over both buttons and a second
  // tap can't reach them during the request.
  const blockMask = node.addChild(new Node({ name: 'cover', width: 4000, height: 4000, active: false }));
  blockMask.add(TouchBlocker);
  return node.add(DialogWishingBottleDelete, {
    popNode: panel,
    closeBtnArray: [close, cancel],
    atlas: node.add(HeadAtlasDialogBase),
    userInfo: ownerInfo(owner, { y: 100, width: 540 }),
    mibo: miboFigure(owner, { x: 40, y: -92, scale: 0.44 }),
    deleteBtn,
    blockMask,
  }).node;
});
