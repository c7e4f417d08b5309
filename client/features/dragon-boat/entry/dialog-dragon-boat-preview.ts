/*
 * Puts the opening day into the preview dialog and opens the rules from its link.
 */
import type { Label } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { openingText } from '#live/panel/opening-text';
import { EActivityStatus, EActivityType } from '#messages/activity';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { openRules } from './open-rules';

/** Tells when the race opens. */
export class DialogDragonBoatPreview extends UiDialogCloseable {
  dateLabel!: Label;
  ruleBtn!: UiButton;

  protected override onLoad(): void {
    super.onLoad();
    this.ruleBtn.onClick(openRules, 1000);
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.DragonBoatActivity);
    // Without a status, or once the activity is past Pre, the label keeps the text that it was
    // built with.
    if (info?.status === EActivityStatus.Pre) this.dateLabel.text = openingText(info);
  }
}
