import { UiDialogCloseable } from '#ui/dialog';
import type { TopicAdvanceData } from '#ui/reward/dialog-data';

/** The player has every costume: those to come arrive by mail. */
export class TopicAdvancePop extends UiDialogCloseable<TopicAdvanceData> {
  override init({ closeCb }: TopicAdvanceData): void {
    this.closeCallBack = closeCb;
  }
}
