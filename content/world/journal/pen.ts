import { colours } from '../../drawing';
import { at, curve, inside, light, oval, patch, scallops, shade } from '../../mascot/pen';
import { block, each, poly } from '../../mascot/wear/tailor';
import { many } from '../../planet/pen';

export const { ink, white, cream } = colours;

export const paints = {
  red: '#F0645E',
  pink: '#FFB3C7',
  orange: '#FFA64D',
  gold: '#FFD166',
  crust: '#F0B35E',
  roast: '#C9683C',
  brown: '#96654E',
  wood: '#D9A066',
  sand: '#F5D9A0',
  lime: '#C4E88A',
  grass: '#9BDB8A',
  pine: '#55AE7C',
  teal: '#5FC9C4',
  water: '#8FD6F5',
  ice: '#D6F0FF',
  blue: '#6C93E0',
  violet: '#9C86DB',
  lilac: '#C9B8F5',
  stone: '#C5C1D6',
  slate: '#7C7596',
} as const;

const LINE = 4;

/** A thing with its outline, its lower right in shadow, and what is on it. */
export const form = (path: string, colour: string, marks = ''): string =>
  inside(path, patch(path, shade(colour, 0.2)) + at(-4, -4, patch(path, colour)) + marks) + curve(path, ink, LINE);

/** Like `form`, but without a shadow and with a finer line: for small things. */
export const bit = (path: string, colour: string): string => patch(path, colour) + curve(path, ink, 3);

export const line = (path: string, colour: string = ink, width = 3): string => curve(path, colour, width);

/** A stick, a noodle, a rail. */
export const rod = (path: string, colour: string, width = 4): string =>
  line(path, ink, width + 6) + line(path, colour, width);

/** A box between its edges. */
export const wall = (left: number, top: number, right: number, bottom: number, colour: string, marks = ''): string =>
  form(block(left, top, right, bottom, 4), colour, marks);

/** A shape of straight lines through points. */
export const facet = (points: string, colour: string, marks = '', round = 5): string =>
  form(poly(points, round), colour, marks);

export const ball = (x: number, y: number, size: number, colour: string, marks = ''): string =>
  form(oval(x, y, size), colour, marks);

export const bits = (points: string, colour: string, rx = 4, ry = rx): string =>
  each(points, bit(oval(0, 0, rx, ry), colour));

export const specks = (points: string, colour: string, rx = 2.5, ry = rx): string =>
  each(points, patch(oval(0, 0, rx, ry), colour));

/** Repeats a drawing side by side, around the middle line. */
export const row = (count: number, step: number, y: number, svg: string): string =>
  many(count, (index) => at((index - (count - 1) / 2) * step, y, svg));

export const puff = (x: number, y: number, rx: number, ry: number, colour: string = white): string =>
  form(scallops(x, y, rx, ry, 7, 10, 1.05), colour);

/** A door or a window that stands on 0, 0. */
export const arch = (half: number, height: number, colour: string = ink): string =>
  patch(`M${-half},0V${half - height}a${half},${half} 0 0 1 ${2 * half},0V0z`, colour);

/** Eaves that turn up, lying on a height. */
export const eaves = (y: number, half: number, colour: string, height = 20): string =>
  form(
    `M${-half},${y - 12}Q${-half * 0.6},${y - 8} ${-half * 0.42},${y - height}H${half * 0.42}Q${half * 0.6},${y - 8} ${half},${y - 12}Q${half - 4},${y} ${half - 16},${y}H${16 - half}Q${4 - half},${y} ${-half},${y - 12}z`,
    colour,
  );

/** Storeys under their eaves, the lowest first, each with half its width. */
export function storeys(foot: number, halves: number[], height: number, walls: string, roofs: string): string {
  return halves
    .map((half, index) => {
      const y = foot - index * height;
      const openings = row(
        Math.max(1, Math.round(half / 9)),
        14,
        y - 2,
        arch(3, Math.max(8, height - 19), shade(walls, 0.75)),
      );
      return wall(-half, y - height, half, y, walls, openings) + eaves(y - height + 14, half + 17, roofs, 17);
    })
    .join('');
}

/** A mountain that stands on a point, with snow or without. */
export function peak(x: number, y: number, half: number, height: number, colour: string, snow = false): string {
  const cap = patch(
    `M${-half},${-height}H${half}V${-height * 0.6}H${half * 0.4}l-9,-8l-8,11l-9,-12l-9,9H${-half}z`,
    white,
  );
  return at(x, y, facet(`${-half},0 0,${-height} ${half},0`, colour, snow ? cap : '', 14));
}

/** These stand on 0, 0. */
export const fir = (colour: string = paints.pine): string =>
  rod('M0,0V-10', paints.brown, 2) + facet('-16,-7 -7,-24 -11,-24 0,-46 11,-24 7,-24 16,-7', colour, '', 2);

export const tree = (colour: string = paints.grass): string =>
  rod('M0,0V-20', paints.brown, 3) + puff(0, -30, 15, 14, colour);

export const steam = (x: number, y: number): string => at(x, y, row(3, 22, 0, rod('M0,0q-7,-7 0,-14t0,-14', white, 3)));

export const ripples = (points: string): string => each(points, line('M-8,0q4,4 8,0t8,0', white, 2.5));

export const gloss = (path: string, colour: string): string => line(path, light(colour, 0.6), 4);
