import { Log } from '#core/log';
import { assets, Letters } from '#engine';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { UiDialogCloseable } from '#ui/dialog';

/** Loads the letters of the prizes' names. The font that loads with the game lacks some of them. */
export function bringPrizeLetters(): void {
  assets.load('letters/dinner-prizes', Letters).catch((error) => Log.Warn('字体加载失败', error));
}

/** A dialog that also closes when the player taps beside it. It tells the hall's queue of pop-ups when it closes. */
export class DinnerLeaf<Data extends object> extends UiDialogCloseable<Data> {
  override onTouchVeil(): void {
    this.leave();
  }

  override onTouchCloseBtn(): void {
    this.closeCallBack?.();
    this.leave();
  }

  protected leave(): void {
    this.close();
    MainAutoPopShowQueueMgr.instance.finishPopEvent.emit();
  }
}
