import type { Node } from '#engine';
import { UiDialog } from '#ui/dialog';

export interface Flight {
  /** Hands out what flies. It runs once, however the flight ends, and also when there is none to be seen. */
  cb?: () => void;
}

/** A dialog in which something flies to the player, who has it in the end whatever happens to the dialog. */
export abstract class FlightDialog<Data extends Flight> extends UiDialog<Data> {
  declare popNode: Node;
  private cb: (() => void) | undefined;

  /** The flight before this one needn't arrive. */
  override init({ cb }: Data): void {
    this.popNode.destroyChildren();
    this.unscheduleAll();
    this.handOut(cb);
  }

  /** Dialogs that wait for this one find the things handed out. */
  override close(): void {
    try {
      this.handOut();
    } finally {
      super.close();
    }
  }

  protected override onDestroy(): void {
    this.handOut();
  }

  private handOut(next?: () => void): void {
    const { cb } = this;
    this.cb = next;
    cb?.();
  }
}
