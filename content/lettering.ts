import { createRequire } from 'node:module';
import { createCanvas, GlobalFonts, SvgExportFlag } from '@napi-rs/canvas';
import { FONTS } from './build/font';
import { colours } from './drawing';
import { at, stroke } from './mascot/pen';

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

/** Words as shapes that begin at 0, 0 with half their height above that, and how long they are. */
function outlinesOf(words: string): { shapes: string; length: number } {
  const canvas = createCanvas(EM * words.length, EM * 2, SvgExportFlag.ConvertTextToPaths);
  const pen = canvas.getContext('2d');
  pen.font = `${EM}px lettering-latin, lettering-game`;
  pen.fillText(words, 0, EM);
  const paths = [...`${canvas.getContent()}`.matchAll(/<path [^>]*?\bd="([^"]+)"/g)];
  const shapes = at(0, -EM * 0.65, paths.map(([, path]) => `<path d="${path}"/>`).join(''));
  return { shapes, length: pen.measureText(words).width };
}

/** Words in ink as the game writes them, from 0, 0 to the right. */
export const plainLettering = (words: string, size: number): string =>
  at(0, 0, `<g fill="${colours.ink}">${outlinesOf(words).shapes}</g>`, 0, size / EM);

/** Fat words with ink around them and a foot. Their middle is at 0, 0. */
export function lettering(words: string, { size, fill, width = Number.POSITIVE_INFINITY }: Lettering): string {
  const { shapes, length } = outlinesOf(words);
  const layer = (colour: string, line: number) => `<g fill="${colour}" ${stroke(colour, line)}>${shapes}</g>`;
  const ink = layer(colours.ink, 20);
  // Small signs get thinner lines, else their strokes would run together.
  const layers = at(0, 6, ink) + ink + layer(fill, size > 70 ? 4 : 1.5);
  return at(0, 0, at(-length / 2, 0, layers), 0, Math.min(size / EM, width / length));
}
