/*
 * Checks that `Content` forgets a failed read of its list, so that the next read starts over.
 */
import { deflateSync } from 'fflate';
import { expect, test, vi } from 'vitest';
import { textOf } from '../../assets/utf8';
import { Content } from './content';
import type { Disk } from './disk';

test('a list of files that couldn’t be read is read again, not lost for the run', async () => {
  const packed = deflateSync(new TextEncoder().encode('{}'));
  // Only the first read fails. Later ones give a packed `{}`, for the list and the file alike.
  const read = vi.fn(async () => packed).mockRejectedValueOnce(new Error('busy'));
  const disk = { read, write: async () => true, inPackage: String, inFolder: String } as unknown as Disk;
  const content = new Content(disk, () => '');
  await expect(content.read('early.json')).rejects.toThrow('busy');
  expect(textOf(await content.read('early.json'))).toBe('{}');
});
