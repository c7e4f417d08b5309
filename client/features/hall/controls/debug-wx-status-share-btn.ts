// Nothing in the game uses this.

import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';

/** For developers: opens WeChat's dialog for sharing a win without a win. */
export class DebugWxStatusShareBtn extends Component {
  shareBtn!: UiButton;

  protected override onLoad(): void {
    this.shareBtn.onClick(() => {
      if (isPlatform(Platform.wx)) openDialog(ResConfig.challengeSuccShare, { closeCb() {} });
    }, 2 * SECOND);
  }
}
