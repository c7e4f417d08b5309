import { createHash } from 'node:crypto';
import { type Image, loadImage } from '@napi-rs/canvas';

/** So many pixels are kept. */
const ROOM = 32_000_000;

/** The latest last. Games that follow one another in a process share them. */
const shared = globalThis as { decodedPictures?: { kept: Map<string, Image>; pixels: number } };
shared.decodedPictures ??= { kept: new Map(), pixels: 0 };
const memory = shared.decodedPictures;
const { kept } = memory;

/** Decodes a file, unless that was done lately: test after test loads the same pages, and it takes most of their time. */
export async function decode(bytes: Uint8Array): Promise<Image> {
  const key = createHash('md5').update(bytes).digest('hex');
  const picture = kept.get(key) ?? (await loadImage(bytes));
  if (!kept.delete(key)) memory.pixels += picture.width * picture.height;
  kept.set(key, picture);
  for (const [oldest, { width, height }] of kept) {
    if (memory.pixels <= ROOM) break;
    kept.delete(oldest);
    memory.pixels -= width * height;
  }
  return picture;
}
