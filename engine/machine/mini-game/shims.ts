// What JavaScript lacks on some hosts. This must be imported first: PixiJS needs a navigator as soon as it is imported.

declare const GameGlobal: { globalThis: unknown };
// The last two calls below name `globalThis` directly, which would throw on a host without it.
// `typeof` can test a missing name without throwing.
if (typeof globalThis === 'undefined') GameGlobal.globalThis = GameGlobal;

function shim(owner: object, name: string, value: unknown): void {
  // `Reflect.get` also finds inherited values, so what a host has stays as it is. `defineProperty`
  // keeps the addition out of `for…in` loops over arrays.
  if (!Reflect.get(owner, name)) Object.defineProperty(owner, name, { value, writable: true, configurable: true });
}

function at(this: ArrayLike<unknown>, index: number): unknown {
  // A missing index or NaN counts as 0. For −1 and a length of 3, `place + this.length` gives 2.
  const place = Math.trunc(index) || 0;
  return this[place < 0 ? place + this.length : place];
}

function findLast(this: ArrayLike<unknown>, fits: (each: unknown, index: number, all: unknown) => unknown): unknown {
  for (let index = this.length - 1; index >= 0; index--) if (fits(this[index], index, this)) return this[index];
  return undefined;
}

/**
 * The prototype that all typed arrays share has no global name, so it is reached through one of
 * them.
 */
const typedArray = Object.getPrototypeOf(Uint8Array.prototype);
for (const kind of [Array.prototype, typedArray, String.prototype]) shim(kind, 'at', at);
for (const kind of [Array.prototype, typedArray]) shim(kind, 'findLast', findLast);
shim(
  Object,
  'hasOwn',
  (record: object, key: PropertyKey) => Object.getOwnPropertyDescriptor(record, key) !== undefined,
);

shim(globalThis, 'navigator', { userAgent: '' });
shim(globalThis, 'performance', { now: () => Date.now() });
