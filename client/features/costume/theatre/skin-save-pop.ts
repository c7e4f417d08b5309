import { type UiButton, UiDialog } from '#ui/dialog';

interface SkinSaveData {
  saveCb: () => void;
  cancelCb: () => void;
}

/** Asks whether the favourites that the player marked shall be saved. Closing it means no. */
export class SkinSavePop extends UiDialog<SkinSaveData> {
  saveBtn!: UiButton;
  cancelBtn!: UiButton;
  closeBtn!: UiButton;

  override init({ saveCb, cancelCb }: SkinSaveData): void {
    const answer = (call: () => void) => () => {
      call();
      this.close();
    };
    this.saveBtn.onClick(answer(saveCb));
    this.cancelBtn.onClick(answer(cancelCb));
    this.closeBtn.onClick(answer(cancelCb));
  }
}

declare module '#core/res-config' {
  interface Dialogs {
    skinSavePop: SkinSaveData;
  }
}
