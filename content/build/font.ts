import { readdir, readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';

const root = join(import.meta.dirname, '../..');
export const FONTS = {
  game: '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2',
  latin: '@fontsource/nunito/files/nunito-latin-800-normal.woff2',
};

/** Digits and Latin letters have a font of their own: round, heavy, and each digit as wide as the next. */
export const LATIN = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))}×·“”‘’`;

/** What players see even if no text of ours has it: what stands between words. */
const ALWAYS = `${LATIN}，。、；：？！…—～（）《》【】「」￥％`;

/** The signs that the texts of client and server are written with. Comments are in English and add none. */
async function signsOfSources(): Promise<string> {
  const folders = ['client', 'server'].map(async (folder) => {
    const files = await readdir(join(root, folder), { recursive: true });
    const scripts = files.filter((file) => /(?<!\.test)\.(ts|json)$/.test(file));
    return Promise.all(scripts.map((file) => readFile(join(root, folder, file), 'utf8')));
  });
  return (await Promise.all(folders)).flat().join('');
}

/** All signs that the game's own texts need, each once. */
export async function signsOfGame(tables: string): Promise<string> {
  const used = new Set(ALWAYS + tables + (await signsOfSources()));
  return [...used]
    .filter((sign) => sign >= ' ')
    .sort()
    .join('');
}

/** Those that aren't among others. */
export function signsBeyond(others: string, signs: string): string {
  const known = new Set(others);
  return [...signs]
    .filter((sign) => !known.has(sign))
    .sort()
    .join('');
}

/** The house letters, cut to some signs. Others come from the player's system. */
export async function makeFont(signs: string, family: keyof typeof FONTS): Promise<Buffer> {
  const { default: subsetFont } = await import('subset-font');
  const whole = await readFile(createRequire(import.meta.url).resolve(FONTS[family]));
  return subsetFont(whole, signs, { targetFormat: 'woff2' });
}
