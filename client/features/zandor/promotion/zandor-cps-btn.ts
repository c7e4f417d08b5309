// Nothing in the game uses this.

import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { MainBtnBase } from '#live/button/main-btn-base';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';
import { EPlanetCpsType } from '../../planet/planet.api';

/** An entrance to the invitation, for any row of the hall's buttons. It follows a switch, and no activity. */
export class ZandorCpsBtn extends MainBtnBase {
  protected override onLoad(): void {
    this.redDot.active = false;
    this.btn.onClick(() => this.btnClick(), SECOND);
  }

  protected override async onEnable(): Promise<void> {
    await this.wait(GameModelDataManager.instance.whenKnown());
    if (!isPlatform(Platform.wx) || !this.checkOpen()) this.node.destroy();
  }

  protected override checkOpen(): boolean {
    return GameModelDataManager.instance.isOpen('wxToZandor');
  }

  protected override btnClick(): void {
    this.redDot.active = false;
    openDialog(ResConfig.zandorCpsPop, { type: EPlanetCpsType.zandor });
  }
}
