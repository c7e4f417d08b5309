import { readdirSync } from 'node:fs';
import { join, posix } from 'node:path';
import { root } from '../setup.mjs';

const ENDING = /\.(scenes|sheet)\.ts$/;

/** The paths of all scenes and sheets that have `where` in them: folders, a file's name, or both. */
export function findFiles(where = ''): string[] {
  const wanted = `/${where.replace(ENDING, '').replace(/^\.?\/|\/$/g, '')}/`;
  return ['client', 'content', 'engine']
    .flatMap((room) =>
      readdirSync(join(root, room), { recursive: true, encoding: 'utf8' }).map((file) =>
        posix.join(room, file.replaceAll('\\', '/')),
      ),
    )
    .filter((file) => ENDING.test(file) && (!where || `/${file.replace(ENDING, '')}/`.includes(wanted)))
    .sort();
}

/** The first part of a scene's title: `mail` for `client/features/mail/mail.scenes.ts`. */
export const groupOf = (file: string): string => posix.basename(file).replace(ENDING, '');

/** The scenes that a word names: all of some files, or those called `name` in them. */
export interface Wish {
  word: string;
  files: string[];
  name?: string;
}

export function understand(word: string): Wish {
  const files = findFiles(word === 'all' ? '' : word);
  // `hall/hall` means the scene of that name, though a folder and its file are called so as well.
  if (files.length > 0 && !/^([^/]+)\/\1$/.test(word)) return { word, files };
  const around = word.includes('/') ? findFiles(posix.dirname(word)) : [];
  if (around.length > 0) return { word, files: around, name: posix.basename(word) };
  throw new Error(`No scenes are called "${word}". There are: ${findFiles().map(groupOf).join(', ')}`);
}
