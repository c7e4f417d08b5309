/*
 * Shows or hides its node according to the payment state and, while it is due, rewrites the
 * remaining time and the icon every second. Loading subscribes to two events, and each runs the
 * same check as the start. When that check shows the node, it also sets the tick going.
 */
import { use } from '#core/feature';
import { PayState } from '#core/player/pay-state';
import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import { Component, type Label, type Picture, type Sprite } from '#engine';
import type { UiButton } from '#ui/dialog';
import { MonthlyCardUpdateEvent, Pay } from '../../pay/pay.api';
import { Shop, StorePage } from '../shop.api';
import { cardTimeLeft, noCardText } from './card-time';

/** Shows players with a card how long it runs, and leads to the store. */
export class VipBtn extends Component {
  btn!: UiButton;
  timeLabel!: Label;
  icon!: Sprite;
  activeFrame!: Picture;
  inactiveFrame!: Picture;

  setDown(): void {
    // Fills the label and icon right away, so no stale text shows before the first tick.
    this.onTimer();
    this.schedule(this.onTimer, 1);
  }

  onTimer(): void {
    const left = cardTimeLeft(false);
    this.timeLabel.text = left ? `${left}后到期` : noCardText();
    this.icon.picture = left ? this.activeFrame : this.inactiveFrame;
  }

  protected override onLoad(): void {
    this.btn.onClick(() => PayState.instance.payOpen && use(Shop)?.openStore(StorePage.Cards));
    for (const event of [MonthlyCardUpdateEvent, ChallengeInfoEvent]) event.on(this.showIfDue, this);
    this.showIfDue();
  }

  private showIfDue(): void {
    const { payOpen, adFree } = PayState.instance;
    // All three conditions must hold. Without the Pay feature the last one is undefined, which
    // Boolean turns into false.
    this.node.active = payOpen && adFree && Boolean(use(Pay)?.isShowBenefitBtn);
    if (this.node.active) this.setDown();
  }
}
