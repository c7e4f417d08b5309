/*
 * Runs five builds in a row and lists what each had to make anew. They share only the folder and
 * its memory.json, so their order matters.
 */
import { expect, test, vi } from 'vitest';
import { testFolder } from '../../server/testing';
import { Memory } from './memory';

/**
 * Hoisted, because `vi.mock` runs before the imports. `run` changes this object to switch the
 * mode.
 */
const build = vi.hoisted(() => ({ inHaste: false }));
vi.mock('./haste', () => build);

test('careful builds take no picture that was pressed in haste, and hasty ones take all that is there', async () => {
  const folder = testFolder();
  const made: string[] = [];
  const run = async (inHaste: boolean): Promise<string[]> => {
    build.inHaste = inHaste;
    const memory = await Memory.open(folder, `${folder}/memory.json`);
    for (const path of ['panel.webp', 'win.mp3']) {
      await memory.recall(path, 'the same', () => {
        made.push(path);
        return memory.write({ [path]: `pressed ${inHaste ? 'in haste' : 'with care'}` });
      });
    }
    await memory.close();
    return made.splice(0);
  };
  expect(await run(true)).toEqual(['panel.webp', 'win.mp3']);
  expect(await run(true)).toEqual([]);
  // Only pictures get a hasty name, so the sound is used again.
  expect(await run(false)).toEqual(['panel.webp']);
  // The careful picture has replaced the hasty one under the same key.
  expect(await run(true)).toEqual([]);
  expect(await run(false)).toEqual([]);
});
