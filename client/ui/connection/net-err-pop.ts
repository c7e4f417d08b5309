import type { Label } from '#engine';
import { type UiButton, UiDialog } from '#ui/dialog';

interface NetErrData {
  /** Why the connection ended. Players can tell the number when they ask for help. */
  code: number;
  okFunc?: () => void;
  /** Also called when the player closes the dialog by its cross. */
  cancelFunc?: () => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    netErrPop: NetErrData;
  }
}

/** Says that the connection to the world is gone, and asks whether to connect again. */
export class NetErrPop extends UiDialog<NetErrData> {
  code!: Label;
  ok!: UiButton;
  cancel!: UiButton;
  cross!: UiButton;

  override init({ code, okFunc, cancelFunc }: NetErrData): void {
    this.code.text = `${code}`;
    this.ok.onClick(() => this.answer(okFunc));
    for (const button of [this.cancel, this.cross]) button.onClick(() => this.answer(cancelFunc));
  }

  private answer(call?: () => void): void {
    call?.();
    this.close();
  }
}
