import { reportTACommon } from '#core/analytics/analytics';
import { Component, type Label, stopTweens, tween } from '#engine';
import { BETS } from '#schema/planet-wheel';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { PlanetSlotMgr } from './planet-slot-mgr';

/** A button with a figure, which plays `animation` when the button is pressed. */
export interface Step {
  button: UiButton;
  figure: Spine;
  animation: 'add2' | 'minus2';
}

/** The multiplier of a turn, and what a turn then costs. */
export class SlotOdds extends Component {
  oddsAddBtn!: Step;
  oddsSubBtn!: Step;
  /** The label that shows, and the one that slides out. */
  oddsNums!: [Label, Label];
  coinNum!: Label;
  isLocked = false;
  /** The bet's place in `BETS`. The server gets it as `ratio`. */
  index = 0;

  get price(): number {
    return BETS[this.index]! * PlanetSlotMgr.instance.oneBetPrice;
  }

  showPrice(): void {
    this.coinNum.text = `-${this.price}`;
  }

  protected override onLoad(): void {
    for (const [step, by] of [
      [this.oddsAddBtn, 1],
      [this.oddsSubBtn, -1],
    ] as const) {
      void step.figure.loadSpine('planet-wheel/step');
      step.figure.play(step.animation);
      step.button.onClick(() => this.change(step, by), 0.5 * SECOND);
    }
    this.oddsNums[0].text = `${BETS[0]}倍`;
    this.showPrice();
  }

  private change({ figure, animation }: Step, by: number): void {
    if (this.isLocked) return;
    figure.play(animation);
    const [now, before] = this.oddsNums;
    const bet = BETS[this.index + by];
    stopTweens(now.node);
    if (!bet) {
      tween(now.node)
        .to(0.02, { x: -10 * by })
        .to(0.02, { x: 0 })
        .start();
      return;
    }
    this.index += by;
    before.text = now.text;
    now.text = `${bet}倍`;
    const aside = by * now.node.parent!.width;
    tween(now.node).set({ x: aside }).to(0.1, { x: 0 }, { easing: 'backOut' }).start();
    tween(before.node).set({ x: 0 }).to(0.1, { x: -aside }, { easing: 'backOut' }).start();
    this.showPrice();
    reportTACommon('airship', { roller_times: this.index + 1 });
  }
}
