import type { RichText } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

interface BlockQuestion {
  /** Replaces the dialog's usual words. */
  desc?: string;
  /** Called when the player agrees. */
  callBack: () => void;
}

/** Asks before something is done to all slots at once. */
export class BlockTopicSlotSurePop extends UiDialogCloseable<BlockQuestion> {
  content!: RichText;
  ok!: Button;
  /** A second tap within this time does nothing. */
  protected throttle = 0;

  override init({ desc, callBack }: BlockQuestion): void {
    if (desc) this.content.text = desc;
    this.ok.button.onClick(() => {
      callBack();
      this.close();
    }, this.throttle);
  }
}

/** Asks before the video that opens a place for a plan. */
export class BlockTopicUnlockPop extends BlockTopicSlotSurePop {
  protected override throttle = 2 * SECOND;
}

declare module '#core/res-config' {
  interface Dialogs {
    blockTopicSlotSurePop: BlockQuestion;
    blockTopicSlotUnlockPop: BlockQuestion;
  }
}
