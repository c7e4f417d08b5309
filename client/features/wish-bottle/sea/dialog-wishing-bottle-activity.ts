/*
 * Runs the sea: the player makes a wish or fishes a bottle, and the bottle's animations lead from
 * one step to the next. Each step puts `blockMask` on, plays an animation and continues in its
 * callback, which opens the editor or the paper; closing these rolls the paper up and frees the
 * sea again. `awaited` holds the latest animation, so that the callback of an outdated one is
 * skipped. The network connection opens in `onLoad` and closes in `onDestroy`.
 */
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { bringTypedLetters } from '#core/text/typed-letters';
import { type Node, type Playing, stopTweens, tween } from '#engine';
import type { GameTypeTimeCalc } from '#live/panel/game-type-time-calc';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { popIn } from '#ui/motion';
import { SpringFortune } from '../../spring-fortune/spring-fortune.api';
import type { BottleAnim, BottleFigure } from '../bottle-figure';
import { popConfig } from '../pop-config';
import { WishingBottleManager } from '../wishing-bottle-manager';
import type { WishingBottleSendPaper } from './wishing-bottle-send-paper';

const bottles = WishingBottleManager.instance;

/** The sea, where players make wishes and fish bottles. The connection lasts as long as this dialog is open. */
export class DialogWishingBottleActivity extends UiDialogCloseable {
  activityTimeCalcComp!: GameTypeTimeCalc;
  sendPaper!: WishingBottleSendPaper;
  wishingBtn!: UiButton;
  ruleBtn!: UiButton;
  getBottleBtn!: UiButton;
  myBottleBtn!: UiButton;
  bottleSpine!: BottleFigure;
  /** Covers everything except the bottle and the editor. */
  blockMask!: Node;

  /** The animation that the dialog is waiting for. */
  private awaited: Playing | null = null;

  private get actions(): Node[] {
    return [this.wishingBtn, this.getBottleBtn, this.myBottleBtn].map(({ node }) => node.parent!);
  }

  override init(): void {
    this.activityTimeCalcComp.startCountDown(WishingBottleManager.ActivityType);
    this.preShow();
    this.sendPaper.bindCloseCb((sent) => this.closeWishingPage(sent));
  }

  override animAfter(): void {
    this.blockMaskActive(false);
    for (const [place, node] of this.actions.entries()) popIn(node, { delay: place * 0.1 });
  }

  protected override onLoad(): void {
    // The bottle list gets the same two callbacks as the buttons, so fishing or wishing from there
    // takes the same path.
    const data = { getOneCb: () => void this.getBottle(), openSendCb: () => this.openWishingPage() };
    this.wishingBtn.onClick(data.openSendCb, SECOND);
    this.getBottleBtn.onClick(data.getOneCb, SECOND);
    this.myBottleBtn.onClick(() => openDialog(popConfig.bottleList, data), SECOND);
    this.ruleBtn.onClick(() => openDialog(popConfig.rule), SECOND);
    // The periodic refresh of the red dots rests while this dialog has its connection; `onDestroy`
    // starts it again.
    bottles.redDots.stopRefreshRedDot();
    void bottles.initNet();
    void AddressDataManager.instance.loadCfg();
    bringTypedLetters();
  }

  protected override onDestroy(): void {
    bottles.redDots.startRefreshRedDot();
    bottles.closeNet();
    use(SpringFortune)?.triggerVirtualPop();
  }

  private preShow(): void {
    for (const node of this.actions) node.scale = 0;
    this.bottleIdle(true);
    this.sendPaper.node.active = false;
    // Blocks touches without darkening the sea until `animAfter` lifts the mask and the buoys pop
    // up.
    this.blockMaskActive(true, false);
  }

  private openWishingPage(): void {
    this.blockMaskActive(true);
    void this.playBottleOnceAnim('wishing_paper_open', () => {
      this.bottleSpine.loop('wishing_paper_idle');
      this.sendPaper.showPaper();
    });
  }

  private closeWishingPage(sent: boolean): void {
    // After a sent wish the sea stays blocked for 2 seconds instead of 0.5, which leaves the
    // bottle time for its longer way out.
    void this.putAway(sent ? 'wishing_paper_send' : 'wishing_paper_close', sent ? 2 : 0.5);
  }

  private async getBottle(): Promise<void> {
    this.blockMaskActive(true, false);
    const { ack } = await this.wait(bottles.reqOneBottle());
    const bottle = ack?.wishingBottle;
    // The mask was invisible while the request ran. With a bottle it now darkens the sea behind
    // the paper; without one it is taken away, so the player can fish again.
    this.blockMaskActive(Boolean(bottle));
    if (!bottle) return;
    void this.playBottleOnceAnim('get_bottle_start', () => {
      this.bottleSpine.loop('paper_idle');
      const closeCb = () => this.closeGetBottlePage();
      const data = { bottle, isPop: false, againCb: () => this.getAgainBottle(), closeCb };
      // `onLost` gets the same callback as a normal close. Otherwise a paper dialog that got lost
      // would leave the sea covered and the bottle unrolled.
      openDialog(popConfig.bottlePaper, data, { onLost: closeCb });
    });
  }

  private closeGetBottlePage(): void {
    void this.putAway('close_paper', 0.5);
  }

  /**
   * The mask stays on during the closing animation, and `getBottle` then takes charge of it.
   */
  private getAgainBottle(): void {
    void this.playBottleOnceAnim('close_paper', () => {
      this.bottleIdle();
      void this.getBottle();
    });
  }

  /** Rolls the paper up. The player can use the sea again after `seconds`. */
  private async putAway(name: BottleAnim, seconds: number): Promise<void> {
    void this.playBottleOnceAnim(name);
    // Waits for a fixed time, not for the animation. `bottleIdle` then starts the idle loop
    // whether or not the animation has ended.
    await this.wait(seconds);
    this.blockMaskActive(false);
    this.bottleIdle();
  }

  private bottleIdle(replace = false): void {
    // Cancels the callback of an animation that is still being awaited.
    this.awaited = null;
    this.bottleSpine.loop('idle', replace);
  }

  private async playBottleOnceAnim(name: BottleAnim, then?: () => void): Promise<void> {
    const playing = this.bottleSpine.playOnce(name);
    this.awaited = playing;
    await playing;
    // If another animation or the idle loop has started meanwhile, `awaited` is no longer this one
    // and the callback is dropped. Otherwise it would open a page for a step that is already over.
    if (this.awaited === playing) then?.();
  }

  /** Without `fade` the mask blocks touches, but is invisible. */
  private blockMaskActive(on: boolean, fade = true): void {
    const { blockMask } = this;
    blockMask.active = true;
    // A fade-out still running would end by switching the mask off, even if the mask has just been
    // put on again.
    stopTweens(blockMask);
    if (fade)
      tween(blockMask)
        .to(0.2, { opacity: on ? 200 : 0 })
        .set({ active: on })
        .start();
    else blockMask.opacity = 0;
  }
}
