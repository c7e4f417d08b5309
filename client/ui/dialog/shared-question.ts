import { OnDialogCloseEvent } from '#core/events/event-bus';
import type { ResStruct } from '#core/res-config';
import type { PopManagerNew } from './pop-manager-new';

/** Somebody who can't go on until the player has said whether to try again. */
export interface Asker {
  retry(): void;
  giveUp(): void;
}

/**
 * Those who wait for the answer to one question: it counts for all of them. When its dialog goes without one, they give up:
 * else they would wait for ever. Several questions share a dialog. The latest is asked first, and those before it again.
 */
export class SharedQuestion<Data extends object> {
  private static readonly all: SharedQuestion<object>[] = [];
  /** What each dialog asks now, by its path. */
  private static readonly current = new Map<string, SharedQuestion<object>>();

  static {
    OnDialogCloseEvent.on(({ path }) => SharedQuestion.current.get(path)?.closed());
  }

  private readonly askers = new Set<Asker>();
  /** What its dialog shows; nothing once it is answered. */
  protected data: Data | undefined;

  constructor(
    private readonly manager: PopManagerNew,
    private readonly res: ResStruct<Data>,
  ) {
    SharedQuestion.all.push(this);
  }

  /** The button to try again is the dialog's `ok_action`. */
  ask(asker: Asker, data: Data): void {
    this.join(asker);
    this.show({ ...data, ok_action: () => this.answer('retry') });
  }

  /** It needs no answer any more. The dialog goes with the last one. */
  forget(asker: Asker): void {
    if (!this.askers.delete(asker) || this.askers.size > 0) return;
    this.data = undefined;
    if (SharedQuestion.current.get(this.res.path) === this) this.manager.close(this.res);
  }

  protected join(asker: Asker): void {
    this.askers.add(asker);
  }

  /** Asks it now, above whatever has covered the one before it. */
  protected show(data: Data): void {
    const { path } = this.res;
    this.data = data;
    if (SharedQuestion.current.delete(path)) this.manager.close(this.res);
    SharedQuestion.current.set(path, this);
    this.manager.open(this.res, { showPopData: data });
  }

  private answer(how: keyof Asker): void {
    const answered = [...this.askers];
    this.askers.clear();
    this.data = undefined;
    for (const asker of answered) asker[how]();
  }

  private closed(): void {
    const { path } = this.res;
    SharedQuestion.current.delete(path);
    this.answer('giveUp');
    const next = SharedQuestion.all.find(({ res, data }) => res.path === path && data);
    if (!SharedQuestion.current.has(path)) next?.show(next.data!);
  }
}
