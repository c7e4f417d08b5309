import { join } from 'node:path';
import { build, type Plugin } from 'rolldown';
import { BundleName } from '#core/scene-name';
import { type Constants, writeConstants } from './constants';
import { onlyForPlayers } from './for-players';

/** A package's files by their paths in it. */
export type Files = Map<string, string | Uint8Array>;

const ENTRY = join(import.meta.dirname, '../../client/package.ts');
/** All that the first picture needs. It exports `start`. */
export const START = 'start.js';
/** The folder of all other code. */
export const LATER = BundleName.scriptBundle;

/** Leaves out parts of PixiJS that need a document, such as touches and keyboards. The engine never loads them. */
const withoutPixisExtras: Plugin = {
  name: 'without-extras-of-pixi',
  load: { filter: { id: /pixi\.js.*(browserAll|webworkerAll)\.mjs$/ }, handler: () => '' },
};

const known = new Map<string, Promise<Files>>();

/** The game's code as hosts take it: CommonJS in ES2016. Most hosts get the same code, which is built once. */
export function buildCode(constants: Constants, { input = ENTRY, isForPlayers = true } = {}): Promise<Files> {
  const key = JSON.stringify([constants, input, isForPlayers]);
  if (!known.has(key)) known.set(key, bundle(constants, input, isForPlayers));
  return known.get(key)!;
}

async function bundle(constants: Constants, input: string, isForPlayers: boolean): Promise<Files> {
  const { output } = await build({
    input,
    write: false,
    plugins: [writeConstants(constants), withoutPixisExtras, isForPlayers && onlyForPlayers()],
    platform: 'browser',
    transform: {
      target: 'es2016',
      define: { 'import.meta.env': '{}', 'import.meta.env.MODE': '"production"', 'import.meta.env.DEV': 'false' },
    },
    preserveEntrySignatures: 'allow-extension',
    checks: { pluginTimings: false },
    output: {
      format: 'cjs',
      strict: true,
      generatedCode: { symbols: false },
      dynamicImportInCjs: false,
      // The sandbox runs the same code, but with readable names in its stacks.
      minify: { compress: { target: 'es2016' }, mangle: isForPlayers, codegen: { removeWhitespace: isForPlayers } },
      entryFileNames: START,
      chunkFileNames: `${LATER}/[name].js`,
      codeSplitting: { groups: [{ name: 'start', tags: ['$initial'] }] },
    },
  });
  return new Map(output.map((file) => [file.fileName, file.type === 'chunk' ? file.code : file.source]));
}
