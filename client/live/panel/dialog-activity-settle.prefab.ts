import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { button, dialog, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';

/** For players who come to an activity that is over, and have nothing to fetch there. */
export default prefab(() => {
  const { node, panel, close } = dialog('dialog-activity-settle', '活动结束', 605, 600);
  miboFigure(panel, { y: -10, scale: 0.7 }).wear('own');
  text(panel, '活动已结束，下次早点来哦～', texts.body, { y: -72 });
  const ok = button(panel, '好的', { y: -190 }).button;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close, ok] }).node;
});
