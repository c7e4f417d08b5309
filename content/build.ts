import { spawn } from 'node:child_process';
import { existsSync, watch } from 'node:fs';
import { mkdir, readdir, rename, rm, stat, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { atlasStep } from './build/atlas';
import { fontStep } from './build/font';
import { Memory, type Remembered } from './build/memory';
import { soundSteps } from './build/sound';
import type { Atlas, Source, Step } from './source';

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

interface Module {
  /** As one would look for it. */
  name: string;
  source: Source;
}

/** The folders whose modules are sources; others help them. */
const FOLDERS = ['pictures', 'skeletons', 'sounds', 'tables'];

async function readSources(): Promise<Module[]> {
  const found = FOLDERS.map(async (folder) => {
    if (!existsSync(join(here, folder))) return [];
    const files = (await readdir(join(here, folder))).filter((file) => /(?<!\.test)\.ts$/.test(file));
    return files.map((file) => `${folder}/${file}`);
  });
  return Promise.all(
    (await Promise.all(found)).flat().map(async (file) => {
      const source = (await import(pathToFileURL(join(here, file)).href)) as Source;
      return { name: `content/${file}`, source };
    }),
  );
}

function stepsOf({ name, source }: Module): Step[] {
  const steps = [...(source.steps ?? []), ...soundSteps(source.sounds ?? {})];
  return source.pictures ? [...steps, atlasStep(basename(name, '.ts'), source.pictures)] : steps;
}

const contentOf = (path: string, value: unknown): string | Uint8Array => {
  if (value instanceof Uint8Array || (typeof value === 'string' && !path.endsWith('.json'))) return value;
  return JSON.stringify(value);
};

/** Puts the results of all modules together; a path that two of them use is a mistake. */
class Bundle {
  readonly manifest: Manifest = { atlases: {}, files: {}, rounds: {}, fonts: {}, resident: ['ui'] };
  private readonly makers = new Map<string, string>();

  add(maker: string, { files, rounds = {}, atlas, name }: Remembered & { name: string }): void {
    const { manifest } = this;
    if (atlas) {
      const { pages, pictures, scale } = atlas;
      for (const path of Object.keys(pictures)) this.claim('picture', path, maker);
      this.claim('atlas', name, maker);
      manifest.atlases[name] = { scale, pages: pages.map((page) => files[page]!), pictures };
      return;
    }
    for (const [path, file] of Object.entries(files)) {
      this.claim('file', path, maker);
      manifest.files[path] = file;
    }
    Object.assign(manifest.rounds, rounds);
  }

  private claim(what: string, path: string, maker: string): void {
    const key = `${what} "${path}"`;
    const other = this.makers.get(key);
    if (other) throw new Error(`Both ${other} and ${maker} make the ${key}: rename one of them`);
    this.makers.set(key, maker);
  }
}

/** Builds what changed since the last time. */
async function build(): Promise<void> {
  await mkdir(out, { recursive: true });
  const memory = await Memory.open(out, join(here, '../build/content-memory.json'), join(here, 'build'));
  const modules = await readSources();
  const bundle = new Bundle();
  const texts: string[] = [];
  await Promise.all(
    modules.map(async (module) => {
      const files = Object.entries(module.source.files ?? {}).map(
        ([path, value]) => [path, contentOf(path, value)] as const,
      );
      texts.push(...files.flatMap(([, content]) => (typeof content === 'string' ? [content] : [])));
      bundle.add(module.name, { name: '', files: await memory.write(Object.fromEntries(files)) });
      await Promise.all(
        stepsOf(module).map(async (step) =>
          bundle.add(module.name, { name: step.name, ...(await memory.recall(step)) }),
        ),
      );
    }),
  );
  const { files } = await memory.recall(await fontStep(texts));
  bundle.manifest.fonts.game = Object.values(files)[0]!;
  await memory.close();
  await writeFile(join(out, 'resources.json.new'), JSON.stringify(sorted(bundle.manifest)));
  await rename(join(out, 'resources.json.new'), join(out, 'resources.json'));
  await sweep(JSON.stringify(bundle.manifest));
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
