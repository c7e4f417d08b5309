import type { RichText } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';

interface BlockQuestion {
  /** In place of the dialog's own words. */
  desc?: string;
  /** The player agrees. */
  callBack: () => void;
}

/** Asks before something is done to all slots at once. */
export class BlockTopicSlotSurePop extends UiDialogCloseable<BlockQuestion> {
  content!: RichText;
  ok!: Button;
  /** Milliseconds between two taps that count. */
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
