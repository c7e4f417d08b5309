import { isGone, type Owner } from './owner';
import { report } from './report';

interface Listener {
  /** A function that takes the arguments of its event. */
  call: unknown;
  owner: Owner | null;
  once: boolean;
  gone: boolean;
}

const isDeaf = (listener: Listener): boolean => listener.gone || (listener.owner !== null && isGone(listener.owner));

/** After this many new listeners, all events drop the listeners whose owners are gone. */
const OFTEN = 50;

/**
 * Named events whose listeners may be bound to an owner, and are forgotten when that is destroyed.
 *
 * The same function for the same owner listens once, however often it is added. A listener added while an event is sent
 * waits for the next one; one removed meanwhile isn't called any more. An error in one of them doesn't keep the others
 * from hearing.
 */
export class Emitter<Events extends { [name in keyof Events]: unknown[] }> {
  private readonly listeners = new Map<keyof Events, Listener[]>();
  private added = 0;

  on<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner: Owner | null = null): void {
    this.add(name, call, owner, false);
  }

  once<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner: Owner | null = null): void {
    this.add(name, call, owner, true);
  }

  /** Removes one listener; `owner` must be the one it was bound to. */
  off<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner: Owner | null = null): void {
    this.drop(name, (listener) => listener.call === call && listener.owner === owner);
  }

  /** Removes every listener that is bound to `owner`, of one event or of all. */
  offOwner(owner: Owner, name?: keyof Events): void {
    for (const each of name === undefined ? [...this.listeners.keys()] : [name]) {
      this.drop(each, (listener) => listener.owner === owner);
    }
  }

  /** Removes all listeners of one event. */
  offAll(name: keyof Events): void {
    this.drop(name, () => true);
  }

  has(name: keyof Events): boolean {
    return this.listeners.get(name)?.some((listener) => !isDeaf(listener)) ?? false;
  }

  emit<Name extends keyof Events>(name: Name, ...args: Events[Name]): void {
    const listeners = this.listeners.get(name);
    if (!listeners) return;
    // Later listeners join the same list, but a removal makes a new one.
    const count = listeners.length;
    for (let each = 0; each < count; each++) {
      const listener = listeners[each]!;
      if (isDeaf(listener)) continue;
      if (listener.once) this.drop(name, (one) => one === listener);
      try {
        (listener.call as (...args: Events[Name]) => void).apply(listener.owner, args);
      } catch (error) {
        report(error);
      }
    }
  }

  private add<Name extends keyof Events>(
    name: Name,
    call: (...args: Events[Name]) => void,
    owner: Owner | null,
    once: boolean,
  ): void {
    // An event that hardly ever gets new listeners would keep destroyed views in memory, with all that they showed.
    for (const each of ++this.added % OFTEN === 0 ? [...this.listeners.keys()] : [name]) this.drop(each, isDeaf);
    const listeners = this.listeners.get(name);
    if (listeners?.some((listener) => listener.call === call && listener.owner === owner)) return;
    const listener: Listener = { call, owner, once, gone: false };
    if (listeners) listeners.push(listener);
    else this.listeners.set(name, [listener]);
  }

  private drop(name: keyof Events, goes: (listener: Listener) => boolean): void {
    const listeners = this.listeners.get(name);
    if (!listeners) return;
    const rest = listeners.filter((listener) => {
      if (goes(listener)) listener.gone = true;
      return !listener.gone;
    });
    if (rest.length > 0) this.listeners.set(name, rest);
    else this.listeners.delete(name);
  }
}
