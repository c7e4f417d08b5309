/**
 * `tsx content/plain.ts`: the built content once more, in the formats that every host promises: PNG or JPEG for WebP,
 * TTF for WOFF2, and loops without their margins. It is made from the first form, so both show the same pixels.
 */
import { statSync } from 'node:fs';
import { mkdir, readdir, readFile, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { HOUR } from '#schema/times';
import { Memory, replace } from './build/memory';
import { firstRound } from './first-round';

const first = join(import.meta.dirname, '../build/content');
const out = join(import.meta.dirname, '../build/plain');

/** A name with its hash in a manifest. */
const BUILT = /(?<=")([^"/]+)\.[0-9a-f]{10}\.(\w+)(?=")/g;

/** Fonts wait their turn: the converter has one memory for all, and one would overwrite the other. */
let lastFont: Promise<unknown> = Promise.resolve();

const manifest = await readFile(join(first, 'resources.json'), 'utf8');
const { files, rounds } = JSON.parse(manifest) as { files: Record<string, string>; rounds: Record<string, number> };
const roundOf = new Map(Object.entries(rounds).map(([path, seconds]) => [files[path], seconds]));

/** Converts files with these endings, and gives the new ending and bytes. All other files stay as they are. */
const converters: Record<string, (bytes: Buffer, file: string) => Promise<[ending: string, bytes: Uint8Array]>> = {
  async webp(bytes) {
    const { default: sharp } = await import('sharp');
    // No palette: 256 colours would put bands into skies and soft edges.
    // The last two levels of compression would take twice the time and save some hundredths.
    if ((await sharp(bytes).metadata()).hasAlpha)
      return ['png', await sharp(bytes).png({ compressionLevel: 7 }).toBuffer()];
    return ['jpg', await sharp(bytes).jpeg({ quality: 90, chromaSubsampling: '4:4:4' }).toBuffer()];
  },
  async woff2(bytes) {
    const { default: fontverter } = await import('fontverter');
    const font = lastFont.then(() => fontverter.convert(bytes, 'sfnt'));
    lastFont = font;
    return ['ttf', await font];
  },
  mp3: async (bytes, file) => ['mp3', roundOf.has(file) ? firstRound(bytes, roundOf.get(file)!) : bytes],
};

await mkdir(out, { recursive: true });
const memory = await Memory.open(out, join(out, '../plain-memory.json'));
const code = `${await readFile(import.meta.filename, 'utf8')}${firstRound}`;
const names = new Map<string, string>();
await Promise.all(
  [...manifest.matchAll(BUILT)].map(async ([file, name, ending]) => {
    const plain = await memory.recall(file, code, async () => {
      const bytes = await readFile(join(first, file));
      const [newEnding, newBytes] = (await converters[ending!]?.(bytes, file)) ?? [ending, bytes];
      return Object.values(await memory.write({ [`${name}.${newEnding}`]: newBytes }))[0]!;
    });
    names.set(file, plain);
  }),
);
// The paths stay the same, for the game asks by them. Only the names of the built files change.
await replace(
  join(out, 'resources.json'),
  manifest.replace(BUILT, (file) => names.get(file)!),
);
await memory.close();

// A package that is still being played may ask for files that builds of the last hour made.
const wanted = new Set(['resources.json', ...names.values()]);
for (const file of (await readdir(out)).filter((file) => !wanted.has(file))) {
  // Another build may have removed the file meanwhile.
  const made = statSync(join(out, file), { throwIfNoEntry: false })?.mtimeMs;
  if (made && Date.now() - made > HOUR) await rm(join(out, file), { force: true });
}
