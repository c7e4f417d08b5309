import { spawn } from 'node:child_process';
import { existsSync, watch } from 'node:fs';
import { mkdir, readdir, rm, stat } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { atlasStep } from './build/atlas';
import { codeOf } from './build/code';
import { fontStep } from './build/font';
import { Memory, replace } from './build/memory';
import { soundSteps } from './build/sound';
import type { Atlas, Made, Source } from './source';

const here = import.meta.dirname;
const out = join(here, '../build/content');

/** What the engine needs to know of a bundle. Files carry their hash in the name, so that hosts may keep them for ever. */
interface Manifest {
  atlases: Record<string, Atlas>;
  files: Record<string, string>;
  rounds: Record<string, number>;
  fonts: Record<string, string>;
  resident: string[];
}

/** What a step made. Files are listed by the path that the game asks for. */
type Result = Omit<Made, 'files'> & { name: string; files: Record<string, string> };

/** The folders whose modules are sources; others help them. */
const FOLDERS = ['pictures', 'skeletons', 'sounds', 'tables'];

async function findSources(): Promise<string[]> {
  const found = FOLDERS.map(async (folder) => {
    if (!existsSync(join(here, folder))) return [];
    const files = (await readdir(join(here, folder))).filter((file) => /(?<!\.test)\.ts$/.test(file));
    return files.map((file) => `${folder}/${file}`);
  });
  return (await Promise.all(found)).flat();
}

/** Makes all that a module describes, and gathers the signs that its texts are written with. */
async function buildSource(file: string, memory: Memory, tools: string): Promise<{ results: Result[]; signs: string }> {
  const source = (await import(pathToFileURL(join(here, file)).href)) as Source;
  const contents = Object.entries(source.files ?? {}).map(([path, value]) => [path, contentOf(path, value)] as const);
  const steps = [...(source.steps ?? []), ...soundSteps(source.sounds ?? {})];
  if (source.pictures) steps.push(atlasStep(basename(file, '.ts'), source.pictures));
  const made = steps.map(({ name, input, make }) =>
    memory.recall(name, tools + JSON.stringify(input), async () => {
      const { files, ...rest } = await make();
      return { name, files: await memory.write(files), ...rest };
    }),
  );
  const results = [
    { name: file, files: await memory.write(Object.fromEntries(contents)) },
    ...(await Promise.all(made)),
  ];
  const texts = contents.map(([, content]) => (typeof content === 'string' ? content : '')).join('');
  return { results, signs: [...new Set(texts)].join('') };
}

const contentOf = (path: string, value: unknown): string | Uint8Array => {
  if (value instanceof Uint8Array || (typeof value === 'string' && !path.endsWith('.json'))) return value;
  return JSON.stringify(value);
};

/** Puts all results together; a path that two of them use is a mistake. */
class Bundle {
  readonly manifest: Manifest = { atlases: {}, files: {}, rounds: {}, fonts: {}, resident: ['ui'] };
  private readonly makers = new Map<string, string>();

  add(maker: string, { name, files, rounds, atlas }: Result): void {
    const { manifest } = this;
    Object.assign(manifest.rounds, rounds);
    if (atlas) {
      this.claim('atlas', name, maker);
      for (const path of Object.keys(atlas.pictures)) this.claim('picture', path, maker);
      manifest.atlases[name] = { ...atlas, pages: atlas.pages.map((page) => files[page]!) };
      return;
    }
    for (const path of Object.keys(files)) this.claim('file', path, maker);
    Object.assign(manifest.files, files);
  }

  private claim(what: string, path: string, maker: string): void {
    const key = `${what} "${path}"`;
    const other = this.makers.get(key);
    if (other) throw new Error(`Both content/${other} and content/${maker} make the ${key}: rename one of them`);
    this.makers.set(key, maker);
  }
}

/** Builds what changed since the last time. */
async function build(): Promise<void> {
  await mkdir(out, { recursive: true });
  const memory = await Memory.open(out, join(here, '../build/content-memory.json'));
  const tools = await codeOf(fileURLToPath(import.meta.url));
  const bundle = new Bundle();
  const signs = await Promise.all(
    (await findSources()).map(async (file) => {
      const code = tools + (await codeOf(join(here, file)));
      const built = await memory.recall(file, code, () => buildSource(file, memory, tools));
      for (const result of built.results) bundle.add(file, result);
      return built.signs;
    }),
  );
  const font = await fontStep(signs.join(''));
  const { files } = await memory.recall('font', tools + font.input, async () => ({
    files: await memory.write((await font.make()).files),
  }));
  bundle.manifest.fonts.game = Object.values(files)[0]!;
  const manifest = JSON.stringify(sorted(bundle.manifest));
  await replace(join(out, 'resources.json'), manifest);
  await memory.close();
  await sweep(manifest);
}

/** Steps end in any order; the same content must make the same manifest. */
function sorted<T>(value: T): T {
  if (Array.isArray(value) || typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([key, each]) => [key, sorted(each)]),
  ) as T;
}

/** Removes what no build of the last hour made: a page that is open may still ask for its files. */
async function sweep(manifest: string): Promise<void> {
  for (const file of await readdir(out)) {
    if (file === 'resources.json' || manifest.includes(`"${file}"`)) continue;
    const { mtimeMs } = await stat(join(out, file));
    if (Date.now() - mtimeMs > 3_600_000) await rm(join(out, file), { force: true });
  }
}

/** Builds in a process of its own after each change: a module that was read once can't be read anew. */
function keepBuilding(): void {
  let timer: NodeJS.Timeout | undefined;
  const again = (): void => {
    const begin = Date.now();
    const child = spawn(process.execPath, [...process.execArgv, fileURLToPath(import.meta.url)], { stdio: 'inherit' });
    child.on('exit', (code) => code === 0 && console.log(`Content built in ${Date.now() - begin} ms`));
  };
  watch(here, { recursive: true }, () => {
    clearTimeout(timer);
    timer = setTimeout(again, 100);
  });
  again();
}

if (process.argv.includes('--watch')) keepBuilding();
else {
  try {
    await build();
  } catch (error) {
    console.error(`\n${error instanceof Error ? error.message : error}\n`);
    process.exitCode = 1;
  }
}
