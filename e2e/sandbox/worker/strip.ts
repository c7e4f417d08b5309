import type { Setup } from '../setup';

/** Keeps removed globals for the sandbox's own code, which runs in `with (browser) { … }`. */
declare const browser: Record<string, unknown>;

/** The globals that all hosts promise, besides the language itself. */
const PROMISED = `console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame
  cancelAnimationFrame`.split(/\s+/);

/** Removes all globals and methods from the worker that hosts don't promise. */
export function strip({ globals, lacks }: Setup['language']): void {
  const stays = new Set([...globals, ...PROMISED, 'constructor']);
  const events = EventTarget.prototype;
  const owners: object[] = [];
  for (let owner = globalThis; owner !== Object.prototype; owner = Object.getPrototypeOf(owner)) owners.push(owner);
  const found = owners.flatMap((owner) => Object.getOwnPropertyNames(owner).map((name) => [owner, name] as const));
  for (const [owner, name] of found.filter(([, name]) => !stays.has(name))) {
    const value = Reflect.get(globalThis, name);
    browser[name] ??= typeof value === 'function' && /^[a-z]/.test(name) ? value.bind(globalThis) : value;
    // Other objects of the browser inherit these and need them.
    if (owner === events) Object.defineProperty(globalThis, name, { value: undefined, writable: true });
    else Reflect.deleteProperty(owner, name);
  }
  const typedArray = Object.getPrototypeOf(Uint8Array);
  for (const kind of [Object, Array, typedArray, String, Number, Date, Promise, Map]) {
    for (const name of lacks) for (const owner of [kind, kind.prototype]) Reflect.deleteProperty(owner, name);
  }
}

/** Lets each reaction to a promise wait for a turn of its own. `await` waits as well: in packages it is a `then`. */
export function slowPromises(): void {
  const { then } = Promise.prototype;
  type Reaction = ((value: unknown) => unknown) | null;
  const { port1, port2 } = new MessageChannel();
  const tasks: (() => void)[] = [];
  port2.onmessage = () => tasks.shift()!();
  function slowThen(this: Promise<unknown>, fulfilled?: Reaction, rejected?: Reaction): Promise<unknown> {
    return new Promise((resolve, reject) => {
      const later = (reaction: Reaction | undefined, pass: (value: unknown) => void) => (value: unknown) => {
        port1.postMessage(null);
        tasks.push(() => {
          try {
            if (reaction) resolve(reaction(value));
            else pass(value);
          } catch (error) {
            reject(error);
          }
        });
      };
      then.call(this, later(fulfilled, resolve), later(rejected, reject));
    });
  }
  Reflect.set(Promise.prototype, 'then', slowThen);
}
