import { createHash } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';

const kinds: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.jpg': 'image/jpeg',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.ogg': 'audio/ogg',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** Files with the hash of their bytes in the name: the content's, the page's scripts, and level maps. */
const hashed = /(\.[0-9a-f]{10}\.\w+|\/assets\/.+-[\w-]{8}\.\w+|\/[0-9a-f]{32}\.map)$/;

interface OpenFile {
  bytes: Buffer;
  kind: string;
  /** The bytes compressed by Brotli, if the build has done that. */
  packed?: Buffer;
  /** Changes whenever the bytes do. None for a file that never changes. */
  version?: string;
}

/** A folder, and the path under which clients find it. `nameOf` finds a file's name if the address has another. */
type Folder = readonly [path: string, folder: string, nameOf?: (asked: string) => Promise<string | undefined>];

/** Folders whose files everybody may read, by the path under which they appear. The first path that fits counts. */
export class Files {
  private readonly added = new Map<string, Buffer>();

  constructor(private readonly folders: readonly Folder[]) {}

  /** From now on a path has these bytes, whatever lies in its folder. */
  put(path: string, bytes: Buffer): void {
    this.added.set(path, bytes);
  }

  async read(path: string): Promise<OpenFile | undefined> {
    const root = this.folders.find(([start]) => path.startsWith(start));
    if (!root) return undefined;
    const [start, folder, nameOf = async (asked) => asked] = root;
    const names = ((await nameOf(decode(path.slice(start.length) || 'index.html'))) ?? '').split('/');
    // No name leads upwards, to a hidden file or to another drive.
    if (names.some((name) => !/^[^.\\:\0][^\\:\0]*$/.test(name))) return undefined;
    const file = join(folder, ...names);
    try {
      const bytes = this.added.get(path) ?? (await readFile(file));
      const kind = kinds[extname(file)] ?? 'application/octet-stream';
      if (!hashed.test(path)) return { bytes, kind, version: createHash('sha1').update(bytes).digest('base64url') };
      const packed = extname(file) === '.js' ? await readFile(`${file}.br`).catch(() => undefined) : undefined;
      return { bytes, kind, packed };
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
