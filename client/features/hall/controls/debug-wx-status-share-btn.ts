// Nothing in the game uses this.

import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';

/** For developers: offers WeChat's share of a win without one. No place has it. */
export class DebugWxStatusShareBtn extends Component {
  shareBtn!: UiButton;

  protected override onLoad(): void {
    this.shareBtn.onClick(() => {
      if (isPlatform(Platform.wx)) openDialog(ResConfig.challengeSuccShare, { closeCb() {} });
    }, 2 * SECOND);
  }
}
