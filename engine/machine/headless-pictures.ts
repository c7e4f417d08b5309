import { createHash } from 'node:crypto';
import { type Image, loadImage } from '@napi-rs/canvas';

/** Pixels of decoded pictures that are kept at the most. */
const ROOM = 32_000_000;

/** Decoded pictures, the latest last. Games that run one after the other in a process share them. */
const shared = globalThis as { decodedPictures?: { kept: Map<string, Image>; pixels: number } };
shared.decodedPictures ??= { kept: new Map(), pixels: 0 };
const memory = shared.decodedPictures;
const { kept } = memory;

/**
 * Decodes a file, unless that was done lately. Tests load the same pages again and again, and most of their time goes
 * into decoding.
 */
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
