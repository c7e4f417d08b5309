import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { built } from './built';

const folder = join(built, 'content');

/** The names of the content's files, by the paths that the client asks for. */
function contentFiles(): Record<string, string> {
  try {
    return JSON.parse(readFileSync(join(folder, 'resources.json'), 'utf8')).files;
  } catch {
    throw new Error('There are no tables: run `npm run content`.');
  }
}

/** The rows of one of the game's tables, by the path that the client asks for. */
export function readTable<Row>(path: string): Row[] {
  return JSON.parse(readFileSync(join(folder, contentFiles()[`${path}.json`]!), 'utf8'));
}

/** The name of the file that the content has for a path. */
export const contentFile = (path: string): string | undefined => contentFiles()[path];

/** Where this server serves the content's files whose paths begin so. */
export function contentBelow(start: string): string[] {
  return Object.entries(contentFiles()).flatMap(([path, name]) => (path.startsWith(start) ? `/content/${name}` : []));
}
