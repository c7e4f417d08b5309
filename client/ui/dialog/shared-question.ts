import type { ResStruct } from '#core/res-config';
import type { PopManagerNew } from './pop-manager-new';
import { PopMask } from './pop-mask';

/** A dialog or a connection that can't go on until the player has said whether to try again. */
export interface Asker {
  retry(): void;
  giveUp(): void;
}

/**
 * One question to the player for several askers. The answer counts for all of them. When the dialog closes without an
 * answer, they give up, for else they would wait for ever.
 */
export class SharedQuestion<Data extends object> {
  private readonly askers = new Set<Asker>();
  /** What the dialog shows. Undefined once the question is answered. */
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

  /** This asker needs no answer any more. The dialog closes with the last asker. */
  forget(asker: Asker): void {
    if (this.askers.delete(asker) && this.askers.size === 0) this.dialog?.node.destroy();
  }

  protected join(asker: Asker): void {
    this.askers.add(asker);
  }

  /** Opens the question above all dialogs, also when it was open beneath them. */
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
