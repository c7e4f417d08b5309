/*
 * Checks that contentFile answers for a listed image while the list still grows, and for an
 * unlisted one waits until a list comes that is no longer marked with grows.
 */
import { mkdirSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { testFolder } from '../testing';

const place = vi.hoisted(() => ({ built: '' }));
vi.mock('./built', () => place);

test('a request for an image that the first build still draws waits for it', async () => {
  place.built = testFolder();
  vi.resetModules();
  const { contentFile } = await import('./tables');
  mkdirSync(join(place.built, 'content'));
  const list = (written: number, content: object): void => {
    const file = join(place.built, 'content/resources.json');
    writeFileSync(file, JSON.stringify(content));
    // Set by hand, so that the second list has a later time than the first however quickly the two
    // are written.
    utimesSync(file, written, written);
  };
  list(1, { files: { 'images/here.png': 'here' }, grows: true });
  expect(await contentFile('images/here.png')).toBe('here');
  const [coming, missing] = [contentFile('images/coming.png'), contentFile('images/missing.png')];
  list(2, { files: { 'images/here.png': 'here', 'images/coming.png': 'coming' } });
  expect(await coming).toBe('coming');
  expect(await missing).toBeUndefined();
});
