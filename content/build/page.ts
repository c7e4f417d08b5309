import sharp, { type Sharp } from 'sharp';

/** Draws SVG: what lies within the view, with so many pixels for a unit. */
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

/** A WebP file of pixels that are known to be flat colours and hard edges. It is made quickly: there are hundreds. */
export const pressFlat = (pixels: Buffer, { width, height }: { width: number; height: number }): Promise<Buffer> =>
  sharp(pixels, { raw: { width, height, channels: 4 } })
    .webp({ ...CLEAN, effort: 2 })
    .toBuffer();

/** A WebP file with pictures at their places, and nothing between them. */
export async function makePage(
  { width, height }: { width: number; height: number },
  pictures: { input: Buffer; left: number; top: number }[],
): Promise<Buffer> {
  const background = { r: 0, g: 0, b: 0, alpha: 0 };
  const page = sharp({ create: { width, height, channels: 4, background } }).composite(pictures);
  return press(await page.png().toBuffer());
}

/**
 * The smallest WebP that looks like the original. Flat colours and hard edges stay clean without loss, and are smaller
 * that way too; soft skies are several times smaller with it.
 */
async function press(picture: Buffer): Promise<Buffer> {
  const [clean, soft] = await Promise.all([
    sharp(picture).webp(CLEAN).toBuffer(),
    sharp(picture).webp({ quality: 88, alphaQuality: 100, smartSubsample: true, effort: 4 }).toBuffer(),
  ]);
  return soft.length < clean.length / 2 ? soft : clean;
}
