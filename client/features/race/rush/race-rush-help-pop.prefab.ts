import { prefab } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { dialog } from '#ui/kit';
import { sprintPage } from './race-rush-help.prefab';

/** The sprint's page without the book of rules around it. */
export default prefab(() => {
  const { node, panel, close } = dialog('race-rush-help-pop', '冲刺奖励', 620, 800);
  panel.addChild(sprintPage()).y = -14;
  return node.add(UiDialogCloseable<object>, { popNode: panel, closeBtnArray: [close] }).node;
}, 'race-rush');
