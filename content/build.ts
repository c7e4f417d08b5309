import { spawn } from 'node:child_process';
import { existsSync, watch } from 'node:fs';
import { mkdir, readdir, readFile, rm, stat, utimes } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { HOUR, SECOND } from '#schema/times';
import { Bundle } from './build/bundle';
import { codeOf } from './build/code';
import { LATIN, makeFont, signsBeyond, signsOfGame } from './build/font';
import { imagesLater } from './build/haste';
import { buildMaps } from './build/maps';
import { hash, Memory, replace } from './build/memory';

const here = import.meta.dirname;
const out = join(here, '../build/content');

/** The folders whose modules are sources. Modules elsewhere only help them. */
const FOLDERS = ['pictures', 'skeletons', 'sounds', 'tables', 'wasm', ...(imagesLater ? [] : ['images'])];

async function findSources(): Promise<string[]> {
  const found = FOLDERS.map(async (folder) => {
    if (!existsSync(join(here, folder))) return [];
    // Only `pictures/` has folders inside, for there are so many.
    const all = await readdir(join(here, folder), { recursive: folder === 'pictures' });
    const files = all.filter((file) => /(?<!\.test)\.ts$/.test(file));
    return files.map((file) => `${folder}/${file.replaceAll('\\', '/')}`);
  });
  return (await Promise.all(found)).flat();
}

/** Tools that take no part in making what sources describe. */
const OTHER_TOOLS = /^(bundle|code|font|maps)\.ts$|\.test\.ts$/;

/** A hash of the tools that make pictures and sounds. When it changes, all of them are made anew. */
async function signOfTools(): Promise<string> {
  const files = (await readdir(join(here, 'build'))).filter((file) => !OTHER_TOOLS.test(file)).sort();
  return hash((await Promise.all(files.map((file) => readFile(join(here, 'build', file), 'utf8')))).join('\n'));
}

/** The letters of all languages that are written in Latin script. */
const latin = `${LATIN}ÀÂÄÇÈÉÊÎÔÖÙÛÜßàáâãäçèéêëíîïóôõöùúûüº`;

/** Builds what changed since the last time. */
async function build(): Promise<void> {
  await mkdir(out, { recursive: true });
  const memory = await Memory.open(out, join(here, '../build/content-memory.json'));
  const tools = await signOfTools();
  const bundle = new Bundle();
  const sources = await Promise.all(
    (await findSources()).map(async (file) => {
      // Without the path of the work tree, so that a new work tree can use what another has built.
      const code = tools + (await codeOf(join(here, file))).replaceAll(join(here, '..'), '');
      const built = await memory.recall(file, code, async () => {
        // Loaded only now: this code takes a while to load, and mostly nothing has changed.
        const { buildSource } = await import('./build/source');
        return buildSource(file, memory, tools).catch((error) => blame(file, error));
      });
      for (const result of built.results) bundle.add(file, result);
      return { file, ...built };
    }),
  );
  const titles = await buildMaps(join(here, 'maps'), join(here, '../build/maps'));
  const common = sources.flatMap(({ ownLetters, signs }) => (ownLetters ? [] : signs)).join('');
  const { files, fonts } = bundle.manifest;
  const words = JSON.parse(await readFile(join(out, files['data/gd_language/zh.json']!), 'utf8'));
  const fontOf = async (path: string, signs: string, family: 'game' | 'latin' = 'game') => {
    const font = await memory.recall(path, signs, async () => memory.write({ [path]: await makeFont(signs, family) }));
    return font[path]!;
  };
  fonts.latin = await fontOf('latin.woff2', latin, 'latin');
  let known = latin;
  for (const [part, signs] of Object.entries(await signsOfGame(common + titles, words))) {
    const path = `letters/${part}.woff2`;
    const font = await fontOf(path, signsBeyond(known, signs));
    // The game begins with the font of the first letters, and loads the others later.
    if (part === 'first') fonts.game = font;
    else bundle.add('build.ts', { name: path, files: { [path]: font } });
    known += signs;
  }
  for (const { file, ownLetters, signs } of sources) {
    if (!ownLetters) continue;
    const path = `letters/${basename(file, '.ts')}.woff2`;
    bundle.add(file, { name: path, files: { [path]: await fontOf(path, signsBeyond(known, signs)) } });
  }
  const manifest = bundle.toText();
  // A page that waits on its first screen finds the list of its own build by this name, even after another build.
  const list = `list.${hash(manifest)}.json`;
  const early = bundle.toEarlyText(list);
  // Before the new lists are written: the old ones tell which files are replaced, even if this build is stopped.
  await sweep(manifest + early);
  for (const name of ['resources.json', list]) await replace(join(out, name), manifest);
  await replace(join(out, 'early.json'), early);
  await memory.close();
}

/** The lists that the last build made, if there was one. */
async function lastLists(): Promise<string> {
  const lists = ['resources.json', 'early.json'].map((name) => readFile(join(out, name), 'utf8').catch(() => ''));
  return (await Promise.all(lists)).join('');
}

/** Names the source and the places in the stack, since the fault may lie in a module that the source imports. */
function blame(source: string, error: unknown): never {
  const { message = error, stack = '' } = error as Error;
  const places = stack.split('\n').filter((line) => /^ +at /.test(line) && line.includes(here));
  throw new Error([`content/${source}: ${message}`, ...places].join('\n'));
}

/** Removes files that were replaced more than an hour ago. Until then, pages that are open may still ask for them. */
async function sweep(lists: string): Promise<void> {
  const [wanted, replaced] = [lists, await lastLists()].map((each) => new Set(each.split('"')));
  for (const name of await readdir(out)) {
    if (/^(resources|early)\.json$/.test(name) || wanted.has(name)) continue;
    const file = join(out, name);
    const now = new Date();
    if (replaced.has(name)) await utimes(file, now, now);
    else if (+now - (await stat(file)).mtimeMs > HOUR) await rm(file, { force: true });
  }
}

/** Builds after each change, in a new process each time: Node doesn't read a module twice. */
function keepBuilding(): void {
  let timer: NodeJS.Timeout | undefined;
  const again = (): void => {
    const begin = Date.now();
    const command = [...process.execArgv, fileURLToPath(import.meta.url), '--in-haste'];
    const child = spawn(process.execPath, command, { stdio: 'inherit' });
    child.on('exit', (code) => code === 0 && console.log(`Content built in ${Date.now() - begin} ms`));
  };
  // New texts of client and server may need new letters.
  for (const folder of ['', '../client', '../server']) {
    watch(join(here, folder), { recursive: true }, () => {
      clearTimeout(timer);
      timer = setTimeout(again, 0.1 * SECOND);
    });
  }
  again();
}

if (process.argv.includes('--watch')) {
  // Ends with `npm run dev`, even if that is killed, and doesn't begin if that has ended already.
  process.once('disconnect', () => process.exit());
  if (process.connected !== false) keepBuilding();
} else {
  try {
    await build();
  } catch (error) {
    console.error(`\n${error instanceof Error ? error.message : error}\n`);
    process.exitCode = 1;
  }
}
