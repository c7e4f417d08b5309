/*
 * Checks that `WasmUtils` ends with a working module on each host, whether the compiled one or the
 * script. Each case sets up a host or a spoilt file and calls `load`, which compares the module's
 * numbers with those of the script and reports which build ran and what error was kept.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { assets } from '#engine';
import { headless } from '#engine/testing';
import { playIn } from '../testing';
import type { LogicModule } from './logic';
import { logic_asm } from './logic-asm';
import { WasmUtils } from './wasm-utils';

const machine = headless();
await assets.open('content/resources.json');
const bytes = (await assets.read('wasm/logic.wasm')) as BufferSource;
/**
 * Kept from the real global, which the app cases below replace with undefined.
 */
const { Memory, instantiate } = WebAssembly;
const RETRY = ' ;=> 重试 js 版本的 asm';

// Without this, a mocked `read` or a missing `WebAssembly` would reach the next case.
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/**
 * Each step starts from the seed that the last one gave, so one wrong step spoils the numbers
 * after it. Three of the seed's words have their top bit set, which tells signed from unsigned
 * handling.
 */
function numbersOf(module: LogicModule, seed = [0xffffffff, 0xfffffff0, 0x80000000, 77]): number[] {
  return Array.from({ length: 500 }, () => {
    const next = module.step(seed);
    seed = next.seed;
    return next.value;
  });
}

/** Loads the module. Whatever fails, there is one that gives the right numbers. */
async function load(): Promise<{ error: string; isCompiled: boolean }> {
  const utils = new WasmUtils();
  const attempts = vi.spyOn(utils, 'initWasm');
  expect(await utils.init()).toBe(true);
  expect(numbersOf(utils.cppModule!)).toEqual(numbersOf(logic_asm()));
  // Where the host isn't supported, `initWasm` is never called, so there is no result and this is
  // false.
  return { error: utils.Err, isCompiled: attempts.mock.settledResults[0]?.value ?? false };
}

test('a browser runs the compiled module', async () => {
  expect(await load()).toEqual({ error: '', isCompiled: true });
});

// The third file compiles but exports no `step`. `logic` then gives undefined without an error, so
// just the retry text remains.
test.each<[string, () => Promise<Uint8Array>, string]>([
  ['is missing', () => Promise.reject(new Error('404')), '2.404'],
  ['is spoilt', async () => Uint8Array.of(1, 2, 3), '3.CompileError.*'],
  ['holds another module', async () => Uint8Array.of(0, 97, 115, 109, 1, 0, 0, 0), ''],
])('the script takes over when the file %s', async (_, read, error) => {
  vi.spyOn(machine, 'read').mockImplementation(read);
  expect(await load()).toEqual({ error: expect.stringMatching(`^${error}${RETRY}$`), isCompiled: false });
});

const working = {
  Memory,
  instantiate: (path: string, imports: WebAssembly.Imports) =>
    path === 'wasm/logic.wasm' ? instantiate(bytes, imports) : Promise.reject(path),
};

// Version 2.9.0 is older than 2.15.0, though it would sort after it as text. Without `Memory` the
// factory itself throws, hence step 4.
test.each<[keyof typeof Platform, string, object | undefined, boolean, string?]>([
  ['wx', '2.15.0', working, true],
  ['wx', '2.14.9', working, false],
  ['wx', '2.9.0', working, false],
  ['wx', '3.0.0', undefined, false],
  ['wx', '3.0.0', { Memory, instantiate: () => Promise.reject('no file') }, false, `1.no file${RETRY}`],
  ['wx', '3.0.0', { instantiate }, false, `4.TypeError.*${RETRY}`],
  ['qq', '3.0.0', working, false],
  ['tt', '3.0.0', working, false],
])('app %s %s runs the compiled module or the script (%#)', async (host, SDKVersion, own, isCompiled, error = '') => {
  playIn(Platform[host], { getSystemInfoSync: { SDKVersion } });
  // `initWasm` overwrites this global in WeChat. Stubbing it first lets `unstubAllGlobals` bring
  // the real one back.
  vi.stubGlobal('WebAssembly', undefined);
  vi.stubGlobal('WXWebAssembly', own);
  expect(await load()).toEqual({ error: expect.stringMatching(`^${error}$`), isCompiled });
});
