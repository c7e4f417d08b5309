/*
 * Draws the served foods and the winter gifts as bare SVG strings that stand on about 0, 0 and
 * rise towards negative y. They carry no picture size, so whoever uses them has to place them.
 */
import { colours } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { block, dots, each, emblem, even, heartPath, starPath } from '../../mascot/wear/tailor';
import { sweet, sweets } from './pen';

const { white, cream, coral, sun, mint, lilac } = colours;
const { blue, berry, pine, pink } = sweets;

/** What swims in the hot pot, by food id. The first five are served on tiles. */
export const FOODS = ['dumpling', 'fried-shrimp', 'ear-of-corn', 'cut-of-meat', 'broccoli', 'fish-cake-with-swirl'];

const stand =
  sweet(even('M0,-30L10,-30Q10,-10 30,-4Q26,4 0,4'), blue) +
  shape(oval(0, -38, 64, 20), white, 4.5) +
  curve(oval(0, -39, 50, 13), blue, 3);

/**
 * A dish has the same index as its food in `FOODS`, so reordering that list changes which foods
 * are served. The sixth gets no dish.
 */
export const dishes = FOODS.slice(0, 5).map((name) => stand + emblem(name, 0, -78, 96));

const bow = (y: number, colour: string) =>
  at(0, y, shape('M0,0C-44,-44 -48,10 0,0C48,10 44,-44 0,0z', colour, 4) + shape(oval(0, -2, 8), colour, 4));
/**
 * The body comes first and the lid, 7 wider on both sides, lies over its upper edge from `top` - 8
 * to `top` + 14. A parcel stacked on another therefore needs its `bottom` at the lower one's `top`
 * - 8, as with -44 and -52 below.
 */
const parcel = (wide: number, top: number, bottom: number, colour: string, ribbon: string, print = '') =>
  sweet(block(-wide, top, wide, bottom, 8), colour, print + shape(block(-9, top - 9, 9, bottom + 9), ribbon, 3)) +
  sweet(block(-wide - 7, top - 8, wide + 7, top + 14, 6), colour, shape(block(-9, top - 19, 9, top + 24), ribbon, 3));

/** The gifts in the snow around players who wear the title of gifts. */
export const winterGifts = [
  parcel(46, -78, 2, coral, sun, dots('-28,-44 28,-20 -24,-14 30,-48', cream, 6)) + bow(-88, sun),
  parcel(52, -44, 2, mint, berry) + parcel(30, -100, -52, lilac, cream) + bow(-110, berry),
  sweet(
    'M-14,-116H34V-34Q34,2 -4,2H-34C-60,2 -60,-40 -34,-42L-14,-48z',
    coral,
    curve('M-20,-84h60M-20,-64h60', cream, 8),
  ) +
    emblem('candy', 8, -142, 46) +
    sweet(block(-22, -128, 42, -102, 12), white),
  sweet(even('M0,-126L26,-132L14,-98C66,-70 68,2 0,2'), pine, at(0, -42, shape(starPath, sun, 2.2), 0, 1.5)) +
    bow(-96, coral),
  sweet(block(-42, -32, 42, 2, 8), berry) +
    shape(oval(0, -76, 52), sweets.ice, 4.5) +
    emblem('christmas-tree', 0, -74, 70) +
    each('-32,-88 30,-98 34,-62 -30,-56', patch(oval(0, 0, 4), white)),
  at(0, -58, shape(heartPath, pink, 1.1), 0, 4) + curve('M0,-92V-2', cream, 12) + bow(-92, berry),
  parcel(40, -50, 2, blue, white) + emblem('teddy-bear', 0, -98, 92),
];
