import { constants, createContext, runInContext } from 'node:vm';
import type { Environment } from 'vitest/environments';

/** Node's packages hand these to the tests, which must know them as their own. */
const SHARED = ['ArrayBuffer', 'Uint8Array'];

/**
 * The world of one file of unit tests. In Vitest's own, every use of a global such as `Math` leaves JavaScript to ask
 * Node for it, which makes loops many times slower.
 */
export default {
  name: 'test-world',
  viteEnvironment: 'ssr',
  setupVM() {
    const world = createContext(constants.DONT_CONTEXTIFY);
    const own = new Set(runInContext('Object.getOwnPropertyNames(globalThis)', world));
    for (const name of Object.getOwnPropertyNames(globalThis)) {
      if (own.has(name) && !SHARED.includes(name)) continue;
      const set = (value: unknown) => Object.defineProperty(world, name, { value, writable: true })[name];
      // Node loads many of its globals only when they are first read.
      Object.defineProperty(world, name, { configurable: true, set, get: () => set(Reflect.get(globalThis, name)) });
    }
    return { getVmContext: () => world, teardown() {} };
  },
  setup: () => ({ teardown() {} }),
} satisfies Environment;
