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
