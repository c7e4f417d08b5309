import { createRequire } from 'node:module';
import { createCanvas, GlobalFonts, SvgExportFlag } from '@napi-rs/canvas';
import { FONTS } from './build/font';
import { colours } from './drawing';

for (const [family, file] of Object.entries(FONTS)) {
  GlobalFonts.registerFromPath(createRequire(import.meta.url).resolve(file), `lettering-${family}`);
}

/** The size in which outlines are taken from the fonts. */
const EM = 100;

interface Lettering {
  size: number;
  fill: string;
  /** Longer words become smaller. */
  width?: number;
}

/** Fat words in the house letters, as shapes with ink around them and a foot. Their middle is at 0, 0. */
export function lettering(words: string, { size, fill, width = Number.POSITIVE_INFINITY }: Lettering): string {
  const canvas = createCanvas(EM * words.length, EM * 2, SvgExportFlag.ConvertTextToPaths);
  const pen = canvas.getContext('2d');
  pen.font = `${EM}px lettering-latin, lettering-game`;
  pen.fillText(words, 0, EM);
  const length = pen.measureText(words).width;
  const paths = [...canvas.getContent().toString().matchAll(/<path [^>]*?\bd="([^"]+)"/g)];
  const shapes = paths.map(([, path]) => `<path d="${path}"/>`).join('');
  const layer = (colour: string, line: number, down = 0) =>
    `<g transform="translate(0 ${down})" fill="${colour}" stroke="${colour}" stroke-width="${line}" stroke-linejoin="round">${shapes}</g>`;
  const scale = Math.min(size / EM, width / length);
  const layers = layer(colours.ink, 20, 6) + layer(colours.ink, 20) + layer(fill, size > 70 ? 4 : 1.5);
  return `<g transform="scale(${scale}) translate(${-length / 2} ${-EM * 0.65})">${layers}</g>`;
}
