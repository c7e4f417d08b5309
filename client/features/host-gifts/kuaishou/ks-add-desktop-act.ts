import { isPlatform, Platform } from '#core/environment/platform-utils';
import { KsSdk } from '#host/kuaishou/ks-sdk';
import { EActEntranceContainerType, EActPriority, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';

export const KS_DESKTOP_ENTRANCE = 'pop-dialog/dialog-ks-addDesktop/prefab/dialog-ks-addDesktop-btn';

/** Lets Kuaishou's players put the game on their desktop. When it is its turn to pop up, it shows nothing. */
export class KsAddDesktopAct extends BaseAct {
  readonly actType = EActType.KsAddDesktop;
  override readonly eventConfigs = [this.event(EActPriority.KsAddDesktopActRewardPop, '快手加桌面')];
  override readonly entranceConfigs = [this.entrance(KS_DESKTOP_ENTRANCE, EActEntranceContainerType.TopRight, 10)];
  override actEntranceVisible = true;

  async initAct(): Promise<void> {
    if (!isPlatform(Platform.ks)) return;
    this.actState = EActState.Active;
    this.requestFocus(EActPriority.KsAddDesktopActRewardPop);
  }

  override onClickEntrance(): void {
    KsSdk.addDesktop();
  }
}
