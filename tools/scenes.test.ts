import { expect, test } from 'vitest';
import { findFiles } from './scenes/find';
import { type Billing, Theatre } from './scenes/theatre';

// `npm test -- mail` names its features here.
const all = [...new Set((process.env.FEATURES ?? '').split(' ').flatMap((feature) => findFiles(feature)))];
const [own, shares] = process.env.SHARE!.split(' of ').map(Number);
const files = all.filter((_, place) => place % shares! === own);
const theatre = await Theatre.for(files);
const scenes: Billing[] = [];
for (const file of files) scenes.push(...(await theatre.scenesOf(file)));

test.each(scenes)('$title opens', { timeout: 150_000 }, async ({ file, name }) => {
  const { faults } = await theatre.play({ file, name, moments: [], lateness: Number(process.env.LATE ?? 0) });
  expect(faults.join('\n\n')).toBe('');
});
