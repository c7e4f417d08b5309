import { AssetHandler } from '#core/assets/asset-handler';
import { Log } from '#core/log';
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type Node, Prefab, stopTweens, Timeline, tween } from '#engine';
import { PATIENCE } from '#live/feature-module';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/button/ui-button';
import { PopManagerNew } from '#ui/dialog';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewGuideStepE as Step } from '../../manager/rally-knowledge';
import { chineseConfig } from '../../rally-texts';
import { type GuideStep, type GuideTargets, guideDialogs, guideSteps } from './guide-steps';

const rally = MiboRallyNewManager.instance;
const { itemName } = chineseConfig;

/** The toast if the control of the next step never comes. */
const NOT_THERE = '引导报错1';

const POLL = 0.5;
const MOST_POLLS = 10;
/** Seconds that the guide's pull takes, and that its last tip stays. */
const PULL = 5;
const FAREWELL = 3;
/** Three taps on the exit within this time leave the guide. */
const ESCAPE = SECOND;

/** Leads a newcomer through a first pull. It covers the screen, points at one control, and passes a tap on to it. */
export class MiboRallyNewGuideManager extends Component {
  guidePointNode!: Node;
  /** Its parent is the tip's box. */
  tipLabel!: Label;
  guideBtn!: UiButton;
  exitBtn!: UiButton;

  /** The guide's waits. Null while no guide runs. */
  private run: Timeline | null = null;
  /** The hand is placed, or on its way, and waits for the tap. */
  private isArmed = false;
  private touchExitBtnTimestampCache: number[] = [];

  get isGuiding(): boolean {
    return this.run !== null;
  }

  async showGuide(screen: GuideTargets, onFail: (reason: string) => void): Promise<void> {
    this.run?.stop();
    const run = new Timeline(this);
    this.run = run;
    rally.guideOverlay = this.node;
    PopManagerNew.instance.layOver(this.node);
    this.node.active = true;
    this.disarm();
    try {
      // Load the dialogs first, so that a slow network doesn't use up the polls. But don't cover the screen for ever.
      const coming = guideDialogs.map(({ path }) => new AssetHandler(path, Prefab, this).bring());
      if (!(await this.wait(Promise.all(coming), PATIENCE / 1000))) throw new Error(NOT_THERE);
      await this.doGuide(run, screen);
    } catch (error) {
      Log.Error('引导报错0', error);
      this.run = null;
      this.node.destroy();
      onFail(error instanceof Error ? error.message : `${error}`);
    }
  }

  /** Ends the guide where it is. A tip stays long enough to be read. */
  hide(): void {
    if (!this.run) return;
    this.run.stop();
    this.run = null;
    this.scheduleOnce(this.vanish, this.tipLabel.text ? FAREWELL : 0);
  }

  protected override onLoad(): void {
    this.exitBtn.onClick(() => this.onTouchExitBtn());
  }

  private vanish(): void {
    this.node.active = false;
  }

  private async doGuide(run: Timeline, screen: GuideTargets): Promise<void> {
    let polls = 0;
    while (this.run === run) {
      await run.wait(POLL);
      if (this.isArmed) continue;
      if (++polls > MOST_POLLS) {
        rally.closeAllPop();
        throw new Error(NOT_THERE);
      }
      const step = guideSteps[rally.guideStep];
      // These steps change the tip while their dialog is still on its way.
      if (step?.keepsCount) this.showTip(step.tip, step.tipY);
      const control = step?.control(screen);
      if (!step || !control) continue;
      if (!step.keepsCount) polls = 0;
      this.isArmed = true;
      if (step.isLate) await run.wait(POLL);
      this.showTip(step.tip, step.tipY);
      if (step.size) [this.guideBtn.node.width, this.guideBtn.node.height] = step.size;
      this.moveGuideTo(step.spot?.(screen) ?? control.node, step.offsetY);
      this.guideBtn.onClick(() => void this.onTouchGuideBtn(run, step, control));
    }
  }

  private async onTouchGuideBtn(run: Timeline, step: GuideStep, control: UiButton): Promise<void> {
    this.disarm();
    if (rally.guideStep === Step.touch_refresh_btn) {
      rally.reqFinishGuide();
      this.showTip(`继续拉取${itemName}兑换奖励吧！`);
      this.hide();
      return;
    }
    control.click();
    if (rally.guideStep === Step.touch_confirm_btn) {
      this.isArmed = true;
      this.showTip(`等待${itemName}拉取完成...`, -200);
      await run.wait(PULL);
      this.showTip('');
      this.isArmed = false;
    }
    rally.addGuideStep();
    step.afterTap?.();
  }

  private disarm(): void {
    this.isArmed = false;
    this.guideBtn.node.active = false;
    this.guidePointNode.active = false;
  }

  private moveGuideTo(target: Node, offsetY = 0): void {
    const { guidePointNode: hand } = this;
    const { x, y } = this.node.toLocal(target.toWorld({ x: 0, y: 0 }));
    this.guideBtn.node.set({ active: true, x, y });
    // At the right of the screen the hand's arm would reach beyond the edge.
    hand.set({ active: true, scaleX: rally.guideStep >= Step.touch_exchange_btn ? -1 : 1 });
    stopTweens(hand);
    tween(hand)
      .to(0.5, { x, y: y + offsetY }, { easing: 'sineOut' })
      .start();
  }

  private showTip(words: string | undefined, y?: number): void {
    if (words === undefined) return;
    const box = this.tipLabel.node.parent!;
    this.tipLabel.text = words;
    box.set({ active: words !== '', y: y ?? box.y });
  }

  private onTouchExitBtn(): void {
    const time = DateManager.instance.serverTime;
    const taps = this.touchExitBtnTimestampCache;
    if (time - (taps.at(-1) ?? time) > ESCAPE) taps.length = 0;
    if (taps.push(time) < 3) return;
    if (time - taps.splice(0)[0]! < ESCAPE) rally.exit();
  }
}
