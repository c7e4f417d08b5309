import { isGone, isPaused, type Owner } from './owner';
import { report } from './report';

/** When a call comes. By default it comes in every frame, for ever. */
interface Rhythm {
  /** Seconds between calls; 0 means every frame. */
  interval?: number;
  /** How many calls follow the first. */
  repeat?: number;
  /** Seconds until the first call; without it, the interval. */
  delay?: number;
}

type Call = (seconds: number) => void;

interface Timer {
  call: Call;
  interval: number;
  repeat: number;
  elapsed: number;
  due: number;
  /** The frame in which it was armed. The time of that frame doesn't count. */
  born: number;
  gone: boolean;
}

/** Delayed and repeated calls, each known by its owner and its function. */
class Timers {
  private readonly byOwner = new Map<Owner, Map<Call, Timer>>();
  /** The number of this frame. What is armed or started in a frame counts from the next one. */
  frame = 0;

  /** How many calls are pending. */
  get size(): number {
    return [...this.byOwner.values()].reduce((sum, own) => sum + own.size, 0);
  }

  /** Arms a call. One that is already pending keeps its times. For a destroyed owner nothing happens. */
  add(owner: Owner, call: Call, { interval = 0, repeat = Number.POSITIVE_INFINITY, delay = interval }: Rhythm): void {
    if (isGone(owner)) return;
    let own = this.byOwner.get(owner);
    if (!own) {
      own = new Map();
      this.byOwner.set(owner, own);
    }
    if (own.has(call)) return;
    own.set(call, { call, interval, repeat, elapsed: 0, due: delay, born: this.frame, gone: false });
  }

  isPending(owner: Owner, call: Call): boolean {
    return this.byOwner.get(owner)?.has(call) ?? false;
  }

  cancel(owner: Owner, call: Call): void {
    const own = this.byOwner.get(owner);
    const timer = own?.get(call);
    if (!own || !timer) return;
    timer.gone = true;
    own.delete(call);
    if (own.size === 0) this.byOwner.delete(owner);
  }

  cancelAll(owner: Owner): void {
    for (const call of this.byOwner.get(owner)?.keys() ?? []) this.cancel(owner, call);
  }

  /** Forgets every timer; for the end of a test. */
  clear(): void {
    this.byOwner.clear();
  }

  /** Marks the start of a frame: what is armed from here on counts from the next one. */
  beginFrame(): void {
    this.frame++;
  }

  tick(seconds: number): void {
    for (const [owner, own] of this.byOwner) {
      if (isGone(owner)) this.cancelAll(owner);
      for (const timer of own.values()) if (timer.born !== this.frame) this.advance(owner, timer, seconds);
    }
  }

  private advance(owner: Owner, timer: Timer, seconds: number): void {
    if (isPaused(owner)) return;
    timer.elapsed += seconds;
    // A call that is due this soon comes now. Otherwise a rounding error in the frame times could cost a whole frame.
    while (!timer.gone && !isPaused(owner) && timer.elapsed >= timer.due - 1e-9) {
      const passed = timer.due || timer.elapsed;
      timer.elapsed -= passed;
      timer.due = timer.interval;
      if (timer.repeat-- <= 0) this.cancel(owner, timer.call);
      try {
        timer.call.call(owner, passed);
      } catch (error) {
        report(error);
      }
      if (timer.interval <= 0) break;
    }
  }
}

/** The timers of all components, and of any other object that needs some. */
export const timers = new Timers();
