import type { ResStruct } from '#core/res-config';
import type { PopManagerNew } from './pop-manager-new';
import { PopMask } from './pop-mask';

/** Somebody who can't go on until the player has said whether to try again. */
export interface Asker {
  retry(): void;
  giveUp(): void;
}

/**
 * Those who wait for the answer to one question: it counts for all of them. When its dialog goes without one, they give up:
 * else they would wait for ever.
 */
export class SharedQuestion<Data extends object> {
  private readonly askers = new Set<Asker>();
  /** What its dialog shows; nothing once it is answered. */
  protected data: Data | undefined;
  private dialog: PopMask | undefined;

  constructor(
    private readonly manager: PopManagerNew,
    private readonly res: ResStruct<Data>,
  ) {}

  /** The button to try again is the dialog's `ok_action`. */
  ask(asker: Asker, data: Data): void {
    this.join(asker);
    this.show({ ...data, ok_action: () => this.answer('retry') });
  }

  /** It needs no answer any more. The dialog goes with the last one. */
  forget(asker: Asker): void {
    if (this.askers.delete(asker) && this.askers.size === 0) this.dialog?.node.destroy();
  }

  protected join(asker: Asker): void {
    this.askers.add(asker);
  }

  /** Asks it now, above whatever has covered it before. */
  protected show(data: Data): void {
    const { dialog: old } = this;
    this.dialog = undefined;
    this.data = data;
    const dialog = this.manager.open(this.res, { showPopData: data }, old?.node).get(PopMask)!;
    this.dialog = dialog;
    dialog.whenGone(() => dialog === this.dialog && this.answer('giveUp'));
  }

  private answer(how: keyof Asker): void {
    const answered = [...this.askers];
    this.askers.clear();
    this.data = undefined;
    for (const asker of answered) asker[how]();
  }
}
