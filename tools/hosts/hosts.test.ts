/*
 * Checks the rules for packages and for the app's updates, partly on hand-made file maps and
 * partly on real builds of tiny games. Those builds go through `buildCode` with its usual plugins,
 * so the ban on modules that aren't for players applies to them too.
 */
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { testFolder } from '../../server/testing';
import { faultsOfUpdates } from './app';
import { faultsOf } from './checks';
import { buildCode, type Files, LATER, START } from './code';
import type { Constants } from './constants';
import { hosts } from './table';

/** The code of a game that is only these modules. */
function codeOf(modules: Record<string, string>, constants: Constants = {}): Promise<Files> {
  // `buildCode` remembers its results by constants and entry path, not by what the modules
  // contain. The same folder with other modules would therefore give the earlier code again.
  const folder = testFolder();
  for (const [name, text] of Object.entries(modules)) writeFileSync(join(folder, name), text);
  return buildCode(constants, { input: join(folder, 'main.ts') });
}

/**
 * A broken count is cut to whole bytes: 4.1 gives 4299161, just over the 4194304 of 4 MB.
 */
const megabytes = (count: number) => new Uint8Array(count * 2 ** 20);

// A row without a pattern expects no fault at all. The same 4.1 MB in the later folder pass for
// wechat, which is split, but count as main for qq, which isn't.
test.each<[keyof typeof hosts, string, string | Uint8Array, RegExp?]>([
  ['wechat', 'content/sky.webp', '', /sky.webp: hosts take only/],
  ['wechat', 'content/sky.png', megabytes(4.1), /"main" is over its 4 MB/],
  ['wechat', `${LATER}/sky.png`, megabytes(4.1)],
  ['wechat', `${LATER}/sky.png`, megabytes(20.1), /"all" is over its 20 MB/],
  ['qq', `${LATER}/sky.png`, megabytes(4.1), /"main" is over its 4 MB/],
  ['wechat', START, 'console.log("no import() here")'],
])('the faults of a package for %s with %s (%#)', (host, path, content, fault = /^$/) => {
  expect(faultsOf(hosts[host], new Map([[path, content]])).join()).toMatch(fault);
});

// An address with a host of its own ignores the server, so only the updates' protocol decides in
// the last two rows.
test.each([
  ['http://127.0.0.1:8123', '/app/', true],
  ['https://play.example.org', '/app/', true],
  ['http://play.example.org', '/app/', false],
  ['https://play.example.org', 'http://files.example.org/app/', false],
  ['http://play.example.org', 'https://files.example.org/app/', true],
])('an app of %s with updates at %s is built without a fault: %s', (server, updates, isSafe) => {
  expect(faultsOfUpdates(server, updates).length === 0).toBe(isSafe);
});

test('code that is imported later becomes a file of the sub-package; an import() that stays is a fault', async () => {
  const later = await codeOf({ 'main.ts': "export const go = () => import('./late');", 'late.ts': 'console.log(1);' });
  expect([[...later.keys()], faultsOf(hosts.wechat, later)]).toEqual([[START, `${LATER}/late.js`], []]);

  // The build has turned its own `import()` into `require`, so the fault needs a file that no
  // bundler touched, as those of the friend rank are.
  later.set('open-data/index.js', 'import("./rank.js")');
  expect(faultsOf(hosts.wechat, later)).toEqual(['open-data/index.js: hosts have no import()']);
});

test('a test scene that the game imports fails the build', async () => {
  const modules = { 'main.ts': "export const go = () => import('./a.scenes');", 'a.scenes.ts': 'console.log(1);' };
  await expect(codeOf(modules)).rejects.toThrow("isn't for players");
});

test.each([
  ['host/wasm/logic-asm', 'logic_asm'],
  ['features/dev-tools/test-scenes/spine-preview-mode', 'SpinePreviewMode'],
])('%s fails the build, too', async (path, name) => {
  // The quoting also escapes the backslashes of a Windows path. Exporting the name keeps the
  // module's code in the bundle, as modules that render to nothing are let through.
  const source = JSON.stringify(join(import.meta.dirname, '../../client', path));
  await expect(codeOf({ 'main.ts': `export { ${name} } from ${source};` })).rejects.toThrow("isn't for players");
});

test('the build writes the constants that it is given, and keeps the others', async () => {
  const source = JSON.stringify(join(import.meta.dirname, '../../client/core/environment/build-only'));
  // The 0 shows that a falsy value still replaces the module's own.
  const code = await codeOf({ 'main.ts': `export * from ${source};` }, { isAliFarm: true, getLogLevel: 0 });
  const exports: Record<string, () => unknown> = {};
  runInNewContext(`${code.get(START)}`, { exports });
  expect([exports.isAliFarm!(), exports.getLogLevel!(), exports.isBetaEnv!()]).toEqual([true, 0, false]);
});
