import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';

const root = join(import.meta.dirname, '../..');

/** Everything that decides what a module exports: its text, and that of all it imports. */
export async function codeOf(file: string, seen: Set<string> = new Set()): Promise<string> {
  if (seen.has(file)) return '';
  seen.add(file);
  const text = await readFile(file, 'utf8');
  const imports = [...text.matchAll(/(?:from|import) '([^']+)'/g)].flatMap(([, name]) => locate(name!, file));
  return [text, ...(await Promise.all(imports.map((each) => codeOf(each, seen))))].join('\n');
}

/** The file behind an import. A package's own description stands for all of it. */
function locate(name: string, importer: string): string[] {
  const [folder, ...rest] = name.split('/');
  const places = name.startsWith('.')
    ? [join(dirname(importer), name)]
    : name.startsWith('#')
      ? [join(root, name.slice(1))]
      : [join(root, 'node_modules', name.startsWith('@') ? `${folder}/${rest[0]}` : folder!, 'package.json')];
  return places.flatMap((place) => [place, `${place}.ts`]).filter((place) => /\.\w+$/.test(place) && existsSync(place));
}
