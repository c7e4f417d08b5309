/*
 * Builds the notice for a player who took over a former member's seat and can't take part until
 * tomorrow. The cross and the button both just close it.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { figure } from '../figure';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-dragon-boat-full-tip', '星球船位已满', 605, 560);
  figure(panel, 'parade', { x: 100, y: 56 }, 'run');
  text(panel, '※你接替了前球员的船位，今天 无法参与活动，明天再来吧。', texts.line, { y: -34, width: 490, wrap: true });
  const ok = button(panel, '好吧', { y: -176 }).button;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close, ok] }).node;
});
