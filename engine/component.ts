import { Emitter } from './emitter';
import type { Node } from './node';
import type { Playing } from './playing';
import { timers } from './timers';
import { wait } from './wait';

export type ComponentClass<T extends Component = Component> = abstract new () => T;

/**
 * What a node can do. Subclasses override the hooks they need; the README says when each one runs.
 */
export abstract class Component {
  /** Components of a lower order load, enable and update earlier within one pass. */
  static readonly order: number = 0;

  /** The node this component belongs to; set before any hook runs. */
  node!: Node;

  /** @internal */ _loaded = false;
  /** @internal */ _running = false;
  /** @internal */ _started = false;
  /** @internal */ _valid = true;
  /** @internal */ _enabled = true;
  /** @internal */ _endings: Set<() => void> | null = null;

  protected onLoad?(): void;
  protected onEnable?(): void;
  protected onStart?(): void;
  protected onUpdate?(seconds: number): void;
  protected onLateUpdate?(seconds: number): void;
  protected onDisable?(): void;
  protected onDestroy?(): void;

  /** @internal Runs as soon as the component has its node, before its fields are set. */
  _attached(): void {}

  /** @internal Runs once, when the component is gone for good, after its last hook. */
  _detached(): void {}

  /** False from the moment the component or its node is destroyed. */
  get isValid(): boolean {
    return this._valid;
  }

  /** Calls `call` once when the component is destroyed, even if it never ran. Returns a function that cancels this. */
  whenGone(call: () => void): () => void {
    this._endings ??= new Set();
    this._endings.add(call);
    return () => void this._endings?.delete(call);
  }

  /** The component's own switch. It runs while this is true and its node is active in the scene. */
  get enabled(): boolean {
    return this._enabled;
  }

  set enabled(enabled: boolean) {
    if (this._enabled === enabled) return;
    this._enabled = enabled;
    this.node._componentSwitched(this);
  }

  /** True while the component is enabled on a node that is active in the scene. */
  get isRunning(): boolean {
    return this._running;
  }

  /** Removes the component from its node and destroys it. */
  destroy(): void {
    if (this._valid) this.node.remove(this);
  }

  /**
   * Calls `call` again and again: first after `delay` seconds, then every `interval`, `repeat` + 1 times in all.
   * An interval of 0 means every frame. A call that is already pending keeps its times.
   */
  schedule(call: (seconds: number) => void, interval?: number, repeat?: number, delay?: number): void {
    timers.add(this, call, { interval, repeat, delay });
  }

  /** Calls `call` once after `delay` seconds, without a delay in the next frame. */
  scheduleOnce(call: (seconds: number) => void, delay = 0): void {
    timers.add(this, call, { repeat: 0, delay });
  }

  /**
   * Waits for some seconds in which the component runs, or for a promise. A promise that takes longer than `limit`
   * seconds gives nothing. Once the component is destroyed, the code after the `await` never runs.
   */
  wait(seconds: number): Playing;
  wait<Value>(promise: PromiseLike<Value>): Promise<Value>;
  wait<Value>(promise: PromiseLike<Value>, limit: number): Promise<Value | undefined>;
  wait(what: number | PromiseLike<unknown>, limit?: number): PromiseLike<unknown> {
    return typeof what === 'number' ? wait(this, what) : wait(this, what, limit);
  }

  unschedule(call: (seconds: number) => void): void {
    timers.cancel(this, call);
  }

  unscheduleAll(): void {
    timers.cancelAll(this);
  }

  /**
   * Takes over what a cloned component holds. `inCopy` turns a node or component of the original tree into its
   * counterpart in the copy, and goes through lists and plain records.
   */
  protected copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    for (const key of Object.keys(source) as (keyof this)[]) {
      // A function that the copy has already is bound to the copy, and listeners are not copied.
      const isOwn = key in ownState || typeof this[key] === 'function' || this[key] instanceof Emitter;
      if (!isOwn) this[key] = inCopy(source[key]);
    }
  }
}

/** The fields of every component that belong to its own life and are never copied. */
const ownState: object = Object.assign(new (class extends Component {})(), { node: null });
