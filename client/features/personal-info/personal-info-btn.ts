/*
 * Handles a tap on the menu entry: it gets the player's own card, emits `HideMenuEvent` and opens
 * the dialog by the card's `fid`. If there is no card, it returns before the event.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { HideMenuEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import { PersonalInfoMgr } from './personal-info-mgr';

/** Opens the player's own card. The card then asks the server for its latest state. */
export class PersonalInfoBtn extends Component {
  btn!: UiButton;

  protected override onLoad(): void {
    this.btn.onClick(() => void this.open(), SECOND);
  }

  private async open(): Promise<void> {
    reportTACommon('race_click', { action: 22 });
    const card = await this.wait(PersonalInfoMgr.instance.reqSelfInfo());
    if (!card) return tell('获取个人信息失败');
    HideMenuEvent.emit();
    // Forced, so it opens even while `player_card_open` is off.
    PersonalInfoMgr.instance.showInfo({ fid: card.fid }, true);
  }
}
