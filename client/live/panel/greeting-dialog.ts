import { UiDialogCloseable } from '#ui/dialog';
import { MainAutoPopShowQueueMgr } from '../main-auto-pop-show-queue-mgr';

/** A dialog that may be part of the hall's greetings, and tells them when the player has closed it. */
export class GreetingDialog<Data extends object> extends UiDialogCloseable<Data> {
  override onTouchCloseBtn(): void {
    super.onTouchCloseBtn();
    MainAutoPopShowQueueMgr.instance.finishPopEvent.emit();
  }
}
