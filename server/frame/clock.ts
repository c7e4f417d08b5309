import { SECOND } from '#schema/times';
import { dateOf, dayOf } from './days';

export interface ClockSetting {
  /** What the clock shows now, in ms. The machine's time when left out. */
  time?: number;
  /** It shows that time until it is set again. */
  stopped?: boolean;
}

/** What waits for a time. */
export interface Alarm {
  /** The earliest time that is waited for. */
  readonly next: number;
  /** Does all that is due. */
  ring(): void;
}

/** The server's time: the machine's, unless development asks for another. */
export class Clock {
  /** Hook: the timers fill it. */
  alarm?: Alarm;
  private shift = 0;
  private fixed?: number;
  private jumped = 0;

  constructor(setting: ClockSetting = {}) {
    this.set(setting);
  }

  /** In ms. */
  get now(): number {
    return this.fixed ?? Date.now() + this.shift;
  }

  get seconds(): number {
    return Math.floor(this.now / SECOND);
  }

  /** For how long something took, in ms: it runs, stops and advances with the clock, but setting that doesn't move it. */
  get elapsed(): number {
    return this.now - this.jumped;
  }

  get isStopped(): boolean {
    return this.fixed !== undefined;
  }

  /** The game day as yyyymmdd. It begins at this machine's midnight, as the clients' days do at theirs. */
  get day(): string {
    return dateOf(this.now);
  }

  /** The game day as a number to count with. */
  get dayNumber(): number {
    return dayOf(this.now);
  }

  /** Jumps, as if the server had been down: what is due by then fires late. */
  set({ time = Date.now(), stopped = false }: ClockSetting): void {
    this.jumped += time - this.now;
    this.shift = time - Date.now();
    this.fixed = stopped ? time : undefined;
    this.alarm?.ring();
  }

  /** Lets so many ms pass at once. Each timer on the way fires at its own time. */
  advance(time: number): void {
    const end = this.now + time;
    do {
      const step = Math.max(0, Math.min(this.alarm?.next ?? end, end) - this.now);
      this.shift += step;
      if (this.fixed !== undefined) this.fixed += step;
      this.alarm?.ring();
    } while (this.now < end);
  }
}
