import { reportTACommon } from '#core/analytics/analytics';
import { inTime } from '#core/calls';
import { HideMenuEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { Component } from '#engine';
import type { UiButton } from '#ui/dialog';
import { PersonalInfoMgr } from './personal-info-mgr';

/** Milliseconds after which nobody waits any more for the card. */
const PATIENCE = 10_000;

/** Opens the player's own card, as the server has it now. */
export class PersonalInfoBtn extends Component {
  btn!: UiButton;

  protected override onLoad(): void {
    this.btn.onClick(() => void this.open(), 1000);
  }

  private async open(): Promise<void> {
    reportTACommon('race_click', { action: 22 });
    const asking = PersonalInfoMgr.instance.reqSelfInfo(true);
    const card = await this.wait(inTime(PATIENCE, asking).catch(() => null));
    if (!card) return tell('获取个人信息失败');
    HideMenuEvent.emit();
    PersonalInfoMgr.instance.showInfo({ fid: card.fid }, true);
  }
}
