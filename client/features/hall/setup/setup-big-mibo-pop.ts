import { type UiButton, UiDialogCloseable } from '#ui/dialog';

interface SetupBigMiboData {
  ok_action: () => void;
  /** For the cross too. */
  cancel_action?: () => void;
}

/** Asks before all costumes of the player come to a party: not every device is up to it. */
export class SetupBigMiboPop extends UiDialogCloseable<SetupBigMiboData> {
  ok!: UiButton;

  override init({ ok_action, cancel_action }: SetupBigMiboData): void {
    this.closeCallBack = cancel_action;
    this.ok.onClick(() => {
      ok_action();
      this.close();
    }, 1000);
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    setupBigMiboPop: SetupBigMiboData;
  }
}
