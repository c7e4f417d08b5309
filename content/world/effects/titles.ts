/*
 * Builds the moving scenery for a set of titles. Each scene is a list of pieces, and a piece holds
 * an SVG string with its place, size and movement where it needs them. The showings list ties the
 * scenes to animation names and, for some, a length in seconds, and stageSkeleton turns that list
 * into the one export when the module loads. Within a string, later shapes paint over earlier
 * ones; negative y is up.
 */
import { at, curve, light, oval, patch, scallops, shape } from '../../mascot/pen';
import { swing } from '../../mascot/steps';
import { block, dots, each, emblem } from '../../mascot/wear/tailor';
import { glow, rays, star } from '../../planet/pen';
import { breathes, circles, floats, rises, spins, sways, twinkles } from './moves';
import { body, cloud, flat, heart, paints, shadow, twinkle, wheel } from './pen';
import { type Piece, type Showing, stageSkeleton } from './stagecraft';

// All of this is drawn around the feet of a mibo who is 145 tall.
const { ink, white, cream, sun, coral, mint, lilac, sky, pink, red, water, wood, woodEdge, bark, leaf, night } = paints;

/**
 * Sweep flag 1 takes the arc from left to right over the top, so this is the upper half of a
 * circle.
 */
const bow = (radius: number) => `M${-radius},0A${radius},${radius} 0 0 1 ${radius},0`;
/**
 * The ink stroke covers radius 58.5 to 105.5 and the four tints 61.75 to 102.25, which leaves an
 * ink edge of 3.25 on both sides. Tints lie 10 apart but are 10.5 wide, so no gap shows between
 * them. Inside the map, at is the index, not the imported helper.
 */
const rainbow: Piece[] = [
  {
    svg:
      curve(bow(82), ink, 47) +
      [coral, sun, mint, lilac].map((tint, at) => curve(bow(97 - at * 10), tint, 10.5)).join(''),
    y: -76,
    move: breathes(0.03, 1),
  },
  { svg: cloud(), x: -82, y: -68, size: 0.72, move: floats(4) },
  { svg: cloud(), x: 82, y: -68, size: 0.72, move: floats(4, 0.5) },
];

/**
 * The order counts: a mood's place gives its animation name, so thinking-face, the third, plays as
 * 3Emoji3.
 */
const moods = [
  'smiling-face-with-sunglasses',
  'smiling-face-with-heart-eyes',
  'thinking-face',
  'face-with-tears-of-joy',
  'sleeping-face',
  'partying-face',
  'face-with-steam-from-nose',
  'star-struck',
];
const thought = flat(oval(-36, 40, 6), white) + flat(scallops(0, 0, 36, 33, 9), white);
const mood = (name: string): Piece[] => [
  { svg: thought, x: 74, y: -142, move: breathes(0.03, 1) },
  { svg: emblem(name, 0, 0, 54), x: 74, y: -142, move: sways(10) },
];

const tyre = flat(oval(0, 0, 17), night) + shape(oval(0, 0, 8), cream, 3) + wheel(3, patch(oval(0, -12.5, 2), cream));
const coachwork =
  body(block(-88, -58, -56, -26, 6), wood, curve('M-78,-58v32M-66,-58v32', woodEdge, 4)) +
  flat('M52,-30L46,-66Q62,-62 72,-30z', light(water)) +
  body(
    'M-76,16Q-90,16 -88,-6Q-86,-32 -62,-32Q-48,-32 -42,-20H36Q42,-34 60,-34Q92,-32 92,0Q92,16 78,16z',
    coral,
    curve('M-90,-4H92', cream, 7),
  ) +
  shape(oval(84, -16, 7, 8), sun, 3);
/**
 * Only the coachwork bobs, and less when the car stands; the tyres keep to y 14 and turn only when
 * driving.
 */
const car = (isDriving: boolean): Piece[] => [
  { svg: coachwork, move: (moment) => ({ y: (isDriving ? 2 : 0.9) * swing(moment, 2) }) },
  ...[-50, 52].map((x) => ({ svg: tyre, x, y: 14, move: isDriving ? spins() : undefined })),
  ...(isDriving ? [{ svg: cloud(), x: -108, y: 10, size: 0.3, move: rises(90) }] : []),
];

/**
 * The trunk reaches from y -8 up to -98 while the crown starts at -90, so 8 units of overlap keep
 * the two joined as the crown sways.
 */
const schoolTree: Piece[] = [
  { svg: shadow(30) + body('M-13,0Q-6,-40 -9,-90H9Q6,-40 13,0z', bark), x: -62, y: -8 },
  {
    svg:
      body(scallops(0, -48, 60, 48, 10), leaf) +
      each('-34,-58 4,-76 36,-48 -6,-40 -36,-26', shape(oval(0, 0, 9), pink, 3) + curve('M0,-9l4,-4', ink, 3)),
    x: -62,
    y: -90,
    move: sways(3),
  },
  { svg: curve('M0,0V10', ink, 3) + emblem('bell', 0, 24, 34), x: -98, y: -100, move: sways(14, 2) },
  { svg: emblem('books', 0, -20, 44), x: 66 },
];

const magpie: Piece[] = [
  {
    svg:
      flat('M12,0L46,-12L44,2L12,12z', night) +
      flat('M-24,-12L-36,-7L-23,-2z', sun) +
      body(
        'M-26,-8Q-24,-24 -10,-22Q0,-20 2,-10Q22,-8 20,8Q10,22 -10,16Q-26,10 -26,-8z',
        night,
        patch(oval(-6, 12, 15, 10), white),
      ) +
      dots('-15,-11', white, 4.5) +
      dots('-16,-11', ink, 2.5),
    move: floats(5),
  },
  {
    svg: flat('M-4,0Q-2,-28 22,-30Q22,-8 8,2z', sky),
    // Spreading the body's own float into the wing's move keeps the wing on the body. The tall
    // value adds the flap: 0.5 at a swing of 0 and 1.1 at a swing of 1.
    move: (at) => ({ ...floats(5)(at), tall: 0.5 + 0.6 * swing(at, 3) }),
  },
];

const loveLight: Piece[] = [
  {
    svg: glow(0, 0, 100, 100, white, 0.9) + rays(0, 110) + wheel(8, at(0, -76, heart(coral, 0.6))),
    y: -60,
    move: spins(),
  },
  ...[-1, 1].map((side) => ({ svg: twinkle(14), x: side * 84, y: -140, move: twinkles(side / 4) })),
];

const bath: Piece[] = [
  {
    svg:
      body(
        'M-74,-54H74L64,4Q0,20 -64,4z',
        wood,
        curve('M-44,-50l3,62M-15,-50v66M15,-50v66M44,-50l-3,62', woodEdge, 3) + curve('M-74,-20Q0,-2 74,-20', night, 8),
      ) +
      flat('M-78,-58Q-60,-66 -46,-56Q0,-44 46,-56Q60,-66 78,-58Q84,-44 62,-40Q0,-28 -62,-40Q-84,-44 -78,-58z', water),
  },
  { svg: flat(scallops(0, -8, 19, 11, 7), white), x: -60, y: -52, move: breathes(0.12) },
  { svg: emblem('duck', 0, -14, 40), x: 66, y: -54, move: sways(10, 2) },
];

/**
 * Dividing the index by 3 spaces the balls evenly round one shared path, so another ball needs
 * another divisor.
 */
const balls = [coral, sun, mint].map(
  (tint, index): Piece => ({
    svg: body(oval(0, 0, 13), tint, patch(star(0, 0, 8), white)),
    y: -150,
    move: circles(62, 36, index / 3),
  }),
);

const showings: Showing[] = [
  { pieces: rainbow, opening: '1Jewelry1_1', idle: '1Jewelry1_2', closing: '1Jewelry1_3' },
  { pieces: car(true), idle: '2Car1', seconds: 0.6 },
  { pieces: car(false), idle: '2Car2', seconds: 1.2 },
  ...moods.map((name, index) => ({ pieces: mood(name), idle: `3Emoji${index + 1}`, seconds: 2 })),
  { pieces: [{ svg: heart(red, 1.5), move: breathes(0.14) }], idle: '5Birds0', seconds: 1.6 },
  { pieces: magpie, idle: '5Birds2', seconds: 1.5 },
  { pieces: schoolTree, idle: 'Tree1' },
  { pieces: loveLight, idle: '3Love_Light', seconds: 12 },
  { pieces: bath, idle: 'Bath' },
  { pieces: balls, idle: 'Juggle', seconds: 1.6 },
];

/** What moves around the mibos who wear the early activities' titles. */
export const titles = stageSkeleton('mibo-move/spine/Titles', showings, { sharpness: 1.5 });
