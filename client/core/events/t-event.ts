import { isGone } from '#engine/owner';
import { Log } from '../log';

interface Listener<Args extends unknown[]> {
  call: (...args: Args) => void;
  target: object | null;
  once: boolean;
  /** The promise that `once()` without a callback has returned; `off` takes it too. */
  promise?: Promise<Args[0]>;
  /** A once-listener that an emit has taken; it isn't called again. */
  taken: boolean;
}

/** An emit has taken this once-listener, or its target was destroyed. */
const isOver = ({ taken, target }: Pick<Listener<[]>, 'taken' | 'target'>): boolean =>
  taken || (target !== null && isGone(target));

/** After this many new listeners, all events forget those whose target is gone. */
const OFTEN = 50;
let added = 0;
/** For each event with targets, the function that forgets listeners whose target is gone. */
const sweeps = new Set<() => void>();

/**
 * One event with typed arguments. Features hear each other through these without knowing each other. Listeners are
 * forgotten when their target, a node or component, is destroyed.
 */
export class TEvent<Args extends unknown[] = []> {
  private listeners: Listener<Args>[] = [];

  /** Adds a listener and gives the function that removes it, or nothing when it listens already. */
  on(call: (...args: Args) => void, target?: object | null): (() => void) | undefined {
    if (this.listeners.some((each) => each.call === call && each.target === (target ?? null))) {
      Log.Error(`已经存在相同的事件回调函数: ${call.name || call}`);
      return undefined;
    }
    this.add({ call, target: target ?? null, once: false, taken: false });
    return () => void this.off(call, target);
  }

  /** Hears the next emit only; without a function the answer is a promise of its first argument. */
  once(call: (...args: Args) => void, target?: object | null): void;
  once(): Promise<Args[0]>;
  once(call?: (...args: Args) => void, target?: object | null): Promise<Args[0]> | undefined {
    if (call) {
      this.add({ call, target: target ?? null, once: true, taken: false });
      return undefined;
    }
    let settle!: (value: Args[0]) => void;
    const promise = new Promise<Args[0]>((resolve) => {
      settle = resolve;
    });
    this.listeners.push({ call: (...args) => settle(args[0]), target: null, once: true, taken: false, promise });
    return promise;
  }

  /** Removes a listener; true when there was one. An emit that is on its way still reaches it. */
  off(call: ((...args: Args) => void) | Promise<Args[0]>, target?: object | null): boolean {
    const before = this.listeners.length;
    this.listeners = this.listeners.filter(
      (each) => each.target !== (target ?? null) || (each.call !== call && each.promise !== call),
    );
    return this.listeners.length < before;
  }

  /** Removes all listeners, also for an emit that is on its way, and says how many there were. */
  offAll(): number {
    return this.listeners.splice(0).length;
  }

  /** Calls the listeners, oldest first; true when there was one. May be passed around as a plain function. */
  readonly emit = (...args: Args): boolean => {
    const heard = this.listeners.some((each) => !isOver(each));
    for (const listener of this.listeners) {
      if (isOver(listener)) continue;
      // Marked before the call, so that a listener that emits again doesn't hear itself.
      if (listener.once) listener.taken = true;
      try {
        listener.call.apply(listener.target, args);
      } catch (error) {
        console.error('事件回调执行出错', error);
      }
    }
    if (this.listeners.some(isOver)) this.listeners = this.listeners.filter((each) => !isOver(each));
    return heard;
  };

  /**
   * Now and then all events forget listeners whose target is gone. Otherwise events that hardly ever get new listeners
   * would keep destroyed views in memory.
   */
  private add(listener: Listener<Args>): void {
    this.forgetGone();
    this.listeners.push(listener);
    if (listener.target) sweeps.add(this.forgetGone);
    if (++added % OFTEN === 0) for (const sweep of sweeps) sweep();
  }

  private readonly forgetGone = (): void => {
    const isGoneFor = ({ target }: Listener<Args>) => target !== null && isGone(target);
    if (this.listeners.some(isGoneFor)) this.listeners = this.listeners.filter((each) => !isGoneFor(each));
    if (!this.listeners.some(({ target }) => target)) sweeps.delete(this.forgetGone);
  };
}

/** An event that everybody may hear, but that can't be emitted through this. */
export type SealedEvent<Args extends unknown[] = []> = Omit<TEvent<Args>, 'emit'>;

/** A function that emits the event, for its one sender to keep. Listeners get its `event`. */
export const createEmitter = <Args extends unknown[]>(event: TEvent<Args>) =>
  Object.assign((...args: Args) => event.emit(...args), { event: event as SealedEvent<Args> });

/** Like `createEmitter`, with a new event. */
export const createEventEmitter = <Args extends unknown[] = []>() => createEmitter(new TEvent<Args>());
