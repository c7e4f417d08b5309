import { icons } from '@iconify-json/fluent-emoji-flat';
import { colours } from '../drawing';
import { at, oval, patch, scallops, shape } from '../mascot/pen';
import { many } from '../planet/pen';

export const RED = '#E8413C';
export const DEEP_RED = '#BE2F36';
export const PAPER: string = colours.cream;

/** Repeats a drawing all around 0, 0. */
export const ring = (count: number, svg: string, start = 0): string =>
  many(count, (index) => at(0, 0, svg, start + (index * 360) / count));

/** The cuts that every paper-cutter knows, about ten units from 0, 0. */
export const drop = 'M0,0C-6,-6 -5,-12 0,-12S6,-6 0,0z';
export const crescent = 'M-10,0Q0,12 10,0Q0,5 -10,0z';
export const flower = (fill = PAPER): string =>
  ring(5, at(0, -3.4, patch(drop, fill), 0, 0.8)) + patch(oval(0, 0, 2), fill);

/** Each sign by its emoji, and the places of the flower and of a row of crescents on its body, in the emoji's 32 units. */
const animals: [name: string, flower: [x: number, y: number, size: number], crescents?: [x: number, y: number]][] = [
  ['rat', [20, 19, 0.26], [14.5, 20]],
  ['ox', [23, 17, 0.28], [16, 18]],
  ['tiger', [11.5, 20, 0.17]],
  ['rabbit', [21, 22, 0.3], [14, 21]],
  ['dragon', [11, 26.5, 0.16]],
  ['snake', [14, 26, 0.18]],
  ['horse', [22.5, 18, 0.26], [15.5, 18]],
  ['goat', [23, 18, 0.26], [16.5, 18]],
  ['monkey', [20, 20, 0.22]],
  ['rooster', [14, 19, 0.24]],
  ['dog', [21, 20, 0.24], [15, 20]],
  ['pig', [23, 18, 0.3], [16.5, 18]],
];

const isDark = (hex: string): boolean =>
  [1, 3, 5].every((from) => Number.parseInt(hex.slice(from, from + 2), 16) < 0x50);

/** An animal of red paper around 0, 0: where two of its parts meet, there is a cut. */
export function animal(camp: number, size: number, cut: number): string {
  const [name, [x, y, bloom], crescents] = animals[camp - 1]!;
  // Eyes and stripes are holes, but a whole mane and tail can't be.
  const dark = name === 'horse' ? `fill="${DEEP_RED}"` : `fill="${PAPER}" stroke="${RED}"`;
  const parts = icons.icons[name]!.body.replace(/fill="(#[0-9a-f]+)"/gi, (_, hex: string) =>
    isDark(hex) ? dark : `fill="${RED}"`,
  );
  const scale = size / 32;
  const body = `<g fill="${PAPER}" stroke="${PAPER}" stroke-width="${cut / scale}" stroke-linejoin="round">${parts}</g>`;
  const fur = crescents
    ? many(3, (index) => at(crescents[0] + index * 1.2, crescents[1], patch(crescent, PAPER), 90, 0.22))
    : '';
  return at(-size / 2, -size / 2, body + at(x, y, flower(), 0, bloom) + fur, 0, scale);
}

/** A round frame with a lace edge, 100 units from 0, 0, which leaves 78 free. */
export const lace = (line: number): string =>
  shape(scallops(0, 0, 92, 92, 24, 7.5), RED, line) +
  ring(24, at(0, -84, patch(drop, PAPER), 0, 0.85)) +
  ring(24, patch(oval(0, -85, 1.8), PAPER), 7.5) +
  patch(oval(0, 0, 80), PAPER);

/** A camp's picture in full, 100 units from 0, 0. */
export const bigSign = (camp: number): string =>
  lace(2.4) + ring(48, patch('M-4,-80.5L0,-74L4,-80.5z', RED)) + at(0, -8, animal(camp, 112, 1.1));

/** A camp's picture for small sizes: with a plain rim, and 50 units from 0, 0. */
export const smallSign = (camp: number): string =>
  shape(scallops(0, 0, 43, 43, 14), RED, 4) + patch(oval(0, 0, 39), PAPER) + at(0, -2, animal(camp, 62, 0.9));
