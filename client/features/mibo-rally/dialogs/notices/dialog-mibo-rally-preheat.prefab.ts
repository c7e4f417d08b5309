/*
 * Tells the player when the rally starts and offers its rules. The prefab builds the panel with a
 * general text in the time pill, and `init` replaces it with the opening time of the rally
 * activity if its status is known.
 */
import type { Label } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingTime } from '#live/panel/opening-text';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, pill } from '#ui/kit';
import { texts } from '#ui/theme';
import { reportRally, resConfig } from '../../rally-res';
import { chineseConfig } from '../../rally-texts';
import { crate, drawn, rallyDialog } from '../frames';

/** Tells when the rally opens. */
export class DialogMiboRallyPreheat extends UiDialogCloseable {
  ruleBtn!: UiButton;
  timeLabel!: Label;

  override init(): void {
    // The rules open as a dialog of their own; this one isn't closed here.
    this.ruleBtn.onClick(() => {
      openDialog(resConfig.rulePop);
      reportRally({ rule: 2 });
    }, SECOND);
    const status = ActivityDataMgr.instance.getActivityStatus(EActivityType.RallyActivity);
    // Without a status the pill keeps the text that the prefab gave it, 即将开启.
    if (status) this.timeLabel.text = openingTime(status);
  }
}

export default rallyDialog(() => {
  const { node, panel, close } = crate('preheat', chineseConfig.title, 650, 740);
  drawn(panel, 'poster', { y: 116 });
  const timeLabel = pill(panel, '即将开启', { y: -132, width: 480, style: texts.body }).label;
  const ruleBtn = button(panel, '规则介绍', { y: -246, paint: 'mint' }).button;
  return node.add(DialogMiboRallyPreheat, { popNode: panel, closeBtnArray: [close], ruleBtn, timeLabel }).node;
});
