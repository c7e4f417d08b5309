/*
 * Leads through one draw: `init` fills the reel and shows the draws left, `onClickSelect` requests
 * a level, opens the shutter and lets the reel spin, and `onSelectAnimOver` offers to start the
 * level. `ReturnDataManager` holds the levels, the drawn one and the draws left, so the dialog
 * reads them anew after the request. A quick draw starts from `init` without a tap.
 */
import { type Label, type Node, tween } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { bounce, popIn } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { type LevelSelectData, ReturnDataManager } from '../return-data-manager';
import type { ReturnSelectLevelView } from './return-select-level-view';

const returns = ReturnDataManager.instance;

/** A toy slot machine, at which a returning player draws a level and starts it. */
export class DialogReturnLevelSelect extends UiDialog<LevelSelectData> {
  /** The shutter before the reel, and the button that draws. */
  welcomeNode!: Node;
  selectBtn!: UiButton;
  selectNode!: Node;
  view!: ReturnSelectLevelView;
  startBtn!: UiButton;
  returnBtn!: UiButton;
  closeBtn!: UiButton;
  lever!: Node;
  drawsLeft!: Label;
  /** The name of the drawn level. It replaces the machine's name. */
  drawnLevel!: Label;
  light!: Light;
  fan!: Mibo;

  private cancelCb: (() => void) | undefined;
  /** A draw is running, or has been made. */
  private isDrawing = false;

  protected override onLoad(): void {
    for (const button of [this.closeBtn, this.returnBtn]) button.onClick(() => this.onClickClose(), 0.5 * SECOND);
    this.selectBtn.onClick(() => void this.onClickSelect(), 0.5 * SECOND);
    this.startBtn.onClick(() => returns.startReturnLevel(), 0.5 * SECOND);
    this.fan.wear('own');
  }

  override init({ quickSelect, cancelCb }: LevelSelectData): void {
    this.cancelCb = cancelCb;
    // A draw that runs or is made keeps its reel; refilling it would put other levels over the
    // drawn one.
    if (this.isDrawing) return;
    this.view.preShow(returns.maps);
    this.showDrawsLeft();
    if (quickSelect) void this.onClickSelect(true);
  }

  private async onClickSelect(isQuick = false): Promise<void> {
    if (this.isDrawing) return;
    // Set before the first wait, so that a second tap can't start another draw. It stays set after
    // a success and is cleared only when the request brings no level.
    this.isDrawing = true;
    if (isQuick) this.welcomeNode.active = false;
    tween(this.lever)
      .to(0.18, { scaleY: -0.7 }, { easing: 'quadIn' })
      .to(0.5, { scaleY: 1 }, { easing: 'backOut' })
      .start();
    // The order matters: `selectMap` is read only once the request has succeeded, so a level drawn
    // earlier isn't taken for this one.
    const drawn = (await this.wait(returns.reqSelectMap())) && returns.selectMap;
    if (!drawn) {
      this.isDrawing = false;
      // A quick draw shows no button to try again.
      if (isQuick) this.onClickClose();
      return;
    }
    this.showDrawsLeft();
    tween(this.welcomeNode).to(0.2, { scale: 0 }).set({ active: false }).start();
    await popIn(this.selectNode, { delay: 0.1, seconds: 0.2 });
    await this.view.startAnim(drawn);
    this.onSelectAnimOver();
  }

  private onSelectAnimOver(): void {
    for (const { node } of [this.startBtn, this.returnBtn]) popIn(node, { seconds: 0.2 });
    bounce(this.view.middle.node, { by: 1.12 });
    this.drawnLevel.text = this.view.middle.levelTitle.text;
    popIn(this.drawnLevel.node);
    this.light.shine();
    this.fan.play('Jump2', 0);
  }

  /**
   * Starting the level doesn't come through here, so `cancelCb` hears only of leaving by a button
   * or after a failed quick draw.
   */
  private onClickClose(): void {
    this.cancelCb?.();
    this.close();
  }

  private showDrawsLeft(): void {
    this.drawsLeft.text = `还能抽 ${returns.leftSelectTimes} 次`;
  }
}
