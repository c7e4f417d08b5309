// Nothing in the game uses this.
import { prefab, TouchBlocker } from '#engine';
import { button, dialog, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { ATLAS } from '../board';
import { DialogPlanetTaskConfirmUi } from './dialog-planet-task-confirm-ui';
import { taskCard } from './task-card';

/**
 * Shows the task on the same card as the daily page. The tip written here stays for tasks that
 * bring none of their own; show replaces the title in any case.
 */
export default prefab(() => {
  const { node, panel, title, close, veil } = dialog('do_task_confirm_ui', '', 605, 760);
  veil.add(TouchBlocker);
  const card = taskCard(well(panel, 520, 430, { y: 76 }), 0, { y: -8 });
  // Leaves the choice to the dialog's own buttons, because the card's would send its touch event
  // past the callback.
  card.funBtn.node.active = false;
  return node.add(DialogPlanetTaskConfirmUi, {
    box: panel,
    card,
    titleLabel: title,
    tipsLabel: text(panel, '前往常规关卡挑战此任务吗？', texts.line, {
      y: -184,
      width: 520,
      height: 48,
      overflow: 'shrink',
    }),
    confirmBtn: button(panel, '前往', { x: 136, y: -282, width: 240 }).button,
    cancelBtns: [close, button(panel, '取消', { x: -136, y: -282, width: 240, paint: 'white' }).button],
  }).node;
}, ATLAS);
