/*
 * Announces the hunt before it opens, with a poster, the opening time and a way to the rules. The
 * prefab builds the parts and hands the rule button and the time label to the component, whose
 * `init` wires the one and fills the other.
 */
import { type Label, prefab } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingTime } from '#live/panel/opening-text';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, pill, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { resConfig, TITLE } from '../shearing-config';

/** Tells when the hunt opens. */
class MiboShearingPreheat extends UiDialogCloseable {
  ruleBtn!: UiButton;
  timeLabel!: Label;

  override init(): void {
    this.ruleBtn.onClick(() => openDialog(resConfig.MiboShearingHelp), SECOND);
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.ShearingActivity);
    // Without a status the label keeps the prefab's text, 即将开启, which is true without a date.
    if (info) this.timeLabel.text = openingTime(info);
  }
}

export default prefab(() => {
  const { node, panel, close } = dialog('mibo-shearing-preheat', TITLE, 640, 700);
  picture(panel, 'mibo-shearing/poster', { y: 136 });
  const timeLabel = pill(panel, '即将开启', { y: -50, width: 460, style: texts.body }).label;
  text(panel, '敬请期待', texts.line, { y: -128 });
  const ruleBtn = button(panel, '规则详情', { y: -240, paint: 'mint' }).button;
  return node.add(MiboShearingPreheat, { popNode: panel, closeBtnArray: [close], ruleBtn, timeLabel }).node;
}, 'shearing');
