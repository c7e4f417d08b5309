import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';

const kinds: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Folders whose files everybody may read, by the path under which they appear. The first path that fits counts. */
export class Files {
  constructor(private readonly folders: readonly (readonly [path: string, folder: string])[]) {}

  async read(path: string): Promise<{ bytes: Buffer; kind: string } | undefined> {
    const root = this.folders.find(([start]) => path.startsWith(start));
    if (!root) return undefined;
    const names = decode(path.slice(root[0].length) || 'index.html').split('/');
    // No name leads upwards, to a hidden file or to another drive.
    if (names.some((name) => !/^[^.\\:\0][^\\:\0]*$/.test(name))) return undefined;
    const file = join(root[1], ...names);
    try {
      return { bytes: await readFile(file), kind: kinds[extname(file)] ?? 'application/octet-stream' };
    } catch {
      return undefined;
    }
  }
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return '\0';
  }
}
