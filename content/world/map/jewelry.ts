/*
 * Draws a few figures as SVG strings and packs them into one skeleton with eight animations.
 * Pieces and animations meet by name: a key in a film is a slot and `shows` picks the drawing in
 * it, so the same names run through `birds`, `FOOD_BONES` and the helpers. `toy` starts with
 * nothing shown, which lets the figures share the space around 0, 0. For the lotus, the hot pot
 * and the birds the first film brings the figure in and the next one holds it, so the first has to
 * end at the size and place where the second begins.
 */
import { colours } from '../../drawing';
import { at, curve, inside, light, mirrored, oval, patch, shape } from '../../mascot/pen';
import { swing, through } from '../../mascot/steps';
import { block, each, heartPath, starPath, twin } from '../../mascot/wear/tailor';
import { film, type Stand } from '../../toys/film';
import { inTurn, sweet, sweets, wreath } from './pen';
import { type Piece, toy } from './toy';

const { ink, white, cream, coral, sun, mint, lilac, night } = colours;
const { pink, berry, leaf, blue, lemon, orange } = sweets;

// All is drawn for a ring that is 200 wide.

const wheel =
  wreath(
    8,
    108,
    (index) =>
      shape(block(-15, -13, 15, 13, 10), inTurn([coral, blue, sun, mint], index), 3) +
      shape(block(-8, -7, 8, 1, 3), white, 2),
  ) +
  shape(oval(0, 0, 98), lilac, 3.5) +
  wreath(12, 0, (index) =>
    patch('M0,0L-22,-82A85,85 0 0 1 22,-82z', inTurn([cream, pink, cream, light(blue)], index)),
  ) +
  curve(oval(0, 0, 85), ink, 2.5) +
  wreath(24, 91.5, () => patch(oval(0, 0, 3.4), lemon)) +
  at(0, 0, shape(starPath, sun, 1.6), 0, 1.7);

/**
 * The petal grows from 0, 0 towards negative y, so a wreath of radius 0 fans it around the centre.
 * Its width stays 40 whatever the reach, as only the heights of the control points depend on it.
 * With a reach of 100 the vein runs from -62 to -85.
 */
const petal = (reach: number, colour: string) =>
  shape(`M0,0Q-40,${-reach * 0.6} 0,${-reach}Q40,${-reach * 0.6} 0,0z`, colour, 3) +
  curve(`M0,${-reach * 0.62}V${-reach * 0.85}`, light(colour, 0.7), 3);

const chilli = shape('M-9,-3Q4,-7 11,4Q0,5 -9,3z', colours.alarm, 1.5) + curve('M-9,0h-4', leaf, 2.5);
const spices =
  each('-70,-30 -44,-64 -2,-52 20,-32 -76,24 -34,-8', chilli) +
  each('70,30 46,66 4,54 -20,34 76,-22 40,8 58,-54', curve(oval(0, 0, 3.5), leaf, 2.5)) +
  wreath(9, 80, (index) => curve(oval(0, 0, 2 + (index % 3)), orange, 1.5), 10);
/**
 * The handles come first, so the rim covers their inner ends. The fill of the coral half may run
 * out to -99 because it is cut at radius 92. The two arcs that part the halves are written again
 * in the outline, and both copies have to change together.
 */
const pot =
  twin(shape(block(96, -24, 124, 24, 14), sun, 3.5), shape(block(100, -12, 113, 12, 6), cream, 2.5)) +
  sweet(oval(0, 0, 106), sun) +
  inside(
    oval(0, 0, 92),
    patch(oval(0, 0, 92), cream) + patch('M0,-92A46,46 0 0 1 0,0A46,46 0 0 0 0,92H-99V-92z', coral) + spices,
  ) +
  curve(`${oval(0, 0, 92)}M0,-92A46,46 0 0 1 0,0A46,46 0 0 0 0,92`, ink, 3);

const FOOD_BONES = Array.from({ length: 6 }, (_, index) => `Food${index + 1}`);
/**
 * The foods stand 60 degrees apart on a radius of 68 around `Pan0`. The second, at index 1, comes
 * to 34, 59. They have joints but no drawing.
 */
const foods = FOOD_BONES.map((name, index): [string, Piece] => [
  name,
  {
    parent: 'Pan0',
    x: Math.round(68 * Math.cos((index * Math.PI) / 3)),
    y: Math.round(68 * Math.sin((index * Math.PI) / 3)),
  },
]);

const magpie =
  shape('M-10,0L-38,-8L-34,6z', night, 3) +
  shape(oval(0, 0, 17, 13), night, 3) +
  patch(oval(3, 5, 11, 6), white) +
  shape('M20,-11l11,3l-10,4z', sun, 2) +
  shape(oval(14, -9, 9), night, 3) +
  patch(oval(16, -10, 2.2), white) +
  shape('M4,-4Q-4,-34 -22,-26Q-16,-6 4,-4z', blue, 3);

/** The birds of the bridge, from both ends to its top. */
const birds = Array.from({ length: 8 }, (_, index) => {
  // Even birds stand on the left and odd ones on the right, and each pair is 20 degrees further up
  // than the last, from 14 to 74. `bird0` lands at -165, -66 and `bird7` at 47, -203.
  const [side, turn] = [index % 2 ? 1 : -1, (14 + Math.floor(index / 2) * 20) * (Math.PI / 180)];
  return {
    name: `bird${index}`,
    side,
    x: Math.round(side * 170 * Math.cos(turn)),
    y: Math.round(-20 - 190 * Math.sin(turn)),
  };
});

/** The bridge as far as it has gathered. */
const bridge = (seconds: number, gathered: (moment: number) => number) =>
  film(seconds, {
    // The cube holds the heart back: when the birds are halfway, it has an eighth of its size.
    heart: (moment) => ({ shows: 'heart', scale: gathered(moment) ** 3 * (1 + swing(moment, 2) * 0.1) }),
    ...Object.fromEntries(
      birds.map(({ name, side }, index) => [
        name,
        (moment: number): Stand => ({
          shows: name,
          x: side * (1 - gathered(moment)) * (90 + index * 16),
          y: (1 - gathered(moment)) * 90 + swing(moment, 2, index / 5) * 5,
          alpha: gathered(moment) * 2,
        }),
      ]),
    ),
  });

/**
 * The last step is at `from` + 0.6, so `from` may be 0.4 at most if the piece is to settle by
 * moment 1. The innermost part of the lotus uses just that.
 */
const opening = (from: number) => through([from, 0], [from + 0.4, 1.12], [from + 0.6, 1]);
const open = () => 1;

/**
 * `size` is asked for a new curve with each part's delay of 0, 0.2 or 0.4, which opens the lotus
 * from the pad inwards. A steady size therefore has to be wrapped, as in `() => open`.
 */
const lotus = (seconds: number, size: (from: number) => (moment: number) => number) =>
  film(
    seconds,
    Object.fromEntries(
      ['pad', 'outer', 'inner'].map((name, index) => [
        name,
        (moment: number): Stand => ({
          shows: name,
          scale: size(index * 0.2)(moment),
          angle: swing(moment) * (index % 2 ? -4 : 3),
        }),
      ]),
    ),
  );

const hotPot = (seconds: number, size: (moment: number) => number, turns: number) =>
  film(seconds, {
    HotPot: (moment) => ({ shows: 'HotPot', scale: size(moment) }),
    // `Pan0` has no drawing, so it gets an angle and no `shows`. With `turns` at 0 it keeps still
    // while the pot pops up.
    Pan0: (moment) => ({ angle: swing(moment) * 22 * turns }),
    ...Object.fromEntries(
      FOOD_BONES.map((name, index) => [
        name,
        (moment: number): Stand => ({ scale: 1 + swing(moment, 3, index / 3) * 0.1 }),
      ]),
    ),
  });

/** The rings of titles that do more than turn: a big wheel, a lotus, a hot pot, and the magpies' bridge. */
export const jewelry = toy(
  'Jewelry',
  {
    wheel: { draws: wheel },
    pad: { draws: shape(oval(0, 0, 112), leaf, 3.5) + wreath(16, 100, () => curve('M0,-6v12', light(leaf), 3)) },
    outer: { draws: wreath(10, 0, () => petal(118, berry)) },
    inner: {
      draws:
        wreath(10, 0, () => petal(92, pink), 18) +
        shape(oval(0, 0, 50), lemon, 3) +
        wreath(9, 36, () => patch(oval(0, 0, 4), sun)),
    },
    HotPot: { draws: pot },
    Pan0: { parent: 'HotPot' },
    ...Object.fromEntries(foods),
    heart: { draws: at(0, -232, shape(heartPath, berry, 2.4), 0, 1.5), y: -232 },
    ...Object.fromEntries(
      birds.map(({ name, side, x, y }) => [
        name,
        { x, y, draws: at(x, y, side < 0 ? magpie : mirrored(magpie), side * (90 + y / 2.4) * 0.7) },
      ]),
    ),
  },
  {
    '4Wheel': film(10, { wheel: (moment) => ({ shows: 'wheel', angle: moment * -360 }) }),
    '6Lotus1': lotus(1, opening),
    '6Lotus2': lotus(4, () => open),
    '7Hotpot1': hotPot(0.7, opening(0), 0),
    '7Hotpot2': hotPot(5, open, 1),
    '5Birds1_1': bridge(0.9, through([0, 0], [1, 1])),
    '5Birds1_2': bridge(2, open),
    '5Birds1_3': bridge(0.5, through([0, 1], [1, 0])),
  },
  { left: -230, top: -270, right: 230, bottom: 140 },
  2,
);
