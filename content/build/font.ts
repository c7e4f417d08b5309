import { readdir, readFile } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import subsetFont from 'subset-font';
import type { Step } from '../source';

const root = join(import.meta.dirname, '../..');
const FONT = '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2';

/** What players see even if no text of ours has it: numbers, Latin letters, and what stands between words. */
const ALWAYS = `${String.fromCharCode(...Array.from({ length: 95 }, (_, index) => 32 + index))}，。、；：？！…—·～“”‘’（）《》【】「」￥％×`;

/** The signs that the texts of client and server are written with. Comments are in English and add none. */
async function signsOfSources(): Promise<string> {
  const folders = ['client', 'server'].map(async (folder) => {
    const files = await readdir(join(root, folder), { recursive: true });
    const scripts = files.filter((file) => /(?<!\.test)\.ts$/.test(file));
    return Promise.all(scripts.map((file) => readFile(join(root, folder, file), 'utf8')));
  });
  return (await Promise.all(folders)).flat().join('');
}

/** The house letters, cut to the signs that the game's own texts use. Others come from the player's system. */
export async function fontStep(texts: string): Promise<Step> {
  const used = new Set(ALWAYS + texts + (await signsOfSources()));
  const signs = [...used]
    .filter((sign) => sign >= ' ')
    .sort()
    .join('');
  return {
    name: 'font',
    input: signs,
    make: async () => {
      const whole = await readFile(createRequire(import.meta.url).resolve(FONT));
      return { files: { 'font.woff2': await subsetFont(whole, signs, { targetFormat: 'woff2' }) } };
    },
  };
}
