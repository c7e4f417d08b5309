import type { Label, Node } from '#engine';
import { EActivityStatus, type EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { button, dialog, picture, pill } from '#ui/kit';
import { texts } from '#ui/theme';
import { ActivityDataMgr } from '../activity-data-mgr';
import { openingText } from './opening-text';
import { openRulePage } from './rule-pages';

/** Announces an activity: a poster, the day on which it opens, and the way to its rules. */
export abstract class DialogActivityPre extends UiDialogCloseable {
  dateLabel!: Label;
  ruleBtn!: UiButton;
  protected abstract readonly activityType: EActivityType;
  /** The activity whose page in the book of rules the button opens. */
  protected abstract readonly rulesOf: EActivityType;

  protected override onLoad(): void {
    const info = ActivityDataMgr.instance.getActivityStatus(this.activityType);
    if (info?.status === EActivityStatus.Pre) this.dateLabel.text = openingText(info);
    this.ruleBtn.onClick(() => openRulePage(this.rulesOf), SECOND);
  }
}

/** Builds a `DialogActivityPre` around a poster of 560 × 420. `date` is shown when the server tells none. */
export function activityPre(
  Kind: new () => DialogActivityPre,
  look: { name: string; title: string; poster: string; date: string },
): Node {
  const { node, panel, close, veil } = dialog(look.name, look.title, 640, 790);
  picture(panel, look.poster, { y: 98 });
  const dateLabel = pill(panel, look.date, { y: -178, width: 440, style: texts.body }).label;
  const ruleBtn = button(panel, '规则详情', { x: -145, y: -290, paint: 'lilac' }).button;
  const okBtn = button(panel, '敬请期待!', { x: 145, y: -290 }).button;
  return node.add(Kind, { popNode: panel, veil, closeBtnArray: [close, okBtn], dateLabel, ruleBtn }).node;
}
