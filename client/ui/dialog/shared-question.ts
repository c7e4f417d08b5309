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
export class SharedQuestion {
  private static readonly all: SharedQuestion[] = [];
  /** What each dialog asks now, by its path. */
  private static readonly current = new Map<string, SharedQuestion>();

  static {
    OnDialogCloseEvent.on(({ path }) => SharedQuestion.current.get(path)?.closed());
  }

  private readonly askers = new Set<Asker>();
  /** Asks it; nothing once it is answered. */
  private open: (() => void) | undefined;

  constructor(
    protected readonly manager: PopManagerNew,
    private readonly res: ResStruct,
  ) {
    SharedQuestion.all.push(this);
  }

  join(asker: Asker): void {
    this.askers.add(asker);
  }

  /** Asks it now, above whatever has covered the one before it. */
  show(open: () => void): void {
    const { path } = this.res;
    this.open = open;
    if (SharedQuestion.current.delete(path)) this.manager.close(this.res);
    SharedQuestion.current.set(path, this);
    open();
  }

  /** It needs no answer any more. The dialog goes with the last one. */
  forget(asker: Asker): void {
    if (!this.askers.delete(asker) || this.askers.size > 0) return;
    this.open = undefined;
    if (SharedQuestion.current.get(this.res.path) === this) this.manager.close(this.res);
  }

  answer(how: keyof Asker): void {
    const answered = [...this.askers];
    this.askers.clear();
    this.open = undefined;
    for (const asker of answered) asker[how]();
  }

  private closed(): void {
    const { path } = this.res;
    SharedQuestion.current.delete(path);
    this.answer('giveUp');
    const next = SharedQuestion.all.find(({ res, open }) => res.path === path && open);
    if (!SharedQuestion.current.has(path)) next?.show(next.open!);
  }
}
