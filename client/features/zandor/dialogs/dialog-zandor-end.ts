/*
 * Lets a player leave a game or go back to it. Only the thanks button emits ZandorEventExit; the
 * other two just close the dialog, so the game goes on.
 */
import type { Dialogs } from '#core/res-config';
import type { Label, Node } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { ZandorEventExit } from '../zandor-events';

/** Asks whether the player really wants to give up, which doesn't count as a failure. */
export class DialogZandorEnd extends UiDialog<Dialogs['zandorEndPop']> {
  declare popNode: Node;
  closeBtn!: UiButton;
  thanksBtn!: UiButton;
  tryAgainBtn!: UiButton;
  txtLabel!: Label;

  override init({ canRevive }: Dialogs['zandorEndPop']): void {
    this.txtLabel.node.active = canRevive;
    // Without the line about the revive the panel is 80 lower, as the hidden label needs no room.
    this.popNode.height = canRevive ? 680 : 600;
    this.closeBtn.onClick(() => this.close());
    this.tryAgainBtn.onClick(() => this.close(), 2 * SECOND);
    this.thanksBtn.onClick(() => {
      // The exit is announced before the dialog closes.
      ZandorEventExit.emit();
      this.close();
    });
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    zandorEndPop: { canRevive: boolean };
  }
}
