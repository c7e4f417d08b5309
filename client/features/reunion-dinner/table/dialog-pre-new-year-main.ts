import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import type { Label, Node, ProgressBar } from '#engine';
import { host } from '#host/hosts';
import { WxSdk } from '#host/wechat/wx-sdk';
import { LS2C_ClaimNewYearDinnerReward_Ack } from '#messages/seasonal-dinner';
import { NO_ANSWER } from '#net/ask';
import { preNewYearMissionId } from '#schema/dinner';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { type Button, paintButton } from '#ui/kit';
import { Invite } from '../../invite/invite.api';
import { Click, reportClick } from '../clicks';
import { bringPrizeLetters } from '../dinner-dialog';
import { PreNewYearDataManager, type PreNewYearTask } from '../pre-new-year-data-manager';
import type { TicketWays } from '../pre-newyear-btn';

export interface TaskRow {
  /** The part of the row that fades when the task is done. */
  content: Node;
  progressBar: ProgressBar;
  progressLabel: Label;
  go: Button;
}

const data = PreNewYearDataManager.instance;
const { liveMisiion, shareMission } = preNewYearMissionId;
const { Success, ActivityNotOpen } = LS2C_ClaimNewYearDinnerReward_Ack.AckCode;
const DONE = 0x2cce00;
const NO_TASK = '拉取任务失败，请稍后重试';

function partDone({ progress, maxProgress }: PreNewYearTask): number {
  if (progress === 100) return 1;
  return maxProgress === 0 ? Number(progress > 0) : Math.min(1, progress / maxProgress);
}

const isDone = (task: PreNewYearTask): boolean => task.missionCount === task.maxMissionCount;

/** Why the player can't do a task here, if so. Only WeChat has the live show, and some hosts can't share. */
function obstacleOf(id: number): string {
  if (id === liveMisiion && !isPlatform(Platform.wx)) return '请在微信小游戏中预约直播';
  return id === shareMission && !host().share ? '当前平台暂不支持分享' : '';
}

/** The dinner's table: how many cards the player may scratch, and the three ways to earn one. */
export class DialogPreNewYearMain extends UiDialogCloseable<TicketWays> {
  scatchNumLabel!: Label;
  scratchBtn!: UiButton;
  myPrizeBtn!: UiButton;
  helpBtn!: UiButton;
  /** In the order of the tasks' ids. */
  rows!: TaskRow[];
  /** The tag that moves along the progress bar of the invitations. */
  shareProgress!: { node: Node; label: Label };

  private scratchNum = 0;
  private ways: TicketWays | undefined;

  protected override async onLoad(): Promise<void> {
    bringPrizeLetters();
    if (!(await this.fetch())) return;
    for (const [at, handle] of [this.book, this.invite, this.play].entries())
      this.rows[at]!.go.button.onClick(() => void handle.call(this), SECOND);
    this.helpBtn.onClick(() => openDialog(ResConfig.preNewYearRule), SECOND);
    this.myPrizeBtn.onClick(() => openDialog(ResConfig.preNewYearGiftBox), SECOND);
    this.scratchBtn.onClick(() => this.draw(), SECOND, { single: true });
    void use(Invite)?.reqInviteInfo();
  }

  override init(ways: TicketWays): void {
    this.ways = ways;
  }

  private async fetch(): Promise<boolean> {
    const info = await this.wait(data.getUserInfoData(true).catch(() => undefined));
    if (!info) tell(NO_ANSWER);
    else {
      this.showCount(info.scratchCardCount);
      this.fillRows();
    }
    return info !== undefined;
  }

  private showCount(count: number): void {
    this.scratchNum = Math.max(0, count);
    this.scatchNumLabel.text = `${this.scratchNum}`;
    this.scratchBtn.refuse(count > 0 ? '' : '暂无抽奖次数');
  }

  private fillRows(): void {
    for (const task of data.preNewYearPlayerInfo?.tasks ?? []) {
      const row = this.rows[task.id - 1];
      if (!row) continue;
      const part = partDone(task);
      row.go.node.active = true;
      row.go.button.refuse(isDone(task) ? '' : obstacleOf(task.id));
      row.progressBar.progress = part;
      row.progressLabel.text = `${task.missionCount}/${task.maxMissionCount}`;
      if (part === 1) {
        row.content.opacity = 120;
        paintButton(row.go, 'ink', 'small');
        Object.assign(row.go.label, { text: '已完成' }).node.tint = DONE;
      }
      if (task.id !== shareMission) continue;
      this.shareProgress.node.set({ active: true, x: row.progressBar.node.width * (part - 0.5) });
      this.shareProgress.label.text = `${task.progress}名`;
    }
  }

  private async draw(): Promise<void> {
    const newGame = InPlay.watch();
    const claim = await data.getRewardDataList().catch(() => undefined);
    // Players who have left the table still see their prize, but not during a game.
    if (claim?.code === Success) await newGame();
    else if (!this.isValid) return;
    // The server may have drawn, and only the answer was lost. Then the prize is in the list that is loaded here.
    if (!claim) await this.fetch();
    else if (claim.code === Success) {
      reportClick(Click.Draw, { desc: claim.rewards.at(-1)?.title ?? '异常奖励' });
      openDialog(ResConfig.preNewYearScratch, { data: claim });
      if (this.isValid) this.showCount(this.scratchNum - 1);
    } else if (claim.code === ActivityNotOpen) tell('不在活动期间');
    else {
      tell('当前没有可抽奖次数');
      this.showCount(0);
    }
  }

  private async book(): Promise<void> {
    const task = this.taskOf(liveMisiion);
    if (!task) return;
    reportClick(Click.Live);
    const question = { title: '预约直播', content: '预约直播，获取抽奖次数', confirmText: '预约' };
    // Outside WeChat nothing can be booked, so only the row of a finished task leads here.
    if (!(isPlatform(Platform.wx) ? await WxSdk.reserveLive(question) : isDone(task))) return;
    if (isDone(task)) return tell('任务已完成');
    // The booking may count, and only the answer was lost. So this asks the server what the player has.
    if (!(await this.wait(data.reqLiveReservation()))) return void this.fetch();
    this.showCount(this.scratchNum + 1);
    this.fillRows();
  }

  private async invite(): Promise<void> {
    const task = this.taskOf(shareMission);
    if (!task) return;
    if (isDone(task)) tell('任务已完成');
    else if (await data.anniversaryShare()) reportClick(Click.Share);
    else tell(NO_TASK);
  }

  private play(): void {
    reportClick(Click.Play);
    this.ways?.planetGainCb();
    this.close();
  }

  private taskOf(id: preNewYearMissionId): PreNewYearTask | undefined {
    const task = data.preNewYearPlayerInfo?.tasks.find((each) => each.id === id);
    if (!task) tell(NO_TASK);
    return task;
  }
}
