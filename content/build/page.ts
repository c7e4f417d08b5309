import { availableParallelism } from 'node:os';
import sharp, { type Sharp } from 'sharp';
import { inHaste } from './haste';

/** Draws the part of an SVG that lies within the view. `sharpness` is the pixels of a unit. */
export function drawSvg(
  svg: string,
  view: { left?: number; top?: number; width: number; height: number },
  sharpness = 1,
): Sharp {
  const { left = 0, top = 0, width, height } = view;
  const size = `width="${width * sharpness}" height="${height * sharpness}"`;
  const box = `viewBox="${left} ${top} ${width} ${height}"`;
  return sharp(Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" ${size} ${box}>${svg}</svg>`));
}

const CLEAN = { nearLossless: true, quality: 20, effort: 4 };
const HASTY = { lossless: true, effort: 0 };

/** A WebP file of pixels that are known to be flat colours and hard edges. It is made quickly: there are hundreds. */
export const pressFlat = (pixels: Buffer, { width, height }: { width: number; height: number }): Promise<Buffer> =>
  sharp(pixels, { raw: { width, height, channels: 4 } })
    .webp(inHaste ? HASTY : { ...CLEAN, effort: 2 })
    .toBuffer();

/** A picture as its pixels: red, green, blue and alpha. */
export interface Pixels {
  data: Buffer;
  info: { width: number; height: number; channels: 4 };
}

export const pixelsOf = (picture: Sharp): Promise<Pixels> =>
  picture.ensureAlpha().raw().toBuffer({ resolveWithObject: true }) as Promise<Pixels>;

/** A WebP file with pictures at their places, and nothing between them. */
export async function makePage(
  { width, height }: { width: number; height: number },
  pictures: (Pixels & { x: number; y: number })[],
): Promise<Buffer> {
  const background = { r: 0, g: 0, b: 0, alpha: 0 };
  const places = pictures.map(({ data, info, x, y }) => ({ input: data, raw: info, left: x, top: y }));
  return press(await pixelsOf(sharp({ create: { width, height, channels: 4, background } }).composite(places)));
}

/**
 * The smallest WebP that looks like the original. Flat colours and hard edges are pressed without loss: that is clean,
 * and smaller too. Soft skies are several times smaller with loss. That takes long, so a quick try with the colours
 * alone tells first whether it is worth it.
 */
async function press({ data, info }: Pixels): Promise<Buffer> {
  const picture = (): Sharp => sharp(data, { raw: info });
  if (inHaste) return picture().webp(HASTY).toBuffer();
  const clean = await picture().webp(CLEAN).toBuffer();
  const colours = await picture().removeAlpha().webp({ quality: 88, effort: 0 }).toBuffer();
  if (colours.length > clean.length * 0.75) return clean;
  const soft = await picture().webp({ quality: 88, alphaQuality: 100, smartSubsample: true, effort: 4 }).toBuffer();
  return soft.length < clean.length / 2 ? soft : clean;
}

let room = 2 * availableParallelism();
const waiting: (() => void)[] = [];

/** Makes some pages side by side, but not all: the pixels of hundreds would fill the memory. */
export async function inTurn<Result>(make: () => Promise<Result>): Promise<Result> {
  if (room > 0) room--;
  else await new Promise<void>((start) => waiting.push(start));
  try {
    return await make();
  } finally {
    const next = waiting.shift();
    if (next) next();
    else room++;
  }
}
