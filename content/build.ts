import { createHash } from 'node:crypto';
import { mkdir, readdir, rm, writeFile } from 'node:fs/promises';
import { basename, join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type Atlas, makeAtlas } from './build/atlas';
import type { Pictures } from './drawing';

const here = import.meta.dirname;
const out = join(here, '../build/content');

/** What the engine needs to know of a bundle; files carry their hash in the name, so that hosts may keep them for ever. */
export interface Manifest {
  atlases: Record<string, Omit<Atlas, 'pages'> & { pages: string[] }>;
}

async function write(name: string, kind: string, bytes: Buffer): Promise<string> {
  const file = `${name}.${createHash('sha256').update(bytes).digest('hex').slice(0, 8)}.${kind}`;
  await writeFile(join(out, file), bytes);
  return file;
}

async function build(): Promise<void> {
  await rm(out, { recursive: true, force: true });
  await mkdir(out, { recursive: true });
  const manifest: Manifest = { atlases: {} };
  for (const file of await readdir(join(here, 'pictures'))) {
    const name = basename(file, '.ts');
    const { pictures }: { pictures: Pictures } = await import(pathToFileURL(join(here, 'pictures', file)).href);
    const { pages, ...atlas } = await makeAtlas(pictures);
    const files = await Promise.all(pages.map((page) => write(name, 'webp', page)));
    manifest.atlases[name] = { ...atlas, pages: files };
  }
  await writeFile(join(out, 'resources.json'), JSON.stringify(manifest));
}

await build();
