import { readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { SECOND } from '#schema/times';
import { built } from './built';

const folder = join(built, 'content');

/** The content's list of files, as it was last read. A build may write a new one while the server runs. */
let latest: { written: number; files: Record<string, string>; grows?: boolean } | undefined;

/** The names of the content's files, by the paths that the client asks for. */
function contentFiles(): Record<string, string> {
  const list = join(folder, 'resources.json');
  try {
    const { mtimeMs: written } = statSync(list);
    if (latest?.written !== written) {
      const { files, grows } = JSON.parse(readFileSync(list, 'utf8'));
      latest = { written, files, grows };
    }
    return latest.files;
  } catch {
    throw new Error('There are no tables: run `npm run content`.');
  }
}

/** The rows of one of the game's tables, by the path that the client asks for. */
export function readTable<Row>(path: string): Row[] {
  return JSON.parse(readFileSync(join(folder, contentFiles()[`${path}.json`]!), 'utf8'));
}

/** The name of the content's file for a path. Waits for it if the first build on this machine still makes files. */
export async function contentFile(path: string): Promise<string | undefined> {
  for (let seconds = 0; !contentFiles()[path] && latest!.grows && seconds < 60; seconds++) await wait(SECOND);
  return contentFiles()[path];
}

/** The addresses on this server of the content's files whose paths begin with `start`. */
export function contentBelow(start: string): string[] {
  return Object.entries(contentFiles()).flatMap(([path, name]) => (path.startsWith(start) ? `/content/${name}` : []));
}
