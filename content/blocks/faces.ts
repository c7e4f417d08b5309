/*
 * Draws the sixteen faces of the daily game and its coin, mostly as layered SVG strings in a box
 * of 100. The strings are gathered in one object whose order is data: dailyFaces numbers them from
 * 1 by their place, and dailyThings takes its names from the same keys, with other words for the
 * melon and a few extra ones. The coin stays outside that object and is added under 24, so it has
 * a number but no FaceName. For a single tile, faceOnTile looks a face up by name and moves it to
 * the tile's middle.
 */
import { box, colours, type Drawing, outlined, piped, stroke } from '../drawing';
import { star } from '../items/drawings';
import { oval, patch } from '../mascot/pen';
import { both, dot, drawing, FACE, gleam, LEAF, LINE, shape, smile, solid, turned } from './pen';

const { ink, white, cream } = colours;

/**
 * A half circle around 50, 56 with straight legs of 10 below it. A radius of 27 runs from x 23 to
 * x 77.
 */
const bow = (radius: number): string => `M${50 - radius} 66V56a${radius} ${radius} 0 0 1 ${2 * radius} 0V66`;
const puff = shape('M13 86A10 10 0 0 1 11 66A12 12 0 0 1 33 65A10.5 10.5 0 0 1 33 86z', white);
/**
 * One ink band of 36 at radius 27 covers the radii 9 to 45. The colours lie on it at 36, 27 and 18
 * and fill 13.3 to 40.7, so about 4 of ink is left as an outline on both sides. Their width of 9.4
 * is a little more than their step of 9, so no ink shows between them. The clouds come last and
 * hide the ends of the legs.
 */
const rainbow =
  stroke(bow(27), ink, 36) +
  ['#FF6B6B', '#FFD23F', '#4FB8F5'].map((colour, band) => stroke(bow(36 - band * 9), colour, 9.4)).join('') +
  both(puff);

/**
 * The same star is drawn twice. The yellow one has a line of 10 in its own colour, which rounds
 * its points; the ink line below is wider by twice LINE, so LINE of it shows all around.
 */
const starlet =
  star(50, 54, 40, outlined(ink, 10 + 2 * LINE)) +
  star(50, 54, 40, 'fill="#FFD21F" stroke="#FFD21F" stroke-width="10" stroke-linejoin="round"') +
  gleam('M48 23L42 36') +
  smile(50, 53);

/**
 * Starts at the corners of the box, not at the doughnut's edge. Each T mirrors the bend before it,
 * which keeps the wave smooth, but also means that moving one point bends the rest of the wave.
 */
const icing = 'M0 0H100V60Q90 74 80 69T60 77T38 76T19 69T0 58z';
const sprinkles =
  stroke('M26 33l6-5M68 25l6 5M22 54l2 6', white, 4) + stroke('M46 19h7M76 52l-3 7M44 67l7 1', '#FFB3C7', 4);
/**
 * The hole is a cream oval on top, so what lies behind the doughnut does not show through.
 */
const doughnut =
  solid(oval(50, 50, 43, 42), '#F2BC79', '#DC9C55', patch(icing, '#8A5236') + sprinkles) +
  shape(oval(50, 45, 12, 10), cream);

/**
 * A flat list of x and y in turns. Even places draw a seed with the number after them, the first
 * at 32, 46; odd places give an empty list, which flatMap drops. The count of numbers must stay
 * even.
 */
const seeds = [32, 46, 50, 50, 68, 46, 40, 63, 60, 63, 50, 77].flatMap((x, index, all) =>
  index % 2 ? [] : patch(oval(x, all[index + 1]!, 2.4, 3.4), '#FFF0B8'),
);
const strawberry =
  solid(
    'M50 22C72 14 90 26 87 48C84 70 64 94 50 94S16 70 13 48C10 26 28 14 50 22z',
    '#F93A48',
    '#D42239',
    seeds.join(''),
  ) + shape('M50 7L57 17L74 15L68 26L72 35L58 32L50 40L42 32L28 35L32 26L26 15L43 17z', LEAF);

const tulip =
  piped('M50 60V91', LEAF, 5, 4) +
  both(shape('M48 92C30 93 17 85 14 70C32 69 45 77 48 92z', LEAF)) +
  shape('M50 6C62 14 68 26 66 44H34C32 26 38 14 50 6z', '#F56FA8') +
  solid('M20 14C34 15 45 24 50 35C55 24 66 15 80 14C86 46 74 67 50 67S14 46 20 14z', '#FFA0C8', '#F57FB2') +
  gleam('M28 27Q27 38 30 45');

const cat =
  solid('M12 12L37 25Q50 21 63 25L88 12L88 44C100 72 80 90 50 90S0 72 12 44z', '#4F4A78', '#3B365E') +
  both(patch('M19 24L31 30L19 40z', '#FF9FC0') + dot(33, 56, 10, '#FFE45C') + patch(oval(34, 56, 4, 7), '#2B2140')) +
  patch('M44 66H56L50 73z', '#FF9FC0') +
  both(stroke('M50 73q-3 7 -9 4', white, 2.5));

const pear =
  'M50 6C64 6 69 18 73 32C76 42 86 50 86 64C86 83 70 94 50 94S14 83 14 64C14 50 24 42 27 32C31 18 36 6 50 6z';
/**
 * Read from right to left: the pear's point 50, 53 goes to the origin, is shrunk, and lands at 50,
 * 54. The left side moves from 14 to about 22.6 and the top from 6 to about 18.3, which leaves a
 * rim of skin.
 */
const flesh = `<g transform="translate(50 54) scale(.76) translate(-50 -53)">${patch(pear, '#E4F58C')}</g>`;
const avocado = turned(
  14,
  solid(pear, '#9BD63F', '#7DBD33', flesh) + shape(oval(50, 63, 15), '#B5713F') + gleam('M43 60q1-4 5-5'),
);

/**
 * From nose to flame it measures 108, more than the side of the box. It fits because the turn lays
 * it along the diagonal, which is about 141.
 */
const rocket = turned(
  45,
  shape('M39 76Q38 94 50 104Q62 94 61 76z', '#FFB13B') +
    both(shape('M34 48Q14 60 17 84L38 74z', '#BFE0FF')) +
    solid('M50 -4C74 14 78 50 65 79H35C22 50 26 14 50 -4z', '#3F74F2', '#2F57CF', patch('M0 -9H100V16H0z', '#BFE0FF')) +
    shape(oval(50, 40, 10.5), white),
);

/**
 * Half circles with radii of 5, 12, 19 and 26, each going back across the one before. A radius is
 * half of its jump, so change both together. The turns end up 14 apart.
 */
const swirl = stroke('M58 40a5 5 0 0 1 10 0a12 12 0 0 1 -24 0a19 19 0 0 1 38 0a26 26 0 0 1 -52 0', '#FFE3FA', 5.5);
const lollipop = piped('M40 60L12 88', white, 7, LINE) + solid(oval(59, 40, 34), '#E63CC8', '#C72BB0', swirl);

const stripes = stroke(
  'M50 12V98M38 14Q14 54 38 96M62 14Q86 54 62 96M20 22Q-6 54 20 88M80 22Q106 54 80 88',
  '#0F6B45',
  7.5,
);
const melon =
  piped('M50 18Q50 8 62 8', LEAF, 3.5, 3.5) +
  solid(oval(50, 55, 43, 39), '#2DB56A', '#209A59', stripes) +
  gleam('M19 44Q22 34 30 28');

const berry = ([x, y]: number[]): string =>
  solid(oval(x!, y!, 15), '#8E4FE8', '#7137C8') + dot(x! - 5, y! - 5, 3, '#ffffffc0');
/**
 * Painted from the bottom up, so upper berries overlap lower ones. The middle one of the top row
 * is last and lies over both neighbours, which are 28 away, less than two radii of 15.
 */
const berries = [
  [50, 80],
  [35, 60],
  [65, 60],
  [22, 38],
  [78, 38],
  [50, 38],
];
const grapes =
  piped('M50 26Q50 14 42 8', '#A9744F', 4, 3.5) +
  shape('M51 22Q56 2 80 8Q74 27 51 22z', LEAF) +
  berries.map(berry).join('');

const ribs = stroke('M50 80V26M46 80L30 32M54 80L70 32M42 80L17 48M58 80L83 48', '#E8735F', 3.5);
const fan =
  'M38 80L11 58A13 13 0 0 1 15 35A14 14 0 0 1 35 19A18 18 0 0 1 65 19A14 14 0 0 1 85 35A13 13 0 0 1 89 58L62 80z';
/**
 * The hinge goes first: it spans 72 to 91 down, and the fan covers it as far as 80.
 */
const shell = box(30, 72, 40, 19, 7, outlined('#F58F78', LINE)) + solid(fan, '#FFB9A0', '#FA9F86', ribs);

const moon =
  solid('M48 7A43 43 0 1 0 92 60A31 31 0 0 1 48 7z', '#CDB8FF', '#AD93F2') +
  stroke('M21 52q6 7 13 1M36 71q6 4 12 0', ink, 3.5) +
  dot(24, 65, 4.5, '#FF9FC0') +
  star(75, 28, 14, outlined(white, 3.5));

const teacup =
  stroke('M34 22q-5-5 0-9t0-7M54 22q-5-5 0-9t0-7', ink, 4) +
  piped('M76 42C98 38 96 68 70 68', '#22C7B8', 5, LINE) +
  solid('M9 32H79C81 64 68 84 44 84S7 64 9 32z', '#22C7B8', '#12A59C', stroke('M0 51H90', white, 8)) +
  box(12, 82, 66, 11, 5.5, outlined('#A6F0E4', LINE));

const sail = 'M88 8L86 54L26 70L40 12z';
const kite =
  stroke('M27 69Q6 76 18 86T52 86', ink, 4) +
  shape('M46 86L62 77V94zM46 86L32 80V96z', '#FF8F7A') +
  solid(
    sail,
    '#4CC3FF',
    '#4CC3FF',
    patch('M88 8L67 32L40 12zM26 70L67 32L86 54z', '#C6EEFF') + stroke('M88 8L26 70M40 12L86 54', ink, 3),
  );

const tangerine =
  solid(
    oval(50, 57, 42, 37),
    '#FF9420',
    '#EE7410',
    dot(70, 66, 2, '#D9620A') + dot(61, 75, 2, '#D9620A') + dot(74, 55, 2, '#D9620A'),
  ) +
  shape('M48 27Q50 2 80 7Q76 32 48 27z', LEAF) +
  gleam('M19 52Q21 40 31 34');

/** A coin of a stack, seen from the side. */
const chip = (x: number, y: number): string =>
  shape(`M${x - 28} ${y}v12a28 11 0 0 0 56 0v-12z`, colours.sunEdge) + shape(oval(x, y, 28, 11), '#FFE27A');
/** Two stacks of coins. A single round coin would look like a fruit. */
const coins =
  [70, 57, 44, 31, 18].map((y, place) => chip(36 + (place % 2) * 4, y)).join('') +
  solid(oval(68, 67, 26), '#FFE27A', colours.sun) +
  box(60, 59, 16, 16, 3, outlined(colours.sunEdge, 3.5));

/** In the order of their types. Each has its own hue and outline, and so is known at a glance, also in the shade. */
const faces = {
  rainbow,
  star: starlet,
  doughnut,
  strawberry,
  tulip,
  cat,
  avocado,
  rocket,
  lollipop,
  melon,
  grapes,
  shell,
  moon,
  teacup,
  kite,
  tangerine,
};

/**
 * Follows the keys of faces, so a new face is allowed here at once. Add it at the end: one put in
 * the middle would shift the type numbers of those after it. A 24th face would lose its number to
 * the coin, which is spread in later.
 */
export type FaceName = keyof typeof faces;

/** A face in its place on a tile. */
export const faceOnTile = (name: FaceName): string =>
  `<g transform="translate(${60 - FACE / 2} ${57.5 - FACE / 2})">${drawing(faces[name]).svg}</g>`;

/** The faces of the daily game by their types: sixteen, and the coin. */
export const dailyFaces: Record<number, Drawing> = {
  ...Object.fromEntries(Object.values(faces).map((svg, index) => [index + 1, drawing(svg)])),
  24: drawing(coins),
};

/** What themes call the things that these faces show. */
export const dailyThings = [
  ...Object.keys(faces).filter((name) => name !== 'melon'),
  'watermelon',
  'spiral-shell',
  'crescent-moon',
  'teacup-without-handle',
];
