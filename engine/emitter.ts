/** A listener's owner; one that says it is no longer valid is forgotten. */
type Owner = { readonly isValid?: boolean } | null | undefined;

interface Listener {
  /** Its arguments are those of the event it is filed under. */
  call: unknown;
  owner: Owner;
  once: boolean;
  gone: boolean;
}

/**
 * Named events whose listeners may be bound to an owner.
 *
 * A listener added while an event is sent waits for the next one; one removed meanwhile isn't called any more.
 */
export class Emitter<Events extends { [name in keyof Events]: unknown[] }> {
  private readonly listeners = new Map<keyof Events, Listener[]>();

  on<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner?: Owner): void {
    this.add(name, call, owner, false);
  }

  once<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner?: Owner): void {
    this.add(name, call, owner, true);
  }

  /** Removes one listener; `owner` must be the one it was bound to. */
  off<Name extends keyof Events>(name: Name, call: (...args: Events[Name]) => void, owner?: Owner): void {
    this.drop(name, (listener) => listener.call === call && listener.owner === (owner ?? null));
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
    return this.listeners.has(name);
  }

  emit<Name extends keyof Events>(name: Name, ...args: Events[Name]): void {
    const listeners = this.listeners.get(name);
    if (!listeners) return;
    for (const listener of [...listeners]) {
      if (listener.gone) continue;
      if (listener.once || listener.owner?.isValid === false) this.drop(name, (each) => each === listener);
      if (listener.owner?.isValid !== false) (listener.call as (...args: Events[Name]) => void)(...args);
    }
  }

  private add<Name extends keyof Events>(
    name: Name,
    call: (...args: Events[Name]) => void,
    owner: Owner,
    once: boolean,
  ): void {
    const listener: Listener = { call, owner: owner ?? null, once, gone: false };
    const listeners = this.listeners.get(name);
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
