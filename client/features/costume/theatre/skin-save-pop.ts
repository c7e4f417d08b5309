import type { Dialogs } from '#core/res-config';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

declare module '#core/res-config' {
  interface Dialogs {
    skinSavePop: { saveCb: () => void; cancelCb: () => void };
  }
}

/** Asks whether the favourites that the player marked shall be saved. Closing it means no. */
export class SkinSavePop extends UiDialogCloseable<Dialogs['skinSavePop']> {
  saveBtn!: UiButton;

  override init({ saveCb, cancelCb }: Dialogs['skinSavePop']): void {
    this.closeCallBack = cancelCb;
    this.saveBtn.onClick(() => {
      saveCb();
      this.close();
    });
  }
}
