/*
 * Opens the account's page in Douyin and claims the costume once the player follows. If the page
 * doesn't report that at once, the dialog checks again when the player next returns to the game.
 * Both ways end in the same `claim`.
 */
import { noReenter } from '#core/calls';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { TtFailure } from '#host/douyin/tt';
import { TtSdk } from '#host/douyin/tt-sdk';
import { setOffShow, setOnShow } from '#host/sdk';
import { corvaneRewardGet } from '#net/account-platform';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Mail } from '../../mail/mail.api';

const failures: Record<number, string> = {
  21100: '关注失败与超时',
  10301: '宿主不支持',
  10601: '玩家没有登录',
  21101: '没有绑定想要跳转的抖音号',
};

/** Offers a costume for following the game's account in Douyin. */
export class DialogTtFollowPop extends UiDialogCloseable {
  goBtn!: UiButton;

  protected override onLoad(): void {
    this.goBtn.onClick(() => void this.goToAccount(), 2 * SECOND);
  }

  private async goToAccount(): Promise<void> {
    try {
      if (await TtSdk.openAwemeUserProfile()) await claim();
      else if (this.isValid) setOnShow(this.checkAgain, this);
    } catch (failure) {
      // A failure without a number or with one not listed finds no words and stays silent.
      const words = failures[(failure as TtFailure | undefined)?.errNo ?? 0];
      if (words) tell(words);
    }
  }

  private async checkAgain(): Promise<void> {
    // Each visit to the account gets one check; another tap on the button registers the next.
    setOffShow(this.checkAgain, this);
    // A check that fails counts as not following.
    if (await TtSdk.checkFollowAwemeState().catch(() => 0)) await claim();
  }
}

/** Runs once at a time, because players can tap again while a claim is still under way. */
const claim = noReenter(async () => {
  if (!(await corvaneRewardGet('DyWatchReward'))) return;
  tell('领取成功，奖励将在5分钟后发送到邮件中');
  void use(Mail)?.getMailSetRed(true);
});
