import { createHash } from 'node:crypto';
import { type Canvas, createCanvas, loadImage } from '@napi-rs/canvas';

/** So many pixels are kept. */
const ROOM = 24_000_000;

/** The latest last. Games that follow one another in a process share them. */
const shared = globalThis as { decodedPictures?: Map<string, Canvas> };
shared.decodedPictures ??= new Map();
const kept = shared.decodedPictures;

/** Decodes a file, unless that was done lately: test after test loads the same pages, and it takes most of their time. */
export async function decode(bytes: Uint8Array): Promise<Canvas> {
  const key = createHash('md5').update(bytes).digest('hex');
  const picture = kept.get(key) ?? (await paint(bytes));
  kept.delete(key);
  kept.set(key, picture);
  let pixels = [...kept.values()].reduce((sum, { width, height }) => sum + width * height, 0);
  for (const [oldest, { width, height }] of kept) {
    if (pixels <= ROOM) break;
    kept.delete(oldest);
    pixels -= width * height;
  }
  return picture;
}

async function paint(bytes: Uint8Array): Promise<Canvas> {
  const picture = await loadImage(bytes);
  const canvas = createCanvas(picture.width, picture.height);
  canvas.getContext('2d').drawImage(picture, 0, 0);
  return canvas;
}
