import { prefab } from '#engine';
import { button, dialog, richText } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogConfirmTip } from './dialog-confirm-tip';

export default prefab(() => {
  const { node, panel, title, close } = dialog('dialog-confirm-tip', '提示', 605, 640);
  const content = richText(panel, '', texts.body, { y: 126, width: 500, height: 220, wrap: true, overflow: 'shrink' });
  const ok = button(panel, '确定', { size: 'large', width: 420, y: -62 });
  const cancel = button(panel, '取消', { size: 'large', width: 420, y: -204, paint: 'white' });
  const closeBtnArray = [close, cancel.button];
  node.add(DialogConfirmTip, { popNode: panel, closeBtnArray, title, content, ok, cancel, cross: close });
  return node;
});
