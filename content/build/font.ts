import { readdir, readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { areas } from '../tables/areas';

const root = join(import.meta.dirname, '../..');
export const FONTS = {
  game: '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2',
  latin: '@fontsource/nunito/files/nunito-latin-800-normal.woff2',
};

/** Digits and Latin letters have a font of their own: round, heavy, and each digit as wide as the next. */
export const LATIN = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))}×·“”‘’`;

/** Signs that players may see even if no text of ours has them: Latin letters, digits and punctuation. */
const ALWAYS = `${LATIN}，。、；：？！…—～（）《》【】「」￥％`;

/** The files with the texts of the first screen. A host's package has room for these letters only. */
const FIRST_SCREEN =
  /^client\/(ui\/first-screen\/legal-lines|features\/startup\/(load-layer(\.prefab)?|start-up))\.ts$/;
/** The files with the texts of the hall, of the dialogs over it, and of the way there. */
const HALL = /^client\/((core|host|net|ui|live|features\/(hall|startup))\/|.*(btn|entr|welcome))/;
/** What newcomers also read in the hall, from tables and the server: provinces, the first guilds, and what coins are. */
const TOLD = `${areas.map(({ province }) => province).join('')}晚风茶话会 夜猫子联盟 奶茶补给站 慢慢来小镇 星星便利店 据说咬一口是甜的`;

/** All files of client and server, for their texts. Comments add no letters, for they are in English. */
async function readSources(): Promise<[file: string, text: string][]> {
  const folders = ['client', 'server'].map(async (folder) => {
    const files = await readdir(join(root, folder), { recursive: true });
    const scripts = files.filter((file) => /(?<!\.test)\.(ts|json)$/.test(file));
    return scripts.map((file) => `${folder}/${file.replaceAll('\\', '/')}`);
  });
  const files = (await Promise.all(folders)).flat();
  return Promise.all(files.map(async (file) => [file, await readFile(join(root, file), 'utf8')]));
}

/**
 * All signs that the game's own texts need, in the three parts that the game fetches. `words` are the texts that files
 * name only by their keys.
 */
export async function signsOfGame(tables: string, words: Record<string, string>) {
  const sources = await readSources();
  const textsOf = (files: RegExp): string => sources.flatMap(([file, text]) => (files.test(file) ? text : [])).join('');
  const hall = textsOf(HALL);
  const quoted = new Set(hall.split("'"));
  const named = Object.entries(words).flatMap(([key, text]) => (quoted.has(key) ? text : []));
  return { first: textsOf(FIRST_SCREEN), hall: hall + named.join('') + TOLD, later: ALWAYS + tables + textsOf(/./) };
}

/** The signs that aren't among `others`, each once. */
export function signsBeyond(others: string, signs: string): string {
  const known = new Set(others);
  return [...new Set(signs)]
    .filter((sign) => sign >= ' ' && !known.has(sign))
    .sort()
    .join('');
}

/** One of our fonts, cut to these signs. Others are drawn in a font of the player's system. */
export async function makeFont(signs: string, family: keyof typeof FONTS): Promise<Buffer> {
  const { default: subsetFont } = await import('subset-font');
  const whole = await readFile(createRequire(import.meta.url).resolve(FONTS[family]));
  return subsetFont(whole, signs, { targetFormat: 'woff2' });
}
