/*
 * Offers a winner a picture for their status, and calls closeCb when they go on. The share button
 * leads to goOn after a successful share, the close buttons lead there through closeCallBack, and
 * a failed share leaves the dialog open for another try. The reported steps are 1 for shown, 2 for
 * share tapped, 3 for shared and 4 for gone on without sharing.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { getEnvConfig } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { WxSdk } from '#host/wechat/wx-sdk';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';

interface ChallengeSuccShareData {
  /** Called when the player goes on. */
  closeCb?: () => void;
}

/** Counts the player's steps, for analytics. */
const report = (action: 1 | 2 | 3 | 4): void => reportTACommon('wx_status', { action });

/** Offers winners in WeChat to show the win in their status. */
export class DialogChallengeSuccShare extends UiDialogCloseable<ChallengeSuccShareData> {
  mibo!: ScatteredSpineSetter;
  shareBtn!: Button;

  private closeCb?: () => void;

  protected override onLoad(): void {
    this.shareBtn.button.onClick(() => this.onClickShare(), 2 * SECOND);
  }

  override init({ closeCb }: ChallengeSuccShareData): void {
    report(1);
    this.mibo.wear('own', 'Finish2');
    this.closeCb = closeCb;
    this.closeCallBack = () => this.goOn(4);
  }

  private async onClickShare(): Promise<void> {
    // Outside WeChat the button just goes on, and step 2 isn't counted.
    if (!isPlatform(Platform.wx)) return this.goOn(4);
    report(2);
    const isFeast = ActivityDataMgr.instance.checkActivityOpen(EActivityType.CelebrationActivity);
    const isShared = await WxSdk.showShareImageMenu(`${getEnvConfig().cfgHost}images/wx_status/${isFeast ? 2 : 1}.png`);
    tell(isShared ? '分享成功' : '分享失败');
    // The player may have closed the dialog while the share was under way. Without the check,
    // closeCb would run and a step would be counted a second time.
    if (isShared && this.isValid) this.goOn(3);
  }

  private goOn(step: 3 | 4): void {
    this.close();
    report(step);
    this.closeCb?.();
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    challengeSuccShare: ChallengeSuccShareData;
  }
}
