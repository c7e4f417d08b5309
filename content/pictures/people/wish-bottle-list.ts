/*
 * Draws one framed picture, a wooden board with a bay at night in its opening. The bay is a single
 * string built from back to front, so sky, sea, waves, sand and figures each cover what came
 * before. Moon, island and wave line come from `wish-bottle`, and a change to them there alters
 * this picture too.
 */
import { times, twinkles, wash } from '../../backdrops';
import { colours, disc, emojiAt, outlined, type Pictures, piped, slab } from '../../drawing';
import { at, curve, INK, inside, light, oval, patch, rounded, shape } from '../../mascot/pen';
import { villager } from '../../outdoors';
import { glow, star } from '../../planet/pen';
import { crests, island, moon } from './wish-bottle';

const { cream, coral, sun } = colours;
const [WIDTH, HEIGHT] = [680, 1040];
const [WOOD, DARK_WOOD] = ['#E2A876', '#B9805A'];
const SAND = '#F3D3B4';
/**
 * The sky runs 4 units below this line and the sea is painted over it, so no gap shows. The
 * island's foot, 150 at scale 0.84, lands at 214 + 126 = 340 and is covered the same way.
 */
const HORIZON = 336;

/** How far the wood reaches into the picture. */
const RIM = 24;
const view = rounded(RIM, RIM, WIDTH - 2 * RIM, HEIGHT - 2 * RIM - 14, 34);

/** The moon's way over the water. */
const shimmer = times(7, (index) => {
  // Seven widths for seven strokes: both counts must change together. Index 1 gives half 62, so a
  // stroke 124 long starts at 480, and the 14 shifts every second one to the right.
  const half = [34, 62, 40, 74, 48, 30, 52][index]!;
  return curve(`M${528 - half + (index % 2) * 14},${HORIZON + 22 + index * 24}h${2 * half}`, '#FFE9A8', 7);
});

/**
 * Nine crests span 864, so even the wave that starts at -60 reaches 804, past the right edge.
 */
const wave = (y: number, x: number, colour: string, crest: string): string =>
  at(x, y, patch(`${crests}V400H0z`, colour) + curve(crests, crest, 5));

const starfish = (x: number, y: number, size: number, turn: number): string =>
  at(x, y, shape(star(0, 0, size), coral, 4.5) + patch(oval(-5, -2, 2.5) + oval(5, -2, 2.5), INK), turn);

/** The bay by night: bottles drift ashore where somebody waits with a lamp. */
const bay =
  wash('dusk', WIDTH, HORIZON + 4, ['#5A4FA0', '#A583CC', '#F7B3B4', '#FFE0B8']) +
  twinkles(WIDTH, 250, 20) +
  glow(528, 214, 130, 130, '#FFF3C4', 0.5) +
  at(424, 112, moon) +
  at(70, HORIZON - 122, island, 0, 0.84) +
  at(0, HORIZON, wash('deep', WIDTH, 700, ['#A58BD8', '#6E61BC', '#5A4FA8', '#463C8C'])) +
  curve(`M0,${HORIZON}H${WIDTH}`, INK, 4) +
  `<g opacity=".6">${shimmer}</g>` +
  wave(700, -60, '#5549A2', '#8F7FD6') +
  wave(764, -20, '#483E93', '#8F7FD6') +
  shape(`M-20,884Q180,826 390,872T700,846V1060H-20z`, '#E9E2FF', 0) +
  shape(`M-20,900Q180,842 390,888T700,862V1060H-20z`, SAND, 4) +
  patch('M-20,956Q200,920 420,950T700,930V1060H-20z', light(SAND, 0.35)) +
  glow(214, 916, 120, 90, '#FFF3A8', 0.7) +
  villager(134, 964, 186, '#A9DFF8', 'shining', 'round') +
  emojiAt('red-paper-lantern', 196, 884, 72) +
  emojiAt('spiral-shell', 372, 902, 60) +
  emojiAt('crab', 486, 896, 66) +
  starfish(306, 970, 20, 14) +
  patch([470, 496, 300].map((x, index) => oval(x, 982 - (index % 2) * 12, 5, 3.5)).join(''), '#D8AE8C');

const planks =
  curve(`M10,250h13M657,420h13M10,640h13M657,790h13M250,11v12M470,11v12M190,1001v24M430,1001v24`, DARK_WOOD, 4) +
  [
    [15, 60],
    [665, 60],
    [15, 970],
    [665, 970],
  ]
    .map(([x, y]) => disc(x!, y!, 4, `fill="${DARK_WOOD}"`))
    .join('');

/** Hangs on the frame's corner. */
const ring = (x: number, y: number): string =>
  at(
    x,
    y,
    piped(oval(0, 0, 34), cream, 21, 4.5) +
      `<circle r="34" fill="none" stroke="${coral}" stroke-width="21" stroke-dasharray="26.7 26.7"/>`,
  );

/**
 * The bay overruns the opening, so it is held inside `view`, whose outline is inked afterwards.
 * The ring comes later still because it overlaps the frame.
 */
export const pictures: Pictures = {
  'wish-bottle-list/window': {
    width: WIDTH,
    height: HEIGHT,
    svg:
      slab({ width: WIDTH, height: HEIGHT, radius: 52, face: WOOD, edge: DARK_WOOD, thick: 14 }).svg +
      planks +
      inside(view, bay) +
      curve(view, INK, 5) +
      ring(622, 966) +
      disc(622, 910, 7, outlined(sun, 4)),
  },
};
