import type { GifFile, GifImage } from './gif-file';
import { LZW } from './lzw';

/** The most pixels of all frames together. A header of a few bytes can promise billions. */
const MOST_PIXELS = 16_000_000;

/** The first row and the step of each pass over an interlaced image. */
const PASSES = [
  [0, 8],
  [4, 8],
  [2, 4],
  [1, 2],
] as const;

/**
 * Gives what is seen at each frame, as large as the first image: red, green, blue and opacity of each pixel, row by row.
 * The bytes are written over by the next frame.
 */
export function* composeFrames({ frames }: GifFile): Generator<Uint8ClampedArray> {
  const { w = 0, h = 0 } = frames[0]?.img ?? {};
  if (w * h === 0) throw new Error('gif加载失败,帧长度为0');
  const pixelCount = frames.reduce((sum, { img }) => sum + Math.max(w * h, img.w * img.h), 0);
  if (pixelCount > MOST_PIXELS) throw new Error(`gif加载失败,像素过多: ${pixelCount}`);
  const composite = new Uint8ClampedArray(w * h * 4);
  for (const [number, { ctrl, img }] of frames.entries()) {
    const pixels = pixelsOf(img, ctrl.tranIndex);
    if (number === 0) composite.set(pixels);
    else if (!changesNothing(pixels)) {
      const replaces = ctrl.disp === 2 || (ctrl.disp > 2 && isMostlyClear(pixels, img));
      if (replaces) composite.fill(0);
      lay(pixels, img, composite, w, h);
    }
    yield composite;
  }
}

function pixelsOf({ w, h, isInterlaced, colorTab, codeSize, srcBuf }: GifImage, clear: number): Uint8ClampedArray {
  const pixels = new Uint8ClampedArray(w * h * 4);
  const indices = LZW.decode(srcBuf, codeSize, w * h);
  const rows = isInterlaced && indices.length > 0 ? interlacedRows(h) : null;
  indices.forEach((index, stored) => {
    const at = 4 * (rows ? rows[Math.floor(stored / w)]! * w + (stored % w) : stored);
    for (let part = 0; part < 3; part++) pixels[at + part] = colorTab[3 * index + part] ?? 0;
    pixels[at + 3] = index === clear ? 0 : 255;
  });
  return pixels;
}

/** Which row of the image each stored row is. */
function interlacedRows(height: number): number[] {
  const rows: number[] = [];
  for (const [first, step] of PASSES) for (let row = first; row < height; row += step) rows.push(row);
  return rows;
}

/** Some icons have a frame that only waits. It is marked by this first pixel. */
const changesNothing = (pixels: Uint8ClampedArray): boolean => [4, 0, 0, 0].every((part, at) => pixels[at] === part);

/** Whether more than 60 % of every second row are more than a tenth clear: a figure on its own, rather than a patch. */
function isMostlyClear(pixels: Uint8ClampedArray, { w, h }: GifImage): boolean {
  let clearRows = 0;
  for (let row = 0; row < h && w > 0; row += 2) {
    let clear = 0;
    for (let column = 0; column < w; column++) if (pixels[4 * (row * w + column) + 3] === 0) clear++;
    if (clear / w > 0.1) clearRows++;
  }
  return clearRows / (h / 2) > 0.6;
}

/** Lays what isn't clear of an image over a picture of some size. */
function lay(pixels: Uint8ClampedArray, img: GifImage, onto: Uint8ClampedArray, width: number, height: number): void {
  const [columns, rows] = [Math.min(img.w, width - img.x), Math.min(img.h, height - img.y)];
  for (let row = 0; row < rows; row++) {
    for (let column = 0; column < columns; column++) {
      const from = 4 * (row * img.w + column);
      const to = 4 * ((img.y + row) * width + img.x + column);
      if (pixels[from + 3] !== 0) for (let part = 0; part < 4; part++) onto[to + part] = pixels[from + part]!;
    }
  }
}
