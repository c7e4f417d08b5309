/*
 * Shows the rewards for passed levels and lets the player claim them. `init` turns the data
 * manager's rewards into views, fills rows, marks and bar, and starts the opening animation; after
 * a level it also adds one pass and moves the bar on. A claim goes out through the data manager,
 * and the rows change when its `rewarded` event comes, not at the tap. Rows, marks and rewards are
 * matched by index, so the reward list has to keep its order while the panel is open.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events, type Label, type Node, stage, tween } from '#engine';
import { openRulePage } from '#live/panel/rule-pages';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { type UiButton, UiDialog } from '#ui/dialog';
import { colours } from '#ui/theme';
import { GameEndEvent } from '../../match/match.api';
import { ThemeDataMgr } from '../theme-data-mgr';
import type { RewardView, ThemeRewardConditionItem } from './theme-reward-item';
import type { ThemeRewardProgress } from './theme-reward-progress';

const data = ThemeDataMgr.instance;

/** All times of the opening animation are multiples of this. */
const S = 0.33;
export const CELL_SCALE = 0.8;

/** Scales a node a little beyond its goal, then a little below it, and then to it. */
function elastic(node: Node, field: 'scale' | 'scaleX', delay: number, goal = 1, overshoot = 0.2): void {
  // The three steps take a half, a third and a sixth of this, together about 0.1 seconds. With a
  // goal of 0.8 and an overshoot of 0.2 the node goes to 1, then 0.7, then 0.8.
  const seconds = 0.3 * S;
  // Set at once and not in the tween, so that the node stays unseen during the delay.
  node[field] = 0;
  tween(node)
    .delay(delay)
    .to(seconds / 2, { [field]: goal + overshoot })
    .to(seconds / 3, { [field]: goal - overshoot / 2 })
    .to(seconds / 6, { [field]: goal })
    .start();
}

/** The rewards for passed levels. With `inGame` it also counts the pass that the player has just made. */
export class DialogThemeRewardPanel extends UiDialog<{ inGame: boolean }> {
  leftBlock!: Node;
  rightBlock!: Node;
  centerShadow!: Node;
  titleIcon!: Node;
  rewardItems!: ThemeRewardConditionItem[];
  /** The marks on the bar. */
  rewardNodes!: Node[];
  ruleButton!: UiButton;
  backButton!: UiButton;
  progress!: ThemeRewardProgress;
  blackOutBg!: Node;
  actTimeLabel!: Label;

  private inGame = false;
  private rewards: RewardView[] = [];
  /**
   * The bar's resting y, read at the first `init` only, because `playShow` moves the bar below the
   * screen and a later reading could catch it on its way.
   */
  private barHome: number | undefined;

  protected override onLoad(): void {
    stage.root.on('resize', this.fit, this);
    this.fit();
    this.backButton.onClick(() => this.leave(), SECOND);
    this.ruleButton.onClick(() => openRulePage(data.activityType), SECOND);
    data.eventMgr.rewarded.on(this.showClaimed, this);
  }

  override init({ inGame }: { inGame: boolean }): void {
    this.inGame = inGame;
    this.barHome ??= this.progress.node.y;
    // The views are new objects, so a row that sets `IsClaimed` leaves the data manager's own
    // entry alone.
    this.rewards = data
      .getRewardData()
      .map(({ id, dropId, passCount, isGot }) => ({ Id: id, DropId: dropId, Target: passCount, IsClaimed: isGot }));
    if (this.rewards.length === 0) return;
    const score = data.getPassCount();
    for (const [index, reward] of this.rewards.entries()) {
      this.rewardItems[index]?.init(reward, score, (wanted) => void this.claim(wanted));
      const mark = this.rewardNodes[index];
      if (mark) mark.set({ active: true, x: this.progress.offsetOf(this.partOf(reward.Target)) });
    }
    this.mark(score);
    this.progress.Progress = this.partOf(score);
    countdown(this.actTimeLabel, data.getEndTime());
    const seconds = this.playShow();
    if (!inGame) return;
    // `score` was read before this, so the rows and the bar first show the old count, and the
    // tween below leads to the new one.
    data.addPassCount(1);
    // Waits for the opening animation. With a highest target of 7 and 2 earlier passes, the bar
    // runs from 0.286 to 0.439, which is 3/7 and a little more, so the marker ends just past the
    // third pass. The setter cuts anything above 1.
    tween(this.progress)
      .delay(seconds)
      .to(1, { Progress: this.partOf(score + 1) + 0.01 })
      .call(() => this.mark(score + 1))
      .start();
  }

  private fit(): void {
    const { width, height } = stage.visible;
    // Each half is 375 wide, half of 750, until the screen is wider in proportion than 750 by
    // 1624. At 1000 by 1624 the factor is 1.33 and each half becomes 500, so the two still cover
    // the width.
    for (const side of [this.leftBlock, this.rightBlock]) side.width = 375 * Math.max(1, 1624 / 750 / (height / width));
  }

  private partOf(passes: number): number {
    // Without rewards `Math.max` gives -Infinity, and the check below turns that into 0, as it
    // does a highest target of 0, which could not be divided by.
    const highest = Math.max(...this.rewards.map(({ Target }) => Target));
    return highest > 0 ? passes / highest : 0;
  }

  private mark(score: number): void {
    for (const [index, { Target }] of this.rewards.entries()) {
      this.rewardItems[index]?.updateProgress(score);
      const mark = this.rewardNodes[index];
      if (mark) mark.tint = score >= Target ? colours.mintEdge : colours.white;
    }
  }

  /** Closes the two halves of the curtain, and pops everything up in front. Returns how many seconds that takes. */
  private playShow(): number {
    const { leftBlock, rightBlock, progress } = this;
    // The running start time of each step: the curtain takes 0.066 seconds, the first row follows
    // 0.165 later, and each row adds 0.099. With four rows, hidden ones included, 0.627 is
    // returned, which is when the two buttons begin to pop up.
    let time = 0.2 * S;
    tween(this.blackOutBg.set({ opacity: 0 }))
      .to(time, { opacity: 230 })
      .start();
    leftBlock.x = -leftBlock.width;
    rightBlock.x = rightBlock.width;
    for (const side of [leftBlock, rightBlock]) tween(side).to(time, { x: 0 }).start();
    tween(this.centerShadow.set({ tint: colours.lilacEdge }))
      .delay(time)
      .to(0.6 * S, { tint: colours.white })
      .start();
    progress.node.y = -(stage.visible.height / 2 + 600);
    tween(progress.node)
      .delay(time)
      .to(0.5 * S, { y: this.barHome! })
      .start();
    elastic(this.titleIcon, 'scaleX', time, 1, 0.1);
    time += 0.5 * S;
    for (const row of this.rewardItems) {
      elastic(row.ConditionNode, 'scaleX', time);
      elastic(row.RewardNode, 'scale', time, CELL_SCALE);
      time += 0.3 * S;
    }
    for (const { node } of [this.ruleButton, this.backButton]) elastic(node, 'scale', time);
    return time;
  }

  private async claim({ Id, Target }: RewardView): Promise<void> {
    if (data.getPassCount() < Target) return;
    if (this.rewards.length === 0) return tell('奖励数据是空');
    await data.reqGetThemeReward(Id);
  }

  /** Runs after every claim, even if the claim began before this dialog was opened, or its answer was lost. */
  private showClaimed(): void {
    for (const [index, { isGot }] of data.getRewardData().entries()) if (isGot) this.rewardItems[index]?.SetReceived();
  }

  private leave(): void {
    // After a level, leaving the panel also ends the game. Opened from the theme scene, it only
    // closes.
    if (this.inGame) {
      events.emit(EMITKEY.SHOWMAINLAYER);
      GameEndEvent.emit(false, 0);
    }
    this.close();
  }
}
