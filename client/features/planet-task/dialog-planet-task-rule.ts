/*
 * Fills the rules dialog with the daily rules or, for `isTeam`, the weekly ones, as lines joined
 * by `<br/>`.
 */
import type { Dialogs } from '#core/res-config';
import type { RichText } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';

/**
 * This entry gives the dialog its argument type, which the class and `init` both look up by the
 * same key.
 */
declare module '#core/res-config' {
  interface Dialogs {
    planetTaskRulePop: { isTeam: boolean };
  }
}

const EXPERIENCE =
  '完成任务将获取对应的星球经验,当前等级经验集满星球将会升级,升级后的星球将可以容纳更多成员。(最多可以容纳20名成员)';
/**
 * The empty first entry turns into a blank line above the red words once the lines are joined.
 */
const warning = (words: string): string[] => ['', `<color=#ff0000>${words}</color>`];

const daily = [
  '1. 任务刷新时间：每日0:00',
  '2. 个人奖励：完成任务后，可增加星球贡献值，同时任务板将累积任务对应的星星,星星累积到一定数量后,可以领取对应的活跃奖励。',
  `3. 星球奖励：${EXPERIENCE}`,
  ...warning('※退出星球当日不可参与任务,领取活跃奖励。'),
];
const weekly = [
  '1. 任务刷新时间：每周一0:00',
  '2. 个人奖励：完成任务后，可增加星球贡献值。',
  '3. 星球奖励：',
  `    1. ${EXPERIENCE}`,
  '    2. 完成任务可获得星球装扮兑换券，可在星球商店中兑换心仪的星球装扮。',
  ...warning('※奖励将在任务轮次完成时统一发放。'),
];

/** The rules of the daily tasks, or of the weekly one. */
export class DialogPlanetTaskRule extends UiDialogCloseable<Dialogs['planetTaskRulePop']> {
  ruleText!: RichText;

  override init({ isTeam }: Dialogs['planetTaskRulePop']): void {
    this.ruleText.text = (isTeam ? weekly : daily).join('<br/>');
  }
}
