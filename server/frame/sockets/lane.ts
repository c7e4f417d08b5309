import type { Failure } from '../failures';
import type { Timers } from '../timers';

/** One direction of a line, where frames are delayed, swapped, dropped or repeated on demand. */
export class Lane {
  private overtaken?: () => void;

  constructor(
    private readonly timers: Timers,
    /** What goes wrong with the next frame, if anything does. */
    private readonly mishap: () => Failure | undefined,
  ) {}

  carry(arrive: () => void): void {
    const { overtaken } = this;
    this.overtaken = undefined;
    const { socket: what, delay = 0 } = this.mishap() ?? {};
    if (what === 'delay') this.timers.after(delay, this, arrive);
    else if (what === 'swap' && !overtaken) this.overtaken = arrive;
    else if (what !== 'drop') arrive();
    if (what === 'repeat') arrive();
    overtaken?.();
  }
}
