import { readFileSync } from 'node:fs';
import { constants, createContext, runInContext } from 'node:vm';
import type { Environment } from 'vitest/environments';
import './many-worlds';

/** Node's packages hand such objects to the tests. `instanceof` works only when both sides have the same classes. */
const SHARED = ['ArrayBuffer', 'Uint8Array'];

type Fetch = (id: string, importer: string | undefined, ...more: unknown[]) => Promise<{ cached?: true; tmp?: string }>;

/** The modules that this worker has read. */
const known = new Map<string, object>();

/** Without this, Vitest would ask its main thread for a thousand modules again for each file of tests. */
function rememberModules(worker: { rpc: { fetch: Fetch } }): void {
  const { rpc } = worker;
  const fetch: Fetch = async (id, importer, ...more) => {
    const key = id.startsWith('/') ? id : `${id} ${importer}`;
    if (!known.has(key)) {
      const { cached, tmp, ...module } = await rpc.fetch(id, importer, ...more);
      known.set(key, cached ? { ...module, code: readFileSync(tmp!, 'utf8') } : module);
    }
    return { ...known.get(key) };
  };
  worker.rpc = new Proxy(rpc, { get: (_, name) => (name === 'fetch' ? fetch : Reflect.get(rpc, name)) });
}

/**
 * The world of one file of unit tests. In Vitest's own world, every use of a global such as `Math` is a call into Node,
 * which makes loops many times slower.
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
    const getVmContext = () => {
      // Vitest puts the worker there right after it has the world.
      queueMicrotask(() => rememberModules(Reflect.get(world, '__vitest_worker__')));
      return world;
    };
    return { getVmContext, teardown() {} };
  },
  setup: () => ({ teardown() {} }),
} satisfies Environment;
