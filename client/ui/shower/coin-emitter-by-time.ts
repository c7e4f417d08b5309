// Nothing in the game uses this.

import { rnd } from '#core/random';
import { CoinEmitter, type Shower } from './coin-emitter';

/** Throws a handful of coins again and again, for a time. */
export class CoinEmitterByTime extends CoinEmitter {
  /** Seconds from one handful to the next. */
  tickTime = 0;
  /** A handful has at least `countMinPerTick` coins, and fewer than `countMaxPerTick`. */
  countMinPerTick = 0;
  countMaxPerTick = 0;

  private shower: Shower | null = null;
  private secondsLeft = 0;
  private sinceShot = 0;

  /** Throws for `duration` seconds, in place of an earlier shower. Calls `onDone` when its last coin has fallen. */
  override fire(duration = 0, reset = false, onDone?: () => void): void {
    const earlier = this.shower;
    const done = (): void => {
      this.emptyPool();
      onDone?.();
    };
    this.shower = { left: 1, onDone: done };
    this.secondsLeft = duration;
    this.buildMorePaths();
    if (reset) this.resetPool();
    if (earlier) this.leave(earlier);
  }

  protected override onUpdate(seconds: number): void {
    super.onUpdate(seconds);
    const shower = this.shower;
    if (!shower) return;
    this.secondsLeft -= seconds;
    if (this.secondsLeft <= 0) {
      this.shower = null;
      this.leave(shower);
      return;
    }
    this.sinceShot += seconds;
    if (this.sinceShot < this.tickTime) return;
    this.sinceShot = 0;
    const least = Math.ceil(this.countMinPerTick);
    this.throwCoins(rnd(least, Math.max(least, Math.floor(this.countMaxPerTick) - 1)), shower);
  }
}
