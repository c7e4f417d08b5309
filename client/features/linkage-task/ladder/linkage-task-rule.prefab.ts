/*
 * Builds the rules dialog of a linked game. The prefab takes its views from ruleViews and hands
 * them to the component, whose init later writes all the rules as one block of rich text.
 */
import { format } from '#core/time/dates';
import { prefab, type RichText } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { UiDialogCloseable } from '#ui/dialog';
import type { RuleData } from '../linkage-res';
import { ruleViews } from '../rule-views';

/** "3月5日0:00" */
const moment = (seconds: number): string => format('m月d日h:mm', new Date(seconds * 1000));

/** The rules of a linked game's missions, with the run's times where they are known. */
class LinkageTaskRule extends UiDialogCloseable<RuleData> {
  dateText!: RichText;

  override init({ gameName, activityId }: RuleData): void {
    // An empty name falls back to a generic wording, so the sentences that mention the game still
    // read.
    const name = gameName || '指定游戏';
    const info = ActivityDataMgr.instance.getActivityStatusById(activityId);
    // The status of the activity decides between two texts: without one there are no times to
    // print, so the shorter list without a period is used.
    const lines = info
      ? [
          `活动时间:${moment(info.startTime)}---${moment(info.endTime)}`,
          '活动详情:',
          '1.每日0:00会刷新不同的任务，完成任务即可领取当天奖励。',
          `2.首次完成登录任务需要跳转到${name}且完成其新手引导流程。`,
          `3.首次跳转到${name}且完成新手引导流程后，可获得${name}中限定奖励。`,
        ]
      : [
          '活动详情:',
          '1.每日0:00会刷新不同的任务,完成任务即可领取当天奖励。',
          `2.首次完成任务时,需要点击活动页的前往按钮跳转到${name}后完成。`,
        ];
    this.dateText.text = lines.join('<br/>');
  }
}

export default prefab(() => {
  const { node, parts } = ruleViews('dialog-linkage-rule', 740);
  return node.add(LinkageTaskRule, parts).node;
});
