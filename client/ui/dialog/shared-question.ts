import { OnDialogCloseEvent } from '#core/events/event-bus';
import type { ResStruct } from '#core/res-config';
import type { PopManagerNew } from './pop-manager-new';

/** Somebody who can't go on until the player has said whether to try again. */
export interface Asker {
  retry(): void;
  giveUp(): void;
}

/**
 * Those who wait for the answer of a dialog. There is one of its kind at a time, so its answer counts for all of them.
 * When it goes without one, they give up: else they would wait for ever.
 */
export class SharedQuestion {
  private readonly askers = new Set<Asker>();

  constructor(
    protected readonly manager: PopManagerNew,
    private readonly res: ResStruct,
  ) {
    OnDialogCloseEvent.on(({ path }) => {
      if (path === res.path) this.answer('giveUp');
    });
  }

  join(asker: Asker): void {
    this.askers.add(asker);
  }

  /** It needs no answer any more. The dialog goes with the last one. */
  forget(asker: Asker): void {
    if (this.askers.delete(asker) && this.askers.size === 0) this.manager.close(this.res);
  }

  answer(how: keyof Asker): void {
    const answered = [...this.askers];
    this.askers.clear();
    for (const asker of answered) asker[how]();
  }
}
