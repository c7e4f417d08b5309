import { existsSync } from 'node:fs';
import { copyFile, mkdir } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress } from 'node:zlib';
import type { Plugin } from 'vite';
import { replace } from '../content/build/memory.ts';

const cache = join(import.meta.dirname, '../build/cache/packed');

/**
 * Puts a packed copy beside some scripts. To pack them as small as can be takes seconds, too long for a server that is
 * asked for them. Their names carry a hash, so the copies of scripts that haven't changed come from the last build.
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
        // Written at one stroke: half a file, left by a build that was stopped, would be served for ever.
        if (!existsSync(kept)) await replace(kept, await promisify(brotliCompress)((file as { code: string }).code));
        await copyFile(kept, join(dir!, `${file.fileName}.br`));
      }),
    );
  },
});
