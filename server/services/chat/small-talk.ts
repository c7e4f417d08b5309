import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Dice } from '../../frame/dice';

// What residents say lies in text files, in `talk/`. The font that loads first has all characters of the TypeScript
// files. It needn't have these: they are shown beside what players typed, and for that the whole font loads.
const read = (name: string): string => readFileSync(join(import.meta.dirname, 'talk', `${name}.txt`), 'utf8');

/** Phrases are written one after the other, with blanks between them. */
const split = (text: string): string[] => text.trim().split(/\s+/);

export const phrases = (name: string): string[] => split(read(name));

/** Each part of such a file begins with `#` and a pattern, and answers the texts that fit it. The last one fits all. */
export function smallTalk(name: string): (text: string, dice: Dice) => string {
  const parts = read(name).split('#').slice(1).map(split);
  const topics = parts.map(([pattern, ...answers]) => ({ heard: new RegExp(pattern!, 'i'), answers }));
  return (text, dice) => dice.pick(topics.find(({ heard }) => heard.test(text))!.answers);
}
