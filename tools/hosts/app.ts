import { basename, join } from 'node:path';
import { build, type Rollup } from 'vite';
import { getBuildNumber } from '#core/environment/build-only';
import { release } from '#core/environment/release';
import { checkManifest, describeFile, MANIFEST } from '#schema/app-manifest';
import { version } from '../../package.json';
import { built } from '../../server/frame/built';
import type { Files } from './code';
import { writeConstants } from './constants';
import { onlyForPlayers } from './for-players';
import { readFolder, type Settings } from './package';

const PAGE = join(import.meta.dirname, '../../client/app.html');

/** What the server hands out by address, what the mini-games' packages take, and what only developers load. */
const NOT_FOR_THE_APP = /^(images|hosts|wasm)\//;

/** All files of our own app: page, code, content and manifest. Journeys have a `page` of their own. */
export async function buildApp({ server, constants = {} }: Settings, page = PAGE): Promise<Files> {
  const { output } = (await build({
    configFile: false,
    root: join(page, '..'),
    base: './',
    logLevel: 'warn',
    plugins: [writeConstants(constants), page === PAGE && onlyForPlayers()],
    define: { 'import.meta.env.SERVER': JSON.stringify(server), 'import.meta.env.DEV': 'false' },
    build: {
      write: false,
      target: 'es2022',
      minify: page === PAGE,
      chunkSizeWarningLimit: 2000,
      rolldownOptions: { input: page, output: { codeSplitting: { groups: [{ name: 'start', tags: ['$initial'] }] } } },
    },
  })) as Rollup.RolldownOutput;
  const files: Files = new Map(content());
  for (const file of output) {
    files.set(
      file.fileName === basename(page) ? 'index.html' : file.fileName,
      'code' in file ? file.code : file.source,
    );
  }
  const manifest = checkManifest({
    version: `${version}.${constants.getBuildNumber ?? getBuildNumber()}`,
    files: [...files].map(([path, bytes]) => describeFile(path, Buffer.from(bytes))),
  });
  return files.set(MANIFEST, JSON.stringify(manifest));
}

/** Updates need https. Digests find spoilt files, but without https an attacker could send phones another list. */
export function faultsOfUpdates(server: string, updates = release.app.updates): string[] {
  const { protocol, hostname, origin } = new URL(updates, server);
  const isSafe = protocol === 'https:' || ['127.0.0.1', 'localhost'].includes(hostname);
  return isSafe ? [] : [`${origin}: the app takes its updates by https only, or from this machine`];
}

/** The content of the app. Earlier builds may have left files in the folder, so only those of the list go along. */
function content(): [string, string | Uint8Array][] {
  const all = readFolder(join(built, 'content'));
  const { files, ...rest } = JSON.parse(`${all.get('resources.json')}`) as { files: Record<string, string> };
  const own = Object.entries(files).filter(([path]) => !NOT_FOR_THE_APP.test(path));
  const list = JSON.stringify({ ...rest, files: Object.fromEntries(own) });
  all.set('resources.json', list);
  const named = [...all].filter(([name]) => name === 'resources.json' || list.includes(`"${name}"`));
  return named.map(([name, bytes]) => [`content/${name}`, bytes]);
}
