import type { Dialogs } from '#core/res-config';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

declare module '#core/res-config' {
  interface Dialogs {
    /** The cross calls `cancel_action` too. */
    setupBigMiboPop: { ok_action: () => void; cancel_action?: () => void };
  }
}

/** Asks before all costumes of the player come to a party: not every device is up to it. */
export class SetupBigMiboPop extends UiDialogCloseable<Dialogs['setupBigMiboPop']> {
  ok!: UiButton;

  override init({ ok_action, cancel_action }: Dialogs['setupBigMiboPop']): void {
    this.closeCallBack = cancel_action;
    this.ok.onClick(() => {
      ok_action();
      this.close();
    }, SECOND);
  }
}
