import type { Node } from '#engine';
import { UiDialog } from '#ui/dialog';

export interface Flight {
  /** Gives the player what flies. Called once, however the flight ends, also when it is never seen. */
  cb?: () => void;
}

/** A dialog in which something flies to the player. They get it whatever happens to the dialog. */
export abstract class FlightDialog<Data extends Flight> extends UiDialog<Data> {
  declare popNode: Node;
  private cb: (() => void) | undefined;

  /** Ends an earlier flight, and hands out its things at once. */
  override init({ cb }: Data): void {
    this.popNode.destroyChildren();
    this.unscheduleAll();
    this.handOut(cb);
  }

  /** Hands out before it closes, so that the dialogs that follow find the player with their new things. */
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
