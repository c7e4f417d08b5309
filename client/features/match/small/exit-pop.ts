import { type UiButton, UiDialog } from '#ui/dialog';

interface ExitData {
  /** Called when the player stays. */
  closeFunc?: () => void;
  /** Called when the player wants to leave. */
  determineFunc?: () => void;
}

/** Asks whether the player wants to leave. */
export class ExitPop extends UiDialog<ExitData> {
  closeBtn!: UiButton;
  determineBtn!: UiButton;
  cancelBtn!: UiButton;

  override init({ closeFunc, determineFunc }: ExitData): void {
    const answer = (call?: () => void) => () => {
      call?.();
      this.close();
    };
    for (const button of [this.closeBtn, this.cancelBtn]) button.onClick(answer(closeFunc));
    this.determineBtn.onClick(answer(determineFunc));
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    exitPop: ExitData;
  }
}
