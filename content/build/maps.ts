import { mkdir, readdir } from 'node:fs/promises';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Drawings } from '#rules/level-generator';
import { replace } from './memory';

/** Gathers the drawings of all modules in a folder. */
export async function readDrawings(folder: string): Promise<Drawings> {
  const files = (await readdir(folder)).filter((file) => /^[\w-]+\.ts$/.test(file)).sort();
  const modules: Partial<Drawings>[] = await Promise.all(
    files.map((file) => import(pathToFileURL(join(folder, file)).href)),
  );
  return {
    lessons: modules.flatMap(({ lessons = [] }) => lessons),
    pictures: Object.assign({}, ...modules.map(({ pictures }) => pictures)),
  };
}

/** Writes what the server makes the levels of each day from. Gives the titles of the days. */
export async function buildMaps(sources: string, out: string): Promise<string> {
  const drawings = await readDrawings(sources);
  await mkdir(out, { recursive: true });
  await replace(join(out, 'drawings.json'), JSON.stringify(drawings));
  return Object.keys(drawings.pictures).join('');
}
