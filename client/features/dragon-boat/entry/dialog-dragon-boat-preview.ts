import type { Label } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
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
    if (info?.status !== EActivityStatus.Pre) return;
    const opening = new Date((info.endTime + 1) * 1000);
    this.dateLabel.text = `${opening.getMonth() + 1}月${opening.getDate()}日活动开启!`;
  }
}
