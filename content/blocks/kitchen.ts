import { colours, disc, outlined, stroke } from '../drawing';
import { at, curve, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';

export const [DOUGH, CRUST] = ['#F4C98B', '#C98F5E'];

const toque =
  shape(
    'M-44,-166L-48,-192C-82,-198 -72,-236 -40,-228C-30,-248 30,-248 40,-228C72,-236 82,-198 48,-192L44,-166C20,-158 -20,-158 -44,-166z',
    colours.white,
  ) +
  curve('M-46,-188C-20,-180 20,-180 46,-188', colours.ink, 4) +
  curve('M-17,-204V-218M15,-203V-215', shade(colours.white, 0.3), 4);

/** The mibo who bakes the blocks, in a box of that height. */
export function baker(looks: Parameters<typeof portrait>[1], height: number): string {
  const scale = height / 290;
  return portrait('#FFE08A', looks, height).svg + at(126 * scale, 284 * scale, toque, 0, scale);
}

/** A round biscuit with holes pricked into it, or a heart of jam. */
export function biscuit(x: number, y: number, radius: number, jam?: string): string {
  const pricks = [-1, 1].flatMap((i) => [-1, 1].map((j) => disc(i * 9, j * 9, 3, `fill="${CRUST}"`)));
  const heart = 'M0 15C-24 0 -14 -19 0 -7C14 -19 24 0 0 15z';
  const top = jam ? shape(heart, jam, 3) : pricks.join('');
  return at(x, y, shape(scallops(0, 0, 30, 30, 11), DOUGH, 4) + top, x % 40, radius / 36);
}

/** Something that holds a card on its board. */
export const pin = (x: number, y: number, colour: string): string =>
  disc(x, y, 11, outlined(colour, 4)) + patch(oval(x - 3, y - 3, 3), colours.white, 0.8);

export const dashed = (path: string, colour: string, width: number, dashes: string): string =>
  stroke(path, colour, width).replace('/>', ` stroke-dasharray="${dashes}"/>`);
