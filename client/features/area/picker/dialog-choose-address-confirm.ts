/*
 * Shows the name of the chosen team and waits for an answer. It changes no home itself: the opener
 * passes in the province's name and a callback, which runs only after a tap on the confirm button.
 * Closing the dialog in another way leaves the callback uncalled.
 */
import type { Dialogs } from '#core/res-config';
import type { Label } from '#engine';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';

declare module '#core/res-config' {
  interface Dialogs {
    chooseAddressConfirmPop: { provinceName: string; confrimCb(): void };
  }
}

/** Asks whether the player is sure, because a home can be chosen only once. */
export class DialogChooseAddressConfirm extends UiDialogCloseable<Dialogs['chooseAddressConfirmPop']> {
  provinceNameLabel!: Label;
  miboSpine!: ScatteredSpineSetter;
  confirmBtn!: UiButton;

  override init({ provinceName, confrimCb }: Dialogs['chooseAddressConfirmPop']): void {
    this.provinceNameLabel.text = `${provinceName}咪波队`;
    this.miboSpine.wear('own', 'Jump2');
    this.confirmBtn.onClick(() => {
      // Closes before the callback, so that whatever this opens or closes comes after.
      this.close();
      confrimCb();
    });
  }
}
