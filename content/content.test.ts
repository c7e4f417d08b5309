import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test } from 'vitest';

const root = join(import.meta.dirname, '..');
const { atlases } = JSON.parse(readFileSync(join(root, 'build/content/resources.json'), 'utf8'));
const drawn = new Set(Object.values<{ pictures: object }>(atlases).flatMap(({ pictures }) => Object.keys(pictures)));

test('every picture that the game names is drawn', () => {
  const files = readdirSync(join(root, 'client'), { recursive: true, encoding: 'utf8' });
  const missing = files
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => {
      const names = readFileSync(join(root, 'client', file), 'utf8').matchAll(/\bpicture\((?:[\w.]+, )?'([^']+)'/g);
      return [...names].filter(([, path]) => !drawn.has(path!)).map(([, path]) => `client/${file} asks for ${path}`);
    });
  expect(missing, 'Draw them in content/pictures/, or mend the paths').toEqual([]);
});
