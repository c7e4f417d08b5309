import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { runInNewContext } from 'node:vm';
import { build } from 'rolldown';
import { buildCode, type Files } from '../../tools/hosts/code';
import { lackingMethods } from '../../tools/hosts/language';
import { packageOf, type Settings } from '../../tools/hosts/package';
import type { HostRow } from '../../tools/hosts/table';
import type { Setup } from './setup';

const here = import.meta.dirname;

const NOT_PROMISED = /^(Intl|Big\w+|WebAssembly|SharedArrayBuffer|Atomics|WeakRef|FinalizationRegistry)$/;

/** The language without a browser: the globals of an empty context of Node, without those that some hosts lack. */
export const language: Setup['language'] = {
  globals: [...runInNewContext('Object.getOwnPropertyNames(globalThis)')].filter((name) => !NOT_PROMISED.test(name)),
  lacks: [...Object.keys(lackingMethods), 'at', 'findLast', 'hasOwn', 'with'],
};

async function bundle(file: string): Promise<string> {
  return (await build({ input: join(here, file), write: false, output: { format: 'iife' } })).output[0].code;
}

async function buildPage(): Promise<Files> {
  const [page, worker] = await Promise.all([bundle('page.ts'), bundle('worker/worker.ts')]);
  return new Map([
    ['index.html', readFileSync(join(here, 'index.html'), 'utf8')],
    ['page.js', page],
    // The sandbox removes most of the browser's globals, but still finds them here for itself.
    ['worker.js', `{\nconst browser = Object.create(null);\nwith (browser) {\n${worker}\n}\n}`],
  ]);
}

let page: Promise<Files> | undefined;

/** The sandbox's page and worker. They are built once. */
export function sandboxFiles(): Promise<Files> {
  page ??= buildPage();
  return page;
}

/** A host's package that also contains the handle by which journeys play. */
export async function packageWithHandle(row: HostRow, settings: Settings): Promise<Files> {
  return packageOf(
    row,
    await buildCode(
      { ...settings.constants, ...row.constants },
      { input: join(here, 'handle.ts'), isForPlayers: false },
    ),
    settings,
  );
}

/** All modules of a package in one script, which runs none of them. */
export function modulesOf(files: Files): string {
  const code = [...files].filter(([path]) => path.endsWith('.js'));
  const modules = code.map(([path, text]) => `${JSON.stringify(path)}(require, module, exports) {\n${text}\n}`);
  return `globalThis.modules = {\n${modules.join(',\n')}\n}`;
}

/** The sub-packages that the package's own configuration tells the host. */
export function subpackagesOf(files: Files): Setup['subpackages'] {
  const config = JSON.parse(`${files.get('game.json') ?? files.get('manifest.json')}`);
  return config.subpackages ?? config.subPackages ?? [];
}
