/*
 * Builds the question that appears before unsaved edits are dropped.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogCancelDressConfirm } from './dialog-cancel-dress-confirm';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-cancel-dress-confirm', '取消', 620, 420);
  text(panel, '刚才的编辑还未保存，确定 取消吗？', texts.body, { y: 44, width: 400, wrap: true });
  const confirmBtn = button(panel, '确定', { paint: 'white', x: -142, y: -110 }).button;
  const back = button(panel, '返回保存', { x: 142, y: -110 }).button;
  // The button for going back is one of the close buttons, so it needs no handler of its own. Only
  // `confirmBtn` gives up the edits.
  return node.add(DialogCancelDressConfirm, { popNode: panel, closeBtnArray: [close, back], confirmBtn }).node;
});
