/*
 * Draws the pieces of a make-ten game and the scenery of its dialogs, all as SVG strings computed
 * once when the module loads. Small parts from the shared pens are combined into larger ones, so
 * the feast, the throne and the empties reuse the same steamers and tiers. Within an entry the
 * order of joining is the order of painting: shadows and edges come first, faces and highlights
 * last. Pieces drawn around 0, 0 are placed by a helper that centres them or sets that point at
 * given coordinates, often the foot on which a thing stands.
 */
import { colours, type Pictures, slab } from '../../drawing';
import {
  awning,
  blast,
  bun,
  happyBun,
  litBun,
  litStamp,
  market,
  rect,
  redLantern,
  stamp,
  steamers,
  tier,
} from '../../fennix/pen';
import { at, curve, light, mix, oval, patch, scallops, shape } from '../../mascot/pen';
import { around, centred, glow, many, rays, sparkle, tones } from '../../planet/pen';

const { ink, white, cream, sun, sunEdge, coral, sky } = colours;
/**
 * A face and its edge colour work as a pair: the same rectangle is drawn first in the edge colour
 * and lower down, then again in the face colour, and the strip left showing below looks like
 * thickness. It is 12 deep on the steamer and 10 on the board and the sign. The last of their four
 * borders is larger than the others by just that depth, so a change to the offset must also change
 * the height and that border.
 */
const { bamboo, bambooEdge, slat, lacquer, lacquerEdge, timber, timberEdge, dusk, deep } = market;

/**
 * Each digit gives two pairs of name and drawing, so 7 yields fennix/digit-7 and
 * fennix/digit-lit-7. The flatMap removes one level of nesting and leaves 18 plain pairs, the form
 * Object.fromEntries needs; with map it would get pairs of pairs. There is no entry for ten,
 * because the burst draws its own lit stamp of 10.
 */
const digits = [1, 2, 3, 4, 5, 6, 7, 8, 9].flatMap((digit) => [
  [`fennix/digit-${digit}`, centred(40, 56, stamp(digit))],
  [`fennix/digit-lit-${digit}`, centred(40, 56, litStamp(digit))],
]);

/**
 * One cracker, upright around its own middle and then turned there, with two bands across it. The
 * bundle draws the two at -24 and 24 first, tilted 14 degrees outwards, and the straight one last
 * so that it covers their inner sides. The wooden strip goes over all three and ties them
 * together.
 */
const cracker = (x: number, turn: number) =>
  at(
    x,
    0,
    shape(rect(-13, -34, 26, 70, 6), lacquer, 4) + shape(rect(-13, -22, 26, 9) + rect(-13, 16, 26, 9), sun, 3),
    turn,
  );

/**
 * A plate on the long table, flattened because the table is seen at a slant. Its centre at 22 is
 * halfway down the table top, which runs from 0 to 44. The table maps its five x positions
 * straight over this function, so map also passes an index that is ignored here; a second
 * parameter would receive that index. The results are joined with an empty separator, since adding
 * the array itself to a string would put commas between the plates.
 */
const setting = (x: number) => shape(oval(x, 22, 46, 11), white, 4) + curve(oval(x, 21, 27, 4.5), sky, 3);

/** The make-ten game's buns, its steamer, and what its dialogs are built of. */
export const pictures: Pictures = {
  'fennix/bun': centred(70, 70, bun()),
  'fennix/bun-lit': centred(70, 70, litBun),
  'fennix/bun-happy': centred(70, 70, happyBun),
  ...Object.fromEntries(digits),
  /** From above: a rim of two hoops around the slats. */
  'fennix/steamer': {
    width: 120,
    height: 132,
    borders: [52, 52, 52, 64],
    svg:
      shape(rect(2.5, 14.5, 115, 115, 44), bambooEdge, 5) +
      shape(rect(2.5, 2.5, 115, 115, 44), bamboo, 5) +
      curve(rect(11, 11, 98, 98, 34), light(bamboo, 0.55), 3) +
      shape(rect(19, 19, 82, 82, 20), slat, 4),
  },
  /** The rattan that holds its hoops together. */
  'fennix/binding': centred(
    28,
    40,
    many(3, (each) => shape(rect(-11, each * 11 - 16.5, 22, 11, 5), timber, 3)),
  ),
  'fennix/selection': {
    width: 32,
    height: 32,
    borders: [14, 14, 14, 14],
    svg:
      patch(rect(4, 4, 24, 24, 9), sun, 0.14) +
      curve(rect(4, 4, 24, 24, 9), ink, 8) +
      curve(rect(4, 4, 24, 24, 9), sun, 4),
  },
  'fennix/burst': centred(
    170,
    170,
    shape(blast(80, 10), sun, 4.5) + patch(blast(58, 10), tones.glow) + at(0, 2, litStamp(10), 0, 1.35),
  ),
  'fennix/fuse': centred(
    524,
    22,
    shape(rect(-259, -8, 518, 16, 8), cream, 4) +
      curve(
        many(31, (each) => `M${each * 16 - 244},5l8,-10`),
        coral,
        4,
      ),
  ),
  'fennix/crackers': centred(
    104,
    96,
    cracker(-24, -14) + cracker(24, 14) + cracker(0, 0) + shape(rect(-38, -4, 76, 11, 5), tones.wood, 3.5),
  ),
  'fennix/flame': centred(
    96,
    96,
    glow(0, 0, 48, 48, tones.glow, 0.8) + shape(blast(26, 7, 0.5), sun, 3.5) + patch(oval(0, 0, 8), white),
  ),
  'fennix/spark': centred(24, 24, patch(sparkle(0, 0, 12), white)),
  'fennix/scrap': centred(20, 14, patch(rect(-10, -7, 20, 14, 3), white)),
  'fennix/puff': centred(80, 70, patch(scallops(0, 0, 29, 24, 7), white)),
  'fennix/boom': centred(
    250,
    250,
    shape(blast(120, 11), coral, 5) + patch(blast(86, 11), sun) + patch(blast(48, 8), white),
  ),

  /** A dark board in a frame of timber, for light letters. */
  'fennix/board': {
    width: 100,
    height: 110,
    borders: [44, 44, 44, 54],
    svg:
      shape(rect(2.5, 12.5, 95, 95, 30), timberEdge, 5) +
      shape(rect(2.5, 2.5, 95, 95, 30), timber, 5) +
      shape(rect(16, 16, 68, 68, 18), dusk, 4),
  },
  'fennix/plate': slab({ width: 60, height: 56, radius: 24, face: deep, line: 4 }),
  'fennix/sign': {
    ...slab({
      width: 100,
      height: 110,
      radius: 24,
      face: lacquer,
      edge: lacquerEdge,
      thick: 10,
      detail: curve(rect(13, 13, 74, 74, 14), sun, 4),
    }),
    borders: [32, 32, 32, 42],
  },
  'fennix/awning': around(730, 140, 365, 14, awning(720, 70, 9)),
  'fennix/lantern': around(170, 170, 85, 22, redLantern),
  'fennix/glow': centred(200, 200, glow(0, 0, 100, 100, tones.glow, 0.9)),
  'fennix/rays': centred(260, 260, glow(0, 0, 100, 100, sun, 0.8) + rays(0, 128)),
  'fennix/spotlight': around(
    260,
    420,
    130,
    0,
    `<linearGradient id="spot" x2="0" y2="1"><stop stop-color="${tones.glow}" stop-opacity=".6"/><stop offset="1" stop-color="${tones.glow}" stop-opacity=".1"/></linearGradient>` +
      patch('M-36,0H36L130,420H-130z', 'url(#spot)'),
  ),
  'fennix/feast': around(
    440,
    230,
    220,
    212,
    patch(oval(0, 0, 214, 16), deep, 0.6) +
      at(-128, -6, steamers(2, 'lid')) +
      at(128, -6, steamers(3, 'lid', 70), 0, 0.96) +
      at(0, 8, steamers(1, 'buns', 80), 0, 1.3),
  ),
  /** The long table. Its far edge is at the top. */
  'fennix/table': around(
    700,
    190,
    350,
    4,
    shape(rect(-312, 110, 30, 70, 6) + rect(282, 110, 30, 70, 6), tones.woodEdge, 4.5) +
      shape('M-328,0H328L346,44H-346z', cream, 5) +
      shape(`M-346,44H346V124${many(8, () => 'a43.25,26 0 0 1 -86.5,0')}z`, lacquer, 5) +
      patch(rect(-343, 47, 686, 14), lacquerEdge) +
      curve(`M338,112${many(8, () => 'a42.25,24 0 0 1 -84.5,0')}`, sun, 3.5) +
      [-272, -152, 0, 152, 272].map(setting).join(''),
  ),
  /** The boards of the floor beneath it, to the foot of a dialog. */
  'fennix/floor': {
    width: 698,
    height: 320,
    svg:
      shape('M2,2H696V300Q696,318 678,318H20Q2,318 2,300z', timberEdge, 4) +
      curve(
        'M4,64H694M4,138H694M4,224H694M150,4V64M470,4V64M320,64V138M610,64V138M90,138V224M430,138V224M260,224V316M570,224V316',
        mix(timberEdge, ink, 0.55),
        3,
      ) +
      glow(349, 44, 340, 40, deep, 0.7),
  },
  'fennix/throne': around(
    180,
    130,
    90,
    126,
    shape(oval(0, -106, 84, 15), slat, 4.5) + tier(84, 48) + at(0, -48, tier(84, 48)),
  ),
  /** What is left of a meal. */
  'fennix/empties': around(
    150,
    150,
    75,
    146,
    at(3, -96, shape(oval(0, -10, 60, 14), slat, 4.5), 3) +
      many(3, (each) => at((each % 2) * -7 + 3, -each * 32, tier(60, 32), each * 1.5)),
  ),
  'fennix/stool': around(
    100,
    74,
    50,
    70,
    shape('M-26,-50L-34,0H-22L-14,-50zM26,-50L34,0H22L14,-50z', timberEdge, 4) +
      shape(rect(-42, -66, 84, 20, 9), tones.woodEdge, 4),
  ),
  'fennix/crown': centred(
    64,
    48,
    shape('M-22,18L-27,-12L-12,0L0,-19L12,0L27,-12L22,18z', sun, 4) +
      patch(rect(-20, 9, 40, 7), sunEdge) +
      shape(oval(0, 4, 4), coral, 2.5),
  ),
  'fennix/arrow': centred(64, 56, shape('M-11,-23H11V-2H26L0,23L-26,-2H-11z', sun, 4.5)),
  'fennix/hourglass': centred(
    40,
    48,
    shape('M-12,-17H12Q12,-5 3,0Q12,5 12,17H-12Q-12,5 -3,0Q-12,-5 -12,-17z', white, 3) +
      patch('M-9,16Q0,1 9,16zM-7,-8H7L0,-1z', sunEdge) +
      shape(rect(-16, -22, 32, 7, 3) + rect(-16, 15, 32, 7, 3), coral, 3),
  ),
};
