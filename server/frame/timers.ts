import { HOUR } from '#schema/times';
import type { Alarm, Clock } from './clock';
import type { Store, Table } from './store';

interface Timer {
  cancel(): void;
}

/** Timers of one kind that outlive a restart. An owner has one at most: a second takes its place. */
export interface LastingTimers<T> {
  after(delay: number, owner: string, data: T): void;
  at(time: number, owner: string, data: T): void;
  cancel(owner: string): void;
}

interface Entry {
  time: number;
  owner: unknown;
  /** What the timer itself has to note, such as its next turn. That is kept even if the act fails. */
  turn?(): void;
  act(): void;
}

/**
 * What happens later, on the server's clock; all times are in ms. Each act is a transaction, and a handler that throws
 * has neither set nor cancelled any timer.
 */
export class Timers implements Alarm {
  /** The earliest first. */
  private waiting: readonly Entry[] = [];
  private readonly kinds = new Set<string>();
  private wake?: NodeJS.Timeout;
  private isRinging = false;
  private isClosed = false;

  constructor(
    private readonly store: Store,
    private readonly clock: Clock,
    private readonly log: (line: string) => void,
  ) {
    clock.alarm = this;
  }

  get next(): number {
    return this.waiting[0]?.time ?? Number.POSITIVE_INFINITY;
  }

  /** `cancel(owner)` ends all timers of an owner. That can be a room, a connection or a text. */
  after(delay: number, owner: unknown, act: () => void): Timer {
    return this.at(this.clock.now + delay, owner, act);
  }

  at(time: number, owner: unknown, act: () => void): Timer {
    const entry = { time, owner, act };
    this.add(entry);
    return { cancel: () => this.remove((each) => each === entry) };
  }

  /** Acts again after each pause. Turns that the clock has jumped over count as one. */
  every(pause: number, owner: unknown, act: () => void): Timer {
    if (!(pause > 0)) throw new RangeError('A timer that repeats needs a pause.');
    const turn = () => this.add({ time: this.clock.now + pause, owner, turn, act });
    turn();
    return { cancel: () => this.remove((each) => each.turn === turn) };
  }

  cancel(owner: unknown): void {
    this.remove((each) => each.owner === owner);
  }

  /** Called while the server starts: says what timers of this kind do. Any that fell due during downtime fire first. */
  lasting<T>(kind: string, act: (owner: string, data: T) => void): LastingTimers<T> {
    const table = this.tableOf<{ time: number; data: T }>(kind);
    const wait = (time: number, owner: string, data: T) =>
      this.add({ time, owner: `${kind}:${owner}`, turn: () => table.delete(owner), act: () => act(owner, data) });
    const cancel = (owner: string) => {
      this.cancel(`${kind}:${owner}`);
      table.delete(owner);
    };
    const at = (time: number, owner: string, data: T) => {
      cancel(owner);
      wait(time, owner, data);
      table.set(owner, { time, data });
    };
    for (const [owner, { time, data }] of table.entries()) wait(time, owner, data);
    return { at, cancel, after: (delay, owner, data) => at(this.clock.now + delay, owner, data) };
  }

  /**
   * Acts once for each time of a series, also for times that passed while the server was down. `following` gives the
   * first time of the series after another time. Call `replan` when the series has changed.
   */
  regular(kind: string, following: (time: number) => number, act: (time: number) => void): { replan(): void } {
    const table = this.tableOf<number>(kind);
    const replan = () => {
      this.cancel(table);
      const time = following(table.update('done', (done = this.clock.now) => done));
      const turn = () => {
        table.set('done', time);
        replan();
      };
      this.add({ time, owner: table, turn, act: () => act(time) });
    };
    replan();
    return { replan };
  }

  ring(): void {
    if (this.isRinging) return;
    this.isRinging = true;
    try {
      while (this.next <= this.clock.now) this.fire(this.waiting[0]!);
    } finally {
      this.isRinging = false;
    }
    this.sleep();
  }

  close(): void {
    this.isClosed = true;
    this.keep([]);
  }

  private tableOf<T>(kind: string): Table<T> {
    if (this.kinds.has(kind)) throw new Error(`Two features have the timers "${kind}".`);
    this.kinds.add(kind);
    return this.store.table(`timers/${kind}`);
  }

  private fire(entry: Entry): void {
    this.waiting = this.waiting.slice(1);
    this.attempt(() => {
      entry.turn?.();
      this.attempt(entry.act);
    });
  }

  private attempt(work: () => void): void {
    try {
      this.store.transaction(work);
    } catch (error) {
      this.log(`A timer failed: ${(error as Error).stack}`);
    }
  }

  private add(entry: Entry): void {
    if (Number.isNaN(entry.time)) throw new RangeError('A timer needs a time.');
    const before = this.waiting.filter(({ time }) => time <= entry.time);
    this.change([...before, entry, ...this.waiting.slice(before.length)]);
  }

  private remove(isMeant: (entry: Entry) => boolean): void {
    this.change(this.waiting.filter((entry) => !isMeant(entry)));
  }

  private change(waiting: readonly Entry[]): void {
    const before = this.waiting;
    this.store.onUndo(() => this.keep(before));
    this.keep(waiting);
  }

  private keep(waiting: readonly Entry[]): void {
    this.waiting = this.isClosed ? [] : waiting;
    this.sleep();
  }

  private sleep(): void {
    clearTimeout(this.wake);
    const left = this.next - this.clock.now;
    if (this.waiting.length === 0 || (this.clock.isStopped && left > 0)) return;
    // Node can't wait for weeks.
    this.wake = setTimeout(() => this.ring(), Math.max(0, Math.min(left, HOUR))).unref();
  }
}
