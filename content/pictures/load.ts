/*
 * Draws the sun, clouds, plants and meadow bank of the loading scene from a few small helpers. A
 * plant is drawn around its foot at 0, 0 and grows towards negative y; the plant helper then moves
 * that foot to the middle of the picture's lower edge. The pictures are exported by name, and
 * other scenes can place them by that same foot.
 */
import { colours, type Drawing, disc, type Pictures } from '../drawing';
import { leaf } from '../mascot/body';
import { at, curve, light, mirrored, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { bush } from '../outdoors';

/**
 * The meadow uses this twice: for the hill behind the bushes, and for a plain strip over them from
 * y = 74 down. Both need the same colour, or the strip would show.
 */
const BANK = '#84CFB2';

/** A plant whose foot stands in the middle of the lower edge. */
const plant = (width: number, height: number, svg: string): Drawing => ({
  width,
  height,
  svg: at(width / 2, height, svg),
});

/**
 * A wide line beneath a thin green one leaves an outline of 3.5 on either side. The line starts 4
 * below the foot.
 */
const stalk = (height: number) => curve(`M0,4V${-height}`, undefined, 10) + curve(`M0,4V${-height}`, '#7FCF7A', 3);

/**
 * Draw it after the stalk, whose end it has to cover: the flower's stalk is 40 high, and its
 * blossom, 17 in radius around 54, reaches down to 37.
 */
const blossom = (y: number, colour: string) =>
  shape(scallops(0, y, 17, 17, 6), colour, 5) + shape(oval(0, y, 6.5), '#FFD166', 4);

/** Puffs side by side. */
function cloud(width: number, height: number, ...puffs: [x: number, y: number, radius: number][]): Drawing {
  // The puffs overlap, so the opacity belongs to their group. On the single discs it would show
  // darker seams.
  const shapes = puffs.map(([x, y, radius]) => disc(x, y, radius, `fill="${colours.white}"`)).join('');
  return { width, height, svg: `<g opacity=".8">${shapes}</g>` };
}

/**
 * The lower edge sags to about y = -29.5, which hides the top of the stem at -34.
 */
const cap = 'M-34,-34C-34,-62 -16,-70 0,-70C16,-70 34,-62 34,-34C34,-28 -34,-28 -34,-34z';

/** It rises with a smile. */
const sun =
  [104, 84].map((radius) => patch(oval(0, 0, radius), '#FFF0B8', 0.45)).join('') +
  shape(scallops(0, 0, 58, 58, 14, 0, 1.05), colours.sun, 5) +
  curve('M-22,-10q6,-8 12,0M10,-10q6,-8 12,0M-8,2q8,8 16,0', undefined, 4.5) +
  patch(oval(-26, 2, 8, 5) + oval(26, 2, 8, 5), colours.coral, 0.5);

/** The near end of the meadow. */
export const bank: Drawing = {
  width: 760,
  height: 96,
  borders: [380, 84, 380, 4],
  svg:
    shape('M-10,60Q200,22 390,34T770,52V120H-10z', BANK, 5) +
    bush(28, 58, 66, 40, '#7FCFAE') +
    bush(112, 64, 42, 24) +
    bush(736, 58, 62, 42, '#7FCFAE') +
    bush(658, 64, 40, 22) +
    patch('M-10,74H770V100H-10z', BANK) +
    [60, 148, 620, 706].map((x, index) => at(x, 66, blossom(0, index % 2 ? '#FFFFFF' : '#FF9FC0'), 0, 0.6)).join(''),
};

/** What the mibo of the first screen runs past, and what grows and drifts around the hall. */
export const pictures: Pictures = {
  'load/sun': { width: 212, height: 212, svg: at(106, 106, sun) },
  'load/cloud-large': cloud(230, 90, [40, 62, 26], [84, 44, 40], [138, 52, 34], [186, 64, 24]),
  'load/cloud-small': cloud(150, 62, [28, 42, 18], [64, 30, 28], [108, 42, 20]),
  'load/sprout': plant(70, 64, stalk(30) + at(0, 82, mirrored(leaf('#8FD99A')) + leaf('#B5E86E'), 0, 0.46)),
  'load/flower': plant(48, 78, stalk(40) + blossom(-54, '#FF9FC0')),
  'load/daisy': plant(48, 66, stalk(28) + blossom(-42, '#FFFFFF')),
  'load/mushroom': plant(
    78,
    76,
    shape('M-13,3V-34H13V3z', '#FFF8E8', 5) +
      shape(cap, '#FF8F7A', 5) +
      patch(oval(-14, -50, 6), '#FFF8E8') +
      patch(oval(10, -56, 7), '#FFF8E8') +
      patch(oval(20, -40, 4.5), '#FFF8E8'),
  ),
  'load/stone': plant(
    74,
    42,
    shape('M-32,4C-34,-20 -18,-34 2,-34C22,-34 34,-18 32,4z', light('#C9B8F5', 0.3), 5) +
      curve('M-16,-18q6,-7 14,-8', '#FFFFFF', 5),
  ),
  'load/grass': plant(
    54,
    36,
    curve('M-18,2Q-20,-14 -24,-20M-4,2Q-4,-18 -6,-28M10,2Q12,-14 20,-22', shade('#6DBFA2', 0.1), 7),
  ),
};
