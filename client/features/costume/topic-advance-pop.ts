import { UiDialogCloseable } from '#ui/dialog';
import type { TopicAdvanceData } from '#ui/reward/dialog-data';

/** Tells players who own every costume that new ones will come by mail. */
export class TopicAdvancePop extends UiDialogCloseable<TopicAdvanceData> {
  override init({ closeCb }: TopicAdvanceData): void {
    this.closeCallBack = closeCb;
  }
}
