/*
 * Builds the dialog with the hunt's rules: a poster, the rules as one wrapped block of text, and a
 * warning that unused scissors are lost at the end. It needs no logic beyond closing, so the plain
 * closeable dialog serves as its component.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

const RULES = [
  '1. 活动持续7天。',
  '2. 活动中会出现24只咪波，每只的绒毛下都可能藏着奖励，用剪刀把它剪出来吧！',
  '3. 常规关卡进度达到25%、50%、75%、100%，每天可领3、4、5、6把剪刀。',
].join('\n');

export default prefab(() => {
  const { node, panel, close } = dialog('mibo-shearing-help', '活动规则', 640, 900);
  picture(panel, 'mibo-shearing/poster', { y: 236 });
  // Anchored at its top edge, so longer rules grow down towards the warning at -226.
  text(panel, RULES, texts.line, { y: 84, anchorY: 1, width: 548, wrap: true, align: 'left' });
  text(panel, '活动结束后未使用的剪刀将清空！', { ...texts.line, colour: colours.night }, { y: -226 });
  const ok = button(panel, '确定', { y: -340 }).button;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close, ok] }).node;
}, 'shearing');
