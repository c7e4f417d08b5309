import type { UiButton } from '#ui/button/ui-button';
import { UiDialog } from './ui-dialog';

/** A dialog with buttons that close it. */
export class UiDialogCloseable<Data extends object = object> extends UiDialog<Data> {
  closeBtnArray: UiButton[] = [];
  /** Called when one of these buttons has closed the dialog. */
  closeCallBack: (() => void) | null | undefined = null;

  /** Who overrides this calls it first. */
  protected override onLoad(): void {
    for (const button of this.closeBtnArray) button.onClick(() => this.onTouchCloseBtn(), 1000);
  }

  onTouchCloseBtn(): void {
    this.close();
    this.closeCallBack?.();
  }
}
