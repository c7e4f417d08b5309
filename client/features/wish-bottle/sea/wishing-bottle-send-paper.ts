/*
 * Lets the player write a wish and send it. `showPaper` restores the draft and unfolds the editor;
 * sending or cancelling ends in `hidePaper`, which reports to the sea through `closeCb`. `_waitCb`
 * keeps the two buttons from acting twice, and the draft lives in the manager, so it outlasts the
 * editor.
 */
import { tell } from '#core/events/tell';
import { Component, type Label, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { type Button, paintButton } from '#ui/kit';
import { fadeIn, popIn } from '#ui/motion';
import { WishingBottleManager } from '../wishing-bottle-manager';

const bottles = WishingBottleManager.instance;

/** The editor for a wish. The paper below it belongs to the bottle. */
export class WishingBottleSendPaper extends Component {
  titleTip!: Label;
  editBox!: EditBoxCtrl;
  sendBtn!: Button;
  cancelBtn!: Button;

  /** A wish is being sent, or the editor is closing. */
  private _waitCb = false;
  private closeCb: ((sent: boolean) => void) | undefined;

  bindCloseCb(handler: (sent: boolean) => void): void {
    this.closeCb = handler;
  }

  /**
   * The parts follow each other: the title unfolds after 0.2 seconds, the send button pops up
   * after 0.4 and the cancel button after 0.5.
   */
  showPaper(): void {
    this.preShowPaper();
    fadeIn(this.node, { seconds: 0.2 });
    tween(this.titleTip.node).delay(0.2).to(0.2, { scaleX: 1 }, { easing: 'backOut' }).start();
    popIn(this.sendBtn.node.parent!, { delay: 0.4, seconds: 0.2 });
    popIn(this.cancelBtn.node.parent!, { delay: 0.5, seconds: 0.2 });
  }

  protected override onStart(): void {
    this.sendBtn.button.onClick(() => void this.send(), SECOND);
    // While a wish is on its way, or the editor is closing, a tap on cancel does nothing.
    this.cancelBtn.button.onClick(() => this._waitCb || void this.hidePaper(false), SECOND);
    this.editBox.bindCompleteCb(() => this.onEditComplete());
    this.editBox.inputTxt.events.on('change', this.checkSendBtn, this);
  }

  private preShowPaper(): void {
    // The scale has to be reset because `hidePaper` leaves the node squashed to a height of 0.
    this.node.set({ active: true, scale: 1 });
    this.editBox.myString = bottles.content;
    this.titleTip.node.scaleX = 0;
    this.checkSendBtn();
  }

  private async send(): Promise<void> {
    if (this._waitCb) return;
    if (!this.editBox.myString) {
      tell('输入内容不能为空');
      return;
    }
    this._waitCb = true;
    const { ack } = await this.wait(bottles.reqSendWishingBottle(this.editBox.myString));
    // On success `_waitCb` stays true until `hidePaper` has finished. After a failure it is
    // released here, and the words stay in the editor for another attempt.
    if (ack) void this.hidePaper(true);
    else this._waitCb = false;
  }

  private async hidePaper(sent: boolean): Promise<void> {
    this._waitCb = true;
    for (const { node } of [this.sendBtn, this.cancelBtn]) tween(node.parent!).to(0.1, { scale: 0 }).start();
    await tween(this.titleTip.node).to(0.1, { scaleX: 0 }).start();
    // The sea hears of the closing once the title is folded but before the paper shrinks, so the
    // bottle's animation runs along with the last step.
    this.closeCb?.(sent);
    await tween(this.node).to(0.1, { scaleY: 0 }).start();
    this.node.active = false;
    this._waitCb = false;
  }

  private checkSendBtn(): void {
    paintButton(this.sendBtn, this.editBox.myString ? 'coral' : 'white');
  }

  /** A wish is one line, however long. */
  private onEditComplete(): void {
    // Removes real line breaks as well as a typed backslash followed by n. Setting the text
    // doesn't store it, so the draft is saved on the next line.
    this.editBox.myString = this.editBox.myString.replace(/\\n|[\n\r]/g, '');
    bottles.content = this.editBox.myString;
    this.checkSendBtn();
  }
}
