import { readdirSync } from 'node:fs';
import { join, posix } from 'node:path';
import { root } from '../setup.mjs';

const ENDING = /\.(scenes|sheet)\.ts$/;

/** The files of scenes and sheets, from the root on, that have these folders or this name in their path. */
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

/** What a file's scenes are called by: `mail` for `client/features/mail/mail.scenes.ts`. */
export const groupOf = (file: string): string => posix.basename(file).replace(ENDING, '');

/** What a word names: all scenes of some files, or one in them. */
export interface Wish {
  word: string;
  files: string[];
  name?: string;
}

export function understand(word: string): Wish {
  const files = findFiles(word === 'all' ? '' : word);
  // `hall/hall` would be a folder and a file too.
  if (files.length > 0 && !/^([^/]+)\/\1$/.test(word)) return { word, files };
  const around = word.includes('/') ? findFiles(posix.dirname(word)) : [];
  if (around.length > 0) return { word, files: around, name: posix.basename(word) };
  throw new Error(`No scenes are called "${word}". There are: ${findFiles().map(groupOf).join(', ')}`);
}
