import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { PopManagerNew, type UiButton } from '#ui/dialog';

/** For developers: offers WeChat's share of a win without one. No place has it. */
export class DebugWxStatusShareBtn extends Component {
  shareBtn!: UiButton;

  protected override onLoad(): void {
    this.shareBtn.onClick(() => {
      if (isPlatform(Platform.wx))
        PopManagerNew.instance.open(ResConfig.challengeSuccShare, { showPopData: { closeCb() {} } });
    }, 2000);
  }
}
