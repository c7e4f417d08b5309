/*
 * Passes the player's answer to `closeCb`: `true` from the confirm button, which then closes the
 * dialog, and `false` from the close callback.
 */
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';

type Data = { closeCb(confirmed: boolean): void };

/** Asks whether to discard the changes of the editor. */
export class DialogCancelDressConfirm extends UiDialogCloseable<Data> {
  confirmBtn!: UiButton;

  override init({ closeCb }: Data): void {
    this.closeCallBack = () => closeCb(false);
    this.confirmBtn.onClick(() => {
      closeCb(true);
      this.close();
    }, SECOND);
  }
}
