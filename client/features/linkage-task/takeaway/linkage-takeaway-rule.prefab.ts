/*
 * Shows the rules text and puts the dates of the current run in front of it when the activity's
 * status is known.
 */
import { prefab, type RichText } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { runDates } from '#live/panel/run-dates';
import { EActivityType } from '#messages/activity';
import { LINKAGE_DAYS } from '#schema/linkage';
import { UiDialogCloseable } from '#ui/dialog';
import { ruleViews } from '../rule-views';

const DETAILS =
  '活动详情：<br/>1、活动期间挑战常规关卡，进度达50%，即可获得咪波外卖大额红包。<br/>2、红包需要跳转至咪波外卖小程序领取。';

/** The partner's rules, with the dates of this run. */
class LinkageTakeawayRule extends UiDialogCloseable {
  dateText!: RichText;

  override init(): void {
    const info = ActivityDataMgr.instance.getActivityStatus(EActivityType.TakeawayActivity);
    // Without a status both dates are undefined. The condition in the next line keeps them off the
    // screen, so the details then stand alone.
    const [first, last] = info ? runDates(info, LINKAGE_DAYS) : [];
    this.dateText.text = (info ? `活动时间：<br/>${first}00:00----${last}24:00<br/><br/>` : '') + DETAILS;
  }
}

export default prefab(() => {
  const { node, parts } = ruleViews('dialog-takeaway-linkage-rule', 680);
  return node.add(LinkageTakeawayRule, parts).node;
});
