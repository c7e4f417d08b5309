import { type Node, TouchBlocker } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/button/ui-button';
import { UiDialog } from './ui-dialog';

/** A dialog with buttons that close it. Players may leave some by a tap beside the panel, too. */
export class UiDialogCloseable<Data extends object = object> extends UiDialog<Data> {
  closeBtnArray: UiButton[] = [];
  /** The node around the panel, if a tap there closes the dialog. */
  veil: Node | null = null;
  /** Called when one of these buttons has closed the dialog. */
  closeCallBack: (() => void) | null | undefined = null;

  override wire(): void {
    for (const button of this.closeBtnArray) button.onClick(() => this.onTouchCloseBtn(), SECOND);
    if (!this.veil) return;
    this.veil.on('touchend', () => this.onTouchVeil(), this);
    this.popNode?.add(TouchBlocker);
  }

  onTouchVeil(): void {
    this.close();
  }

  onTouchCloseBtn(): void {
    this.close();
    this.closeCallBack?.();
  }
}
