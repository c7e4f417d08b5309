import { Log } from '#core/log';
import { assets, Letters } from '#engine';
import { MainAutoPopShowQueueMgr } from '#live/main-auto-pop-show-queue-mgr';
import { UiDialogCloseable } from '#ui/dialog';

/** Prizes are named in letters that the first download lacks. */
export function bringPrizeLetters(): void {
  assets.load('letters/dinner-prizes', Letters).catch((error) => Log.Warn('字体加载失败', error));
}

/** A dialog of the dinner that a tap beside it closes. The hall's queue of pop-ups hears when the player leaves it. */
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
