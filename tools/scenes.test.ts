/*
 * Plays the scenes of this run's files one by one in a single theatre, some of them again with
 * late files. A scene passes when it reports no fault.
 */
import { expect, test } from 'vitest';
import { findFiles } from './scenes/find';
import { type Billing, Theatre } from './scenes/theatre';

// `npm test -- mail` names its features here.
const all = [...new Set((process.env.FEATURES ?? '').split(' ').flatMap((feature) => findFiles(feature)))];
/**
 * With `1 of 4` this run takes the files at places 1, 5, 9 and so on, counted from 0.
 */
const [own, shares] = process.env.SHARE!.split(' of ').map(Number);
const files = all.filter((_, place) => place % shares! === own);
const theatre = await Theatre.for(files);
const scenes: Billing[] = [];
for (const file of files) scenes.push(...(await theatre.scenesOf(file)));

/** `LATE=3 npx vitest run tools/scenes` plays all of them with files that take three seconds. */
const lateness = Number(process.env.LATE ?? 0);
const alwaysLate = /^(furniture\/donation|mahjong\/won|mail\/letter|planet-offer\/wording|sign-in\/anniversary)$/;

async function opens({ file, name }: Billing, lateness: number): Promise<void> {
  // The empty `moments` asks for no pictures. Without it, one would be made at the end.
  const { faults } = await theatre.play({ file, name, moments: [], lateness });
  expect(faults.join('\n\n')).toBe('');
}

test.each(scenes)('$title opens', (scene) => opens(scene, lateness));

test.each(scenes.filter(({ title }) => alwaysLate.test(title)))('$title opens though its files are late', (scene) =>
  opens(scene, 3),
);
