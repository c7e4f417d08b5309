/*
 * Draws landscapes as strings of SVG. The constants at the top are ready pieces for the air, and
 * the functions after them draw something far away in a given colour; both are made for a strip
 * 180 units wide. The table `backdrops` pairs them with colours under a name. `backdrop` looks a
 * name up, repeats the strips along the width and joins the layers from back to front, so whatever
 * comes later in the string covers what came before.
 */
import { at, curve, light, mix, oval, patch, scallops, shade } from '../mascot/pen';
import { block, each, poly, starPath } from '../mascot/wear/tailor';

/** Where the scenes of cards play: air, something far away, and ground. A card shows only a part of the width. */

export const HORIZON = 140;
/** Backdrops repeat after this width. */
const ROUND = 180;
const WHITE = '#FFFFFF';

const cloud = patch('M-20,7a8,8 0 0 1 2,-15a12,12 0 0 1 23,-3a9,9 0 0 1 14,18z', WHITE, 0.85);
const clouds = each('30,34 128,58', cloud);
const stars = each('18,26 62,58 96,18 140,44 166,84 40,92 112,80', at(0, 0, patch(starPath, '#FFF3C4'), 10, 0.26));
const flakes = each('14,20 52,52 84,14 120,62 158,30 30,84 146,92 92,84', patch(oval(0, 0, 3), WHITE));
const bubbles = each('20,30 34,62 100,22 150,70 132,40', curve(oval(0, 0, 5), '#E6FBFF', 1.6));
/**
 * The string hangs in two arcs of 90 units with three flags on each. An arc sags to 19 in its
 * middle and to about 14 at 15 units from its ends, which is where the flags hang. Their tilt of
 * 16, 0 and -16 follows the slope. Both ends of the string are at height 8, so the strips join.
 */
const bunting =
  curve('M0,8Q45,30 90,8Q135,30 180,8', WHITE, 1.6) +
  ['#FF8F7A', '#FFD166', '#9ADBC0', '#C9B8F5', '#FFFFFF', '#FF9FB8']
    .map((colour, index) =>
      at(15 + index * 30, index % 3 === 1 ? 19 : 14, patch('M-9,0H9L0,17z', colour), 16 - (index % 3) * 16),
    )
    .join('');
/**
 * The line falls from 10 at the sides to 22 in the middle, so the middle lantern hangs lower than
 * its neighbours, at 34 instead of 28.
 */
const lanterns =
  curve('M0,10Q90,34 180,10', '#FFE9B0', 1.6) +
  each(
    '30,28 90,34 150,28',
    patch(oval(0, 0, 17), '#FFE9B0', 0.3) +
      patch(oval(0, 0, 11, 10), '#F5666B') +
      curve('M-4,-10h8M-4,10h8M0,10v8', '#FFD166', 2.5),
  );
const moon = stars + patch(oval(44, 44, 17), '#FFF3C4');

/**
 * Shapes far away reach down to the horizon at 140 or below it, and the ground is drawn over their
 * feet. One that ended higher would float. The ovals also stick out of the strip, from -40 to 207,
 * and run into the strips beside it.
 */
const hills = (colour: string) =>
  patch(oval(40, 150, 80, 52), light(colour, 0.3)) + patch(oval(135, 156, 72, 44), colour);
/**
 * The snow has to fit the first mountain. That one widens by 70 units over a height of 84, so 22
 * below the top it reaches about 18 to each side of 46: to 28 and 64, the outer corners of the
 * snow. Change both together.
 */
const peaks = (colour: string) =>
  patch(poly('-24,146 46,62 116,146'), colour) +
  patch(poly('28,84 46,62 64,84 52,80 44,88', 3), WHITE) +
  patch(poly('76,146 132,88 190,146'), shade(colour, 0.12));
const trees = (colour: string) =>
  each(
    '28,0 118,14',
    curve('M0,96V146', '#B98A6A', 8) +
      patch(scallops(0, 78, 30, 27, 9), colour) +
      each('-12,72 12,66 4,88', patch(oval(0, 0, 3.5), light(colour, 0.6))),
  ) + patch(scallops(74, 138, 24, 16, 8), shade(colour, 0.1));
/**
 * The paler firs are drawn first and so stand behind. The fir that is raised by 6 still reaches
 * 140, just enough to meet the ground.
 */
const firs = (colour: string) => {
  const fir = (fill: string) =>
    patch(poly('0,56 18,88 10,88 25,116 14,116 30,146 -30,146 -14,116 -25,116 -10,88 -18,88', 2), fill);
  return each('64,20 158,14', fir(light(colour, 0.25))) + each('22,0 112,-6', fir(colour));
};
/**
 * The posts stand 30 apart from 15 to 165, and the next strip goes on at 195, so the gap at the
 * seam is like the others.
 */
const fence = (colour: string) =>
  hills(colour) +
  curve('M0,122H180M0,133H180', '#FFF8E8', 3.5) +
  each('15,0 45,0 75,0 105,0 135,0 165,0', curve('M0,113V142', '#FFF8E8', 6));
/**
 * The water sticks out by 1 on both sides, so that no thin line of air shows between two strips.
 */
const sea = (colour: string) =>
  patch(block(-1, 100, 181, 146, 0), colour) +
  each('20,112 84,124 140,110', curve('M0,0q6,-5 12,0q6,5 12,0', WHITE, 2));
const weeds = (colour: string) =>
  each('16,0 70,34 128,10 150,44', curve('M0,170q-12,-22 0,-42q12,-20 0,-40q-8,-12 -2,-22', colour, 8));
/**
 * Windows are 9 wide and keep 9 from either wall: a house from 2 to 46 has them at 11 and 28. The
 * rows start 12, 32 and 52 below the roof. With a roof at 90, the last one starts at 142 and
 * vanishes behind the ground.
 */
const house = (left: number, right: number, top: number, colour: string) =>
  patch(block(left, top, right, 150, 4), colour) +
  [12, 32, 52]
    .map((down) =>
      each(`${left + 9},${top + down} ${right - 18},${top + down}`, patch(block(0, 0, 9, 11, 2), '#FFF6D6')),
    )
    .join('');
const houses = (colour: string) =>
  house(2, 46, 66, colour) +
  house(48, 90, 90, light(colour, 0.3)) +
  house(92, 134, 54, shade(colour, 0.1)) +
  house(136, 180, 82, light(colour, 0.2));
const wall = (colour: string) =>
  patch(block(-1, 108, 181, 146, 0), colour) +
  patch(block(24, 22, 84, 84, 8), WHITE) +
  patch(block(29, 27, 79, 79, 5), '#BFE6FA') +
  curve('M54,26V80M28,53H80', WHITE, 4) +
  curve('M112,58H164', shade(colour, 0.2), 4) +
  patch(block(118, 36, 126, 56, 2) + block(129, 40, 137, 56, 2) + oval(151, 48, 8), colour);
/**
 * Odd rows are moved by one tile of 30, which gives a chessboard. Three pairs of 60 fill the
 * strip, so the pattern goes on over the seam, and the last row ends at 142, under the edge of the
 * ground.
 */
const tiles = (colour: string) =>
  [0, 1, 2, 3]
    .map((row) =>
      each(
        '0,0 60,0 120,0',
        patch(block((row % 2) * 30, 22 + row * 30, (row % 2) * 30 + 30, 52 + row * 30, 3), colour),
      ),
    )
    .join('');
const stripes = (colour: string) => each('0,0 45,0 90,0 135,0', patch(block(0, -2, 22, 146, 0), colour));
const curtain = (colour: string) =>
  stripes(shade(colour, 0.14)) +
  patch('M70,0H110L160,146H20z', '#FFF3C4', 0.45) +
  each('15,4 45,4 75,4 105,4 135,4 165,4', patch(oval(0, 0, 17), light(colour, 0.2)));
const stands = (colour: string) =>
  patch(block(-1, 84, 181, 146, 0), colour) +
  [96, 113]
    .map((y, row) => each('10,0 40,0 70,0 100,0 130,0 160,0', patch(oval(row * 14, y, 6), row ? '#FFD166' : '#FFC3D6')))
    .join('') +
  curve('M0,130H180', WHITE, 10);
const towers = (colour: string) =>
  patch(block(-1, 112, 181, 146, 0), light(colour, 0.2)) +
  each(
    '30,0 120,18',
    patch(block(-15, 66, 15, 146, 2), colour) +
      patch(poly('-21,68 0,32 21,68', 3), shade(colour, 0.35)) +
      patch(block(-4, 80, 4, 95, 4), '#FFF3C4'),
  );

/**
 * `above` is finished SVG and may be empty, while `far` is called with `farColour`, so that one
 * shape serves several scenes.
 */
type Backdrop = [air: string, above: string, far: (colour: string) => string, farColour: string, ground: string];

const backdrops = {
  meadow: ['#9FD8FA', clouds, hills, '#A5DFA0', '#BCE88F'],
  hills: ['#8FCBF7', clouds, peaks, '#A9B7EE', '#A8E0B0'],
  orchard: ['#AEE2F5', clouds, trees, '#8FD48A', '#C8E88F'],
  blossom: ['#BFE3FB', flakes, trees, '#FFB8D2', '#BDE9A5'],
  autumn: ['#FFD9A0', clouds, trees, '#FFA866', '#EFCB7C'],
  jungle: ['#B5EBCF', '', trees, '#5FBE8E', '#86CF86'],
  farm: ['#B4E0FA', clouds, fence, '#B5DE86', '#DDB183'],
  garden: ['#C9EEDF', clouds, fence, '#93D6A5', '#AEE28C'],
  forest: ['#C8EDD8', clouds, firs, '#6FC39A', '#A5D98A'],
  camp: ['#6F6BBE', moon, firs, '#4F8C9A', '#7DB596'],
  winter: ['#8C9BE0', flakes, firs, '#6FB5AE', '#F3F7FF'],
  snow: ['#A9D3F7', flakes, peaks, '#BBC8F2', '#F3F7FF'],
  desert: ['#FFCF9E', clouds, hills, '#F2B878', '#FBE0A2'],
  savanna: ['#FFBE8F', clouds, peaks, '#D9A5B5', '#E9D27F'],
  beach: ['#9FDDFB', clouds, sea, '#5FC9DC', '#FDE7B0'],
  harbour: ['#B5D9FB', clouds, sea, '#6FA9EE', '#E3B583'],
  pond: ['#C4F0EA', clouds, sea, '#7FD6D6', '#ABE29B'],
  reef: ['#58B4E6', bubbles, weeds, '#5FCDB4', '#F5E2B0'],
  town: ['#AFDBFB', clouds, houses, '#B9B5EE', '#CFCDE0'],
  street: ['#FFE0C2', bunting, houses, '#FFAE9E', '#EBD3B5'],
  market: ['#6A5CAD', lanterns, houses, '#8C78C8', '#C79C94'],
  festival: ['#FF9C8A', lanterns, towers, '#F5786F', '#FFD98C'],
  kingdom: ['#B9CCFF', clouds, towers, '#E4D9FA', '#B0E2A8'],
  magic: ['#8570CC', stars, towers, '#A592E3', '#C9B8F5'],
  spooky: ['#5C4E99', moon, firs, '#75609F', '#A583B5'],
  night: ['#5560B5', stars, hills, '#7480CF', '#8FB5C4'],
  space: ['#453F8C', stars, hills, '#8F84CC', '#C9C2E8'],
  room: ['#FFE3CF', '', wall, '#FFC2A8', '#E8BE8F'],
  studio: ['#E6DDFB', '', wall, '#C5B4F2', '#F0D2A5'],
  lab: ['#D2F2F0', '', wall, '#97D9D9', '#C5D0EB'],
  kitchen: ['#FFF0BF', '', tiles, '#FFDF94', '#F2B58F'],
  playroom: ['#CFE0FF', '', tiles, '#B5CBFA', '#FFC9C2'],
  candy: ['#FFDDEA', flakes, stripes, '#FFC3D9', '#BDEBDC'],
  party: ['#D9F3E8', bunting, stripes, '#B9E8D6', '#FFCFDD'],
  fair: ['#A9DAFB', bunting, towers, '#FFC2CF', '#FFE2A3'],
  stage: ['#E8718A', '', curtain, '#E8718A', '#E8BE8F'],
  pitch: ['#9FD3FA', bunting, stands, '#8F9FE8', '#8FD68A'],
} satisfies Record<string, Backdrop>;

/**
 * The table is checked with `satisfies` and not annotated, so its exact names survive here, and a
 * misspelt backdrop doesn't compile.
 */
export type BackdropName = keyof typeof backdrops;

/** Covers the harbour's quay, for boats that have left it. */
export const openSea = each('0,36 -30,72 150,72', sea(backdrops.harbour[3]));

/**
 * Gives the day's colour, without the mixing that `backdrop` does for an evening.
 */
export const airOf = (name: BackdropName): string => backdrops[name][0];

interface View {
  /** How far the view has moved to the right. */
  pan?: number;
  width?: number;
  /**
   * Changes the colours of the air only; what is far and the ground keep theirs.
   */
  isEvening?: boolean;
  /** Light that lies between what is far and the ground. */
  glow?: string;
}

export function backdrop(name: BackdropName, { pan = 0, width = ROUND, isEvening, glow = '' }: View = {}): string {
  const [day, above, far, farColour, ground] = backdrops[name];
  const [top, low] = isEvening ? [mix(day, '#B58FE8', 0.45), mix(day, '#FFCF9E', 0.8)] : [day, light(day, 0.4)];
  // The id comes from the upper colour without its `#`: `kingdom` by day gets `airB9CCFF`. By day
  // the lower colour follows from the upper one, so views that share an id in one document share
  // the same gradient too.
  const id = `air${top.slice(1)}`;
  const air = `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${low}"/></linearGradient>`;
  // Strips start one round to the left and end beyond the right edge, so neither a pan nor a shape
  // that sticks out leaves a gap. A width of 180 with a pan of 50 puts three strips at -230, -50
  // and 130. A pan of -50 puts them at -130, 50 and 230, and the first is then needed for the left
  // edge.
  const rounds = Array.from(
    { length: Math.ceil(width / ROUND) + 2 },
    (_, index) => (index - 1) * ROUND - (pan % ROUND),
  );
  const along = (svg: string) => rounds.map((x) => at(x, 0, svg)).join('');
  // The order matters: clouds and lanterns pass in front of what is far, and the ground hides
  // everything below the horizon, the lower part of `glow` included. The air reaches 2 units under
  // the ground, so that no gap opens between them.
  return (
    air +
    patch(block(0, 0, width, HORIZON + 2, 0), `url(#${id})`) +
    along(far(farColour)) +
    along(above) +
    glow +
    patch(block(0, HORIZON, width, 260, 0), ground) +
    curve(`M0,${HORIZON}H${width}`, shade(ground, 0.25), 2) +
    along(each('14,156 76,186 122,152 160,178', patch(oval(0, 0, 9, 2.2), shade(ground, 0.14))))
  );
}
