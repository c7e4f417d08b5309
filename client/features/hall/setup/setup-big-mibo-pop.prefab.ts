/*
 * Lays out the question that comes before 大咪波圈 is switched on: a picture, a warning and two
 * buttons. The cancel button closes the dialog just as the cross does, while `ok` goes to
 * `SetupBigMiboPop`, which runs the action first and then closes.
 */
import { prefab } from '#engine';
import { button, dialog, picture, richText } from '#ui/kit';
import { texts } from '#ui/theme';
import { SetupBigMiboPop } from './setup-big-mibo-pop';

const WARNING =
  '大咪波圈，即通关时<color=#E56A5A>显示全部已有装扮</color>，设备性能较差时有可能会出现卡顿情况，请酌情选择是否开启。';

export default prefab(() => {
  const { node, panel, close } = dialog('setup-big-mibo-pop', '开启大咪波圈', 605, 780);
  picture(panel, 'confirm/mibo', { y: 204 });
  richText(panel, WARNING, texts.line, { y: 10, width: 500, wrap: true });
  const ok = button(panel, '确认开启', { size: 'large', width: 420, y: -146 });
  const cancel = button(panel, '取消', { size: 'large', width: 420, y: -288, paint: 'white' });
  node.add(SetupBigMiboPop, { popNode: panel, closeBtnArray: [close, cancel.button], ok: ok.button });
  return node;
}, 'confirm');
