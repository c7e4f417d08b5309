import { SECOND } from '#schema/times';
import { dateOf, dayOf } from './days';

export interface ClockSetting {
  /** What the clock shows now, in ms. The machine's time when left out. */
  time?: number;
  /** The clock stands still at that time until it is set again. */
  stopped?: boolean;
}

/** Something that rings when its time comes: the timers do. */
export interface Alarm {
  /** When it rings next. */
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

  /** Measures how long something took, in ms. It stops and advances with the clock, but doesn't jump with it. */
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

  /** Jumps, as if the server had been down: timers that are due by then fire late. */
  set({ time = Date.now(), stopped = false }: ClockSetting): void {
    this.jumped += time - this.now;
    this.shift = time - Date.now();
    this.fixed = stopped ? time : undefined;
    this.alarm?.ring();
  }

  /** Lets this many ms pass at once. Each timer on the way fires at its own time. */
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
