import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { built } from './built';

/** The rows of one of the game's tables, by the path that the client asks for. */
export function readTable<Row>(path: string): Row[] {
  const folder = join(built, 'content');
  let files: Record<string, string>;
  try {
    ({ files } = JSON.parse(readFileSync(join(folder, 'resources.json'), 'utf8')));
  } catch {
    throw new Error('There are no tables: run `npm run content`.');
  }
  return JSON.parse(readFileSync(join(folder, files[`${path}.json`]!), 'utf8'));
}
