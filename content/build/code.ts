import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { dirname, join } from 'node:path';
import { imports as aliases } from '../../package.json';

const root = join(import.meta.dirname, '../..');

/** Everything that decides what a module exports: its text, and that of all it imports. */
export async function codeOf(file: string): Promise<string> {
  const texts = new Map<string, string>();
  const gather = async (each: string): Promise<void> => {
    if (texts.has(each)) return;
    texts.set(each, '');
    const text = await readFile(each, 'utf8');
    texts.set(each, text);
    const imports = [...text.matchAll(/(?:from|import) '([^']+)'/g)].flatMap(([, name]) => locate(name!, each));
    await Promise.all(imports.map(gather));
  };
  await gather(file);
  // Files come in any order, but the same code must give the same text.
  return [...texts].sort(([one], [other]) => (one < other ? -1 : 1)).join('\n');
}

/** The file behind an import. For a package that is its package.json, which changes with each version. */
function locate(name: string, importer: string): string[] {
  const [scope, ...rest] = name.split('/');
  const place = name.startsWith('.')
    ? join(dirname(importer), name)
    : name.startsWith('#')
      ? join(root, (aliases as Record<string, string>)[`${scope}/*`]!.replace('*', rest.join('/')))
      : join(root, 'node_modules', scope!, scope!.startsWith('@') ? rest[0]! : '', 'package.json');
  return [place, `${place}.ts`].filter((file) => /\.\w+$/.test(file) && existsSync(file));
}
