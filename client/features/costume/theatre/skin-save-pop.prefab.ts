/*
 * Builds the dialog that asks whether changes shall be saved. The cross and the cancel button are
 * both handed over as close buttons, so either means no.
 */
import { prefab } from '#engine';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { SkinSavePop } from './skin-save-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('skinSavePop', '确定吗?', 605, 400);
  text(panel, '是否保存当前修改', texts.heading, { y: 44 });
  const cancel = button(panel, '取消', { paint: 'white', x: -138, y: -92, width: 250 });
  const save = button(panel, '保存', { x: 138, y: -92, width: 250 });
  node.add(SkinSavePop, { popNode: panel, closeBtnArray: [close, cancel.button], saveBtn: save.button });
  return node;
});
