/*
 * Shows one task in full and carries out what the player decides about it. The list calls `init`
 * with a task and its state, and these two settle which buttons appear and how the time is shown.
 * Accepting, revoking and abandoning go to the data manager under a loading cover; their outcome
 * reaches the list by events, and the list then calls back into this panel. The button handlers
 * rely on `task` being set, which holds because the buttons are inside `content`, hidden while
 * there is none.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Component, type Label, type Node, type ProgressBar, type Sprite, stopTweens, tween } from '#engine';
import { isOwnUser } from '#live/guild-race/race-record';
import { ESpaceshipTaskType, type SpaceshipTask } from '#messages/star-fleet';
import { SECOND } from '#schema/times';
import { stopCountdown } from '#ui/countdown';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { StarFleetDataManager } from '../data-manager';
import { dialogStarFleetSurrender } from '../dialogs';
import { StarFleetTaskLoadEvent, StarTaskOngoingState } from '../events';
import { countDownTo } from './count-down-to';
import { goToTask } from './go-to-task';
import { taskIcon } from './offer-item';

const { canReceive, start } = StarTaskOngoingState;
/**
 * 0.1 of delay and 1.5 of filling, plus 0.1 in which the full bar stands still.
 */
const FINISH_SECONDS = 1.7;

/** The numbers that the analytics have for the steps of a task. */
const missions = { accept: 1, go: 2, revoke: 3, finish: 4, abandon: 5 };

const questions = {
  revoke: { title: '撕毁任务', desc: '撕毁任务将消耗当天撕毁次数，确定撕毁吗？', btnStr: '撕毁' },
  abandon: { title: '放弃任务', desc: '放弃任务将浪费你在本次竞赛中一次任务机会，确定放弃吗？', btnStr: '放弃' },
};

const tasks = StarFleetDataManager.instance;
/**
 * 2 hours and 5 minutes give "2小时5分", without the seconds. Below an hour it is minutes and
 * seconds.
 */
const timeText = (hours: number, minutes: number, seconds: number) =>
  hours > 0 ? `${hours}小时${minutes}分` : `${minutes}分${seconds}秒`;

/** The details of the task that the player has tapped, with the buttons to accept it, go there or give it up. */
export class StarTaskDetails extends Component {
  content!: Node;
  /** Revokes an offer, or abandons the player's own task. */
  closeBtn!: Button;
  goBtn!: UiButton;
  acceptBtn!: UiButton;
  icon!: Sprite;
  titleLabel!: Label;
  progressBar!: ProgressBar;
  progressLabel!: Label;
  rewardLabel!: Label;
  timeBox!: Node;
  timeLabel!: Label;

  private task: SpaceshipTask | undefined;
  private index = 0;
  private isOffer = false;

  protected override onLoad(): void {
    this.closeBtn.button.onClick(() => this.giveUp(), SECOND);
    this.acceptBtn.onClick(() => this.accept(), SECOND);
    this.goBtn.onClick(() => {
      this.report('go');
      goToTask(this.task!.TaskType);
    }, SECOND);
    this.defaultState();
  }

  defaultState(): void {
    // The tween calls `showProgress`, which needs a task, so it must stop before the task is
    // cleared.
    stopTweens(this);
    stopCountdown(this.timeLabel);
    this.task = undefined;
    this.content.active = false;
  }

  init(state: StarTaskOngoingState, task: SpaceshipTask | undefined, index: number): void {
    // Clears first, so that a missing task, or one with the ID 0, leaves the panel empty.
    this.defaultState();
    if (!task?.TaskId) return;
    this.task = task;
    this.index = index;
    this.isOffer = state === canReceive;
    this.content.active = true;
    this.icon.picture = taskIcon(task);
    this.titleLabel.text = tasks.getTaskDesc(task);
    this.rewardLabel.text = `${task.Score}`;
    this.showProgress(task.Progress);

    // An offer has a length of time and a taken task has an end, so each state reads its own
    // field. A 0 hides the clock together with its label.
    this.timeBox.active = (this.isOffer ? task.TimeLimit : task.ExpireTime) !== 0;
    // The limit is in minutes: 120 shows as 2 hours, 90 as 1.5.
    if (this.isOffer) this.timeLabel.text = `${task.TimeLimit / 60}小时`;
    else countDownTo(this.timeLabel, task.ExpireTime, timeText);

    const isOwn = state === start && isOwnUser(task.ReceiveUserId);
    // A player with a task can look at other offers but not accept them.
    this.acceptBtn.node.active = this.isOffer && !tasks.myTask;
    // Offers can be revoked by a team manager only, and a taken task abandoned by its owner only.
    // For a mate's task no button is left.
    this.closeBtn.node.active = this.isOffer ? tasks.isTeamManager : isOwn;
    this.closeBtn.label.text = questions[this.isOffer ? 'revoke' : 'abandon'].btnStr;
    this.goBtn.node.active = isOwn;
  }

  /** Fills the bar of a task that the player has finished, and says how long that takes. */
  finishedAnim(task: SpaceshipTask): number {
    // Drawn as an offer, so the clock shows the task's time limit and no countdown starts. The
    // index is of no use here, since the buttons are hidden next.
    this.init(canReceive, task, 0);
    for (const { node } of [this.closeBtn, this.acceptBtn, this.goBtn]) node.active = false;
    this.report('finish');
    // `init` has set the bar to the task's own progress, so it is emptied before it fills.
    this.showProgress(0);
    tween(this)
      .delay(0.1)
      .to(1.5, {}, { onStep: (ratio) => this.showProgress(task.MaxProgress * ratio) })
      .start();
    return FINISH_SECONDS;
  }

  private showProgress(progress: number): void {
    const { MaxProgress, TaskType } = this.task!;
    // A task with 0 of 0 would give NaN, which becomes 0 here. For 3 of 8 it is 37.5, rounded to
    // 38, and the bar stands at 0.38.
    const percent = Math.round((100 * progress) / MaxProgress) || 0;
    const isDaily = TaskType === ESpaceshipTaskType.ESpaceshipMainGame;
    // The filling animation passes fractions, hence the rounding down: half of 5 is 2.5 and shows
    // as 2/5.
    this.progressLabel.text = isDaily ? `${percent}%` : `${Math.floor(progress)}/${MaxProgress}`;
    this.progressBar.progress = percent / 100;
  }

  private accept(): void {
    void this.take(tasks.reqAcceptSpaceshipTask(this.index, this.task!.TaskId));
    this.report('accept');
  }

  private giveUp(): void {
    // Copied now, because the panel may show another task by the time the player confirms.
    const { index, isOffer } = this;
    const { TaskId } = this.task!;
    const step = isOffer ? 'revoke' : 'abandon';
    const func = () =>
      void this.take(
        isOffer ? tasks.reqAdminRevokeSpaceshipTask(index, TaskId) : tasks.reqAbandonSpaceshipTask(index, TaskId),
      );
    openDialog(dialogStarFleetSurrender, { ...questions[step], func });
    this.report(step);
  }

  /** Covers the console until the step has its answer, and the items are in their places. */
  private async take(step: Promise<void>): Promise<void> {
    StarFleetTaskLoadEvent.emit(true);
    await this.wait(step);
    // After an accepted task the list waits just as long before it rebuilds the row of members.
    await this.wait(0.1);
    StarFleetTaskLoadEvent.emit(false);
  }

  private report(step: keyof typeof missions): void {
    // Reads the shown task, so it has to be called while one is set.
    reportTACommon('airship', { mission: missions[step], type: this.task!.TaskType });
  }
}
