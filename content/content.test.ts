/*
 * Compares names found in the client's source with the texts and with what the build listed in
 * resources.json, which is read as the tests load, so the content must be built first. Names are
 * found by pattern, without running the client, and a failure lists them with their files. Loops
 * are read from the built files to see where `firstRound` cuts them.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { firstRound } from './first-round';
import { texts } from './tables/texts';

/**
 * The zh texts set which keys exist: a key that only another language has counts as unwritten.
 */
const keys = Object.keys(texts.zh!);

const root = join(import.meta.dirname, '..');
const { atlases, files, rounds } = JSON.parse(readFileSync(join(root, 'build/content/resources.json'), 'utf8'));
const drawn = new Set(Object.values<{ pictures: object }>(atlases).flatMap(({ pictures }) => Object.keys(pictures)));

/** Where the client names something that isn't there. The pattern's first group is the name. */
function missing(pattern: RegExp, isThere: (name: string) => boolean): string[] {
  return readdirSync(join(root, 'client'), { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .flatMap((file) => {
      const names = [...readFileSync(join(root, 'client', file), 'utf8').matchAll(pattern)].map(([, name]) => name!);
      return names.filter((name) => !isThere(name)).map((name) => `client/${file} asks for ${name}`);
    });
}

test('every picture that the game names is drawn', () => {
  // One plain argument before the path is skipped: `picture(this.node, 'a/b')` gives a/b.
  const undrawn = missing(/\bpicture\((?:[\w.]+, )?'([^']+)'/g, (path) => drawn.has(path));
  expect(undrawn, 'Draw them in content/pictures/, or mend the paths').toEqual([]);
});

test('every text that the game names is written', () => {
  // After `say(`, only a single quoted word counts as a key; a string with spaces or punctuation
  // is passed over.
  const unwritten = missing(/\b(?:trans(?:Mail)?\(\s*|say\((?='\w+'))'([^']+)'/g, (key) => keys.includes(key));
  // The game adds a number to the end of these keys.
  unwritten.push(...missing(/\btrans(?:Mail)?\(\s*`([^`$]+)\$/g, (start) => keys.some((key) => key.startsWith(start))));
  expect(unwritten, 'Write them in content/tables/texts.ts').toEqual([]);
});

test('every text exists in English', () => {
  // An empty text counts as unwritten too.
  const unwritten = keys.filter((key) => !texts.en![key]);
  expect(unwritten, 'Write them in content/tables/languages/').toEqual([]);
});

test.each(Object.entries<number>(rounds))(
  'for the hosts, %s is cut as near to one round of %f s as a frame allows',
  (path, round) => {
    const whole = readFileSync(join(root, 'build/content', files[path]));
    const { length } = firstRound(whole, round);
    // At 40 kilobits a second, a frame has 120 bytes.
    expect(Math.abs(length - round * 5000)).toBeLessThanOrEqual(60);
    // Another frame has to begin right at the cut, with the same two bytes as the file.
    expect(whole.subarray(length, length + 2)).toEqual(whole.subarray(0, 2));
  },
);
