/*
 * Hands a tap on the start button to the caller's `playFunc` and then closes. Closing the dialog
 * by its other button does not call it.
 */
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

interface WelcomeData {
  playFunc(): void;
}

declare module '#core/res-config' {
  interface Dialogs {
    mahjongWelcome: WelcomeData;
  }
}

/** Shows what a win brings during the dragon's festival. */
export class DialogMahjongWelcome extends UiDialogCloseable<WelcomeData> {
  startBtn!: UiButton;

  override init({ playFunc }: WelcomeData): void {
    this.startBtn.onClick(() => {
      playFunc();
      this.close();
    }, SECOND);
  }
}
