/*
 * Draws the treasures, from a bare ingot to a heaped bowl, and turns them into square pictures in
 * two sizes. Every piece is built around 0, 0, so that halves can be mirrored and `centred` can
 * scale a whole item about its middle. One table holds the six items, and both picture lists are
 * mapped from it and keep its order.
 */
import { colours, type Drawing } from '../drawing';
import { at, curve, inside, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { glint } from '../shop/wares';

const { sun, sunEdge, coral, lilacEdge, mintEdge, alarm, cream, white } = colours;

/**
 * Used as fill, clip and outline in turn: the shading is cut to it, and the ink comes last so that
 * nothing covers the line.
 */
const HULL = 'M-46,-16Q-40,-22 -28,-12Q0,4 28,-12Q40,-22 46,-16Q42,28 20,30H-20Q-42,28 -46,-16z';

/** An ingot, 100 wide around 0, 0. */
export const ingot = (mark = '', line = 5): string =>
  shape('M-44,-17Q0,-30 44,-17L30,6H-30z', sunEdge, line) +
  shape(oval(0, -11, 21, 20), light(sun, 0.3), line) +
  curve('M-11,-17Q-8,-24 -1,-24', white, 4) +
  patch(HULL, sun) +
  inside(HULL, patch('M-50,8Q0,34 50,2V40H-50z', sunEdge) + curve('M-36,-7Q-34,5 -29,11', light(sun, 0.75), 4.5)) +
  curve(HULL, colours.ink, line) +
  mark;

/**
 * The square hole is 5 wide at any `size`, so a larger coin only gains rim.
 */
const coin = (x: number, y: number, size = 10): string =>
  shape(oval(x, y, size), light(sun, 0.45), 3) + shape(`M${x - 2.5},${y - 2.5}h5v5h-5z`, sunEdge, 2);

const gem = (x: number, y: number, colour: string, scale = 1): string =>
  at(x, y, shape('M-11,-3L-6,-9H6L11,-3L0,10z', colour, 3) + patch('M-6,-3L-3,-7H1L-1,-3z', white, 0.8), 0, scale);

/**
 * Only the left wing; `pair` adds the right one.
 */
const wing = shape('M-8,13Q-20,2 -27,9Q-25,21 -8,16z', coral, 3);

/** Where the ingots of a heap lie, from its top down: x, y, turn. */
const heaps = {
  low: [
    [0, -40, 0],
    [-34, -20, -18],
    [34, -20, 18],
  ],
  high: [
    [0, -62, 4],
    [-27, -42, -12],
    [29, -42, 14],
    [-47, -19, -20],
    [47, -19, 20],
    [0, -20, 0],
  ],
} as const;

/**
 * Its straight top at y -4 is hidden by the rim, which covers -12 to 6.
 */
const BELLY = 'M-70,-4Q-92,58 -36,70H36Q92,58 70,-4z';

/** A treasure bowl, 200 wide around 0, 0. */
function bowl(colour: string, heap: keyof typeof heaps, behind: string, before: string): string {
  // The upper end reaches behind the belly, which is painted later and hides the joint.
  const foot = shape('M-52,58Q-60,82 -42,82Q-28,82 -26,64z', sunEdge, 4.5);
  // The order makes the depth: the belly and rim cover the bottoms of the lowest ingots, so the
  // heap seems to lie inside. Ingots are listed from the top down, so lower ones overlap those
  // above.
  return (
    behind +
    foot +
    mirrored(foot) +
    heaps[heap].map(([x, y, turn]) => at(x, y, ingot('', 7), turn, 0.58)).join('') +
    patch(BELLY, colour) +
    inside(
      BELLY,
      patch('M-90,36Q0,78 90,22V90H-90z', shade(colour, 0.3)) + curve('M-64,18Q-66,32 -58,42', light(colour), 6),
    ) +
    curve(BELLY, colours.ink, 5) +
    shape('M-72,-12H72a9,9 0 0 1 0,18H-72a9,9 0 0 1 0,-18z', sun, 4.5) +
    curve('M-66,-5H-30', light(sun, 0.75), 3.5) +
    before
  );
}

const pair = (svg: string): string => svg + mirrored(svg);
/**
 * The gold is 7 wide on ink 15 wide, which leaves an outline of 4 on both sides.
 */
const handles = pair(curve(oval(80, 24, 13, 15), colours.ink, 15) + curve(oval(80, 24, 13, 15), sun, 7));
const cloud = pair(curve('M26,40q8,-14 17,-5q12,-4 9,8q-3,6 -12,4', cream, 4));
/**
 * The halves meet at x 0, and the round badge drawn over them hides the seam.
 */
const sash = pair(shape('M0,30Q26,22 44,6H62Q40,42 0,44z', alarm, 3.5));

/** The six items by their id less one: the width, and the drawing with its own width. */
const items: [width: number, svg: string, drawn: number][] = [
  [72, ingot(), 100],
  [80, ingot(coin(0, 14)), 100],
  [90, ingot(pair(wing) + gem(0, 14, alarm)), 100],
  [150, bowl(mintEdge, 'low', '', coin(0, 36, 17)), 200],
  [180, bowl(lilacEdge, 'high', handles, cloud + coin(0, 37, 17)), 204],
  [
    220,
    bowl(
      coral,
      'high',
      handles + gem(-58, -54, '#8FDDF0', 1.5) + gem(60, -56, '#B5E86E', 1.5),
      sash + shape(oval(0, 38, 21), sun, 4) + gem(0, 38, '#8FDDF0', 1.35),
    ),
    204,
  ],
];

/** A drawing around 0, 0 as a square picture. */
export const centred = (size: number, svg: string, scale = 1): Drawing => ({
  width: size,
  height: size,
  svg: at(size / 2, size / 2, svg, 0, scale),
});

/**
 * The scale brings the drawing to the listed width: 72 / 100 gives 0.72. An item's index is its id
 * less one.
 */
export const smallItems = items.map(([width, svg, drawn]) => centred(width, svg, width / drawn));

/** While it is pulled, an item sparkles. */
export const bigItems = items.map(([width, svg, drawn]) => {
  // Placed for a drawing 100 wide, and enlarged by `drawn / 100` below, so they spread twice as
  // far on a bowl of 200.
  const sparks = glint(-37, -33, 20) + glint(41, 25, 15) + glint(30, -39, 12);
  // The item grows by a tenth and its picture by 15 percent, which leaves a margin: a width of 80
  // becomes 88 in a picture of 92.
  return centred(Math.round(width * 1.15), svg + at(0, 0, sparks, 0, drawn / 100), (width * 1.1) / drawn);
});

/** A soap bubble around 0, 0. */
export const bubble = (radius: number): string =>
  at(
    0,
    0,
    patch(oval(0, 0, 51), '#D8F3FF', 0.82) +
      curve('M-38,22A44,44 0 0 0 10,43', '#FFC3E6', 6) +
      curve('M20,39A44,44 0 0 0 43,8', '#A8F0E0', 6) +
      curve('M-40,-14A42,42 0 0 1 -16,-39', white, 6) +
      curve(oval(0, 0, 51), colours.ink, Math.min(5, 220 / radius)),
    0,
    radius / 54,
  );
