import { UiDialogCloseable } from '#ui/dialog';
import { MainAutoPopShowQueueMgr } from '../main-auto-pop-show-queue-mgr';

/** A dialog that may greet players in the hall. It tells the queue of greetings when the player has closed it. */
export class GreetingDialog<Data extends object> extends UiDialogCloseable<Data> {
  override onTouchCloseBtn(): void {
    super.onTouchCloseBtn();
    MainAutoPopShowQueueMgr.instance.finishPopEvent.emit();
  }
}
