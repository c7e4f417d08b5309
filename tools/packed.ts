import { existsSync } from 'node:fs';
import { copyFile, mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import type { Plugin } from 'vite';
import { replace } from '../content/build/memory.ts';

const cache = join(import.meta.dirname, '../build/cache/packed');

/**
 * Puts some scripts beside themselves once more, packed as small as can be: that takes seconds, too long for a server that
 * is asked for them. Their names carry a hash, so those that haven't changed are taken from the last time.
 */
export const packed = (chunks: readonly string[]): Plugin => ({
  name: 'packed',
  apply: 'build',
  async writeBundle({ dir }, bundle) {
    await mkdir(cache, { recursive: true });
    const scripts = Object.values(bundle).filter((file) => file.type === 'chunk' && chunks.includes(file.name));
    await Promise.all(
      scripts.map(async (file) => {
        const kept = join(cache, `${file.fileName.replaceAll('/', '_')}.br`);
        // Half a file, of a build that was stopped, would be taken for ever.
        if (!existsSync(kept)) await replace(kept, await promisify(brotliCompress)((file as { code: string }).code));
        await copyFile(kept, join(dir!, `${file.fileName}.br`));
      }),
    );
  },
});
