import { isGone, type Owner } from './owner';
import { type Playing, whileHere } from './playing';
import { Tween } from './tween';
import { wait } from './wait';

/** One run of a show that can be skipped: all that it waits for goes through here. */
export class Timeline {
  private state: 'playing' | 'skipped' | 'stopped' = 'playing';
  private readonly parts = new Set<Playing>();

  constructor(private readonly owner: Owner) {}

  /** False once it was stopped, or its owner is gone. */
  get isValid(): boolean {
    return this.state !== 'stopped' && !isGone(this.owner);
  }

  get isSkipped(): boolean {
    return this.state === 'skipped';
  }

  /** A pause, or a promise. Skipping doesn't hurry a promise: the show can't end without its answer. */
  wait(seconds: number): Promise<void>;
  wait<Value>(promise: PromiseLike<Value>): Promise<Value>;
  wait(what: number | PromiseLike<unknown>): Promise<unknown> {
    return typeof what === 'number' ? this.play(wait(this.owner, what)) : whileHere(this, what);
  }

  /** Plays tweens and animations side by side, and goes on when all are over. */
  play(...parts: (Tween | Playing)[]): Promise<void> {
    const endings = parts.map((part) => this.join(part instanceof Tween ? part.start() : part));
    return whileHere(
      this,
      Promise.all(endings).then(() => {}),
    );
  }

  /** Does what belongs to its moment only, such as a sound or sparks. A skipped show leaves it out. */
  cue(call: () => void): void {
    if (this.isValid && !this.isSkipped) call();
  }

  /** Ends all that plays, and all that follows as soon as it begins: the next picture is the final one. */
  skip(): void {
    if (this.state !== 'playing') return;
    this.state = 'skipped';
    for (const part of this.parts) part.finish();
  }

  /** Leaves everything where it is. The show never goes on. */
  stop(): void {
    this.state = 'stopped';
    for (const part of this.parts) part.stop();
  }

  private join(part: Playing): Promise<void> {
    this.parts.add(part);
    part.whenOver(() => this.parts.delete(part));
    if (!this.isValid) part.stop();
    else if (this.isSkipped) part.finish();
    return new Promise((resolve) => part.whenOver(resolve));
  }
}
