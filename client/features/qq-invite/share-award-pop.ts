import { reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { checkTime, formatTime } from '#core/text/time-texts';
import type { Label, Node } from '#engine';
import { share } from '#host/sdk';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { countdown } from '#ui/countdown';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Spine } from '#ui/mascot/spine';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { AwardState, Invite } from '../invite/invite.api';

function timeLeft(seconds: number): string {
  const [d, h, m, s] = formatTime(seconds * 1000).map(checkTime);
  return `活动剩余时间：${d === '00' ? `${h}时${m}分${s}秒` : `${d}天${h}时${m}分`}`;
}

/** A road with a stop for each invited friend. The car drives to every stop that is earned, and takes its prize. */
export class ShareAwardPop extends UiDialogCloseable {
  timeTxt!: Label;
  shareBtn!: UiButton;
  heads!: HeadAtlasDialogBase;
  headList: Node[] = [];
  prizes: ItemIcon[] = [];
  carAnim!: Spine;
  uiAnim!: Spine;

  override init(): void {
    this.showButtons(false);
    this.showInfo();
  }

  override async animAfter(): Promise<void> {
    const invite = use(Invite);
    if (invite && !invite.getInviteInfo()) {
      // The hall's question got no answer, so ask again. Meanwhile the player can leave.
      this.showButtons(true);
      await this.wait(invite.reqInviteInfo());
      this.showButtons(false);
      this.showInfo();
    }
    while (await this.claimNextStage());
    this.showButtons(true);
  }

  protected override onLoad(): void {
    this.shareBtn.onClick(() => {
      share(() => {});
      reportTACommon('race_click', { action: 15 });
    });
  }

  private showInfo(): void {
    const info = use(Invite)?.getInviteInfo();
    this.idle(info?.awardInfo.map(({ state }) => state).lastIndexOf(AwardState.Got) ?? -1);
    if (!info) return;
    for (const [stage, head] of this.headList.entries()) {
      const [friend, item] = [info.joinedUserIcons[stage], info.awardInfo[stage]?.item];
      head.active = friend !== undefined;
      if (friend) this.heads.setAvatar(head, friend.avatar);
      if (item?.ItemId) this.prizes[stage]!.init({ id: item.ItemId, type: item.ItemType, details: true });
    }
    countdown(this.timeTxt, info.expiring, { format: timeLeft, endText: '活动已结束' });
  }

  /** False when no stage is left to claim, or when claiming fails. */
  private async claimNextStage(): Promise<boolean> {
    const invite = use(Invite);
    const info = invite?.getInviteInfo();
    if (!invite || !info) return false;
    const stage = info.awardInfo.findIndex(
      ({ state }, index) => state !== AwardState.Got && info.joinedUserIcons[index],
    );
    if (stage === -1) {
      RedDotManager.instance.setRedDotCount('game,invite', 0);
      return false;
    }
    const rewards = await invite.reqGetAward(stage);
    if (!rewards) return false;
    const award = invite.getInviteInfo()?.awardInfo[stage];
    // Newer data that came before the answer may have counted the claim already.
    if (award && award.state !== AwardState.Got) {
      award.state = AwardState.Got;
      invite.confirmAmount++;
    }
    await this.drive(stage);
    await ItemDataManager.instance.showBooked(rewards);
    return this.isValid;
  }

  /** Resolves when the car arrives, or when the dialog is closed: the player has the prize in any case. */
  private drive(stage: number): Promise<void> {
    return new Promise((arrive) => {
      if (!this.isValid) return arrive();
      this.whenGone(arrive);
      this.uiAnim.play(`UI${stage + 1}_1`);
      this.carAnim.play(`Car${stage + 1}_1`).then(() => {
        this.idle(stage);
        arrive();
      });
    });
  }

  private idle(lastClaimed: number): void {
    this.carAnim.play(`Car${lastClaimed + 2}_0`, 0);
    this.uiAnim.play(`UI${lastClaimed + 2}_0`, 0);
  }

  private showButtons(areShown: boolean): void {
    if (this.isValid) for (const { node } of [this.shareBtn, ...this.closeBtnArray]) node.active = areShown;
  }
}
