/*
 * Builds the notice for a player who took over a former member's place and must wait for the next
 * round; the cross and the button both just close it.
 */
import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-star-fleet-full-tip', '星球船位已满', 605, 590);
  picture(panel, 'star-fleet/entry/ship', { y: 110 });
  text(panel, '※你接替了前球员的船位,无法参与 本期活动,下一期再来吧。', texts.line, { y: -52, width: 510, wrap: true });
  const ok = button(panel, '好吧', { y: -190 }).button;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close, ok] }).node;
}, 'fleet-entry');
