import { isGone, type Owner } from './owner';

/** A tween, a pause or an animation. `await` goes on when it is over, unless its owner is destroyed. */
export abstract class Playing implements PromiseLike<undefined> {
  #isOver = false;
  #endings: (() => void)[] | null = null;

  constructor(protected readonly owner: Owner) {}

  /** It came to its end, was stopped, or has made way for another one. */
  get isOver(): boolean {
    return this.#isOver;
  }

  /** Leaves everything where it is now. */
  abstract stop(): void;

  /** Does at once all that was still to come. Something endless plays on. */
  abstract finish(): void;

  /** Calls `call` at the very moment when it is over, even if its owner is destroyed. */
  whenOver(call: () => void): void {
    this.#endings ??= [];
    if (this.#isOver) call();
    else this.#endings.push(call);
  }

  // biome-ignore lint/suspicious/noThenProperty: being awaited is what this class is for
  then<Next = undefined, Failed = never>(
    next?: ((nothing: undefined) => Next | PromiseLike<Next>) | null,
    failed?: ((error: unknown) => Failed | PromiseLike<Failed>) | null,
  ): Promise<Next | Failed> {
    const over = new Promise<undefined>((resolve) => this.whenOver(() => wake(this.owner, () => resolve(undefined))));
    return over.then(next, failed);
  }

  protected end(): void {
    this.#isOver = true;
    for (const call of this.#endings?.splice(0) ?? []) call();
  }
}

/** The outcome of a promise, which never comes once the owner is gone. */
export function whileHere<Value>(owner: Owner, promise: PromiseLike<Value>): Promise<Value> {
  return new Promise((resolve, reject) => {
    promise.then(
      (value) => wake(owner, () => resolve(value)),
      (error) => wake(owner, () => reject(error)),
    );
  });
}

/** Turns of the promise queue between two wakings. That is enough for a few functions that await each other. */
const TURNS = 12;

let waking: Promise<void> = Promise.resolve();

/** Lets awaiting code go on after the frame, one at a time. The first of two may destroy the owner of the second. */
function wake(owner: Owner, goOn: () => void): void {
  waking = waking.then(async () => {
    if (isGone(owner)) return;
    goOn();
    for (let turn = 0; turn < TURNS; turn++) await null;
  });
}
