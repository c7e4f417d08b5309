/*
 * Draws the gift's wrapping in three families and gives each the same seven animations, 21 in all.
 * A family's number ties everything together: it names the drawings of bubble, train and cloud,
 * and it is part of each animation's name. The animations follow a gift from floating through
 * lighting up and bursting to resting on a cloud, and the end values of one are the start values
 * of the next.
 */
import { colours } from '../../drawing';
import { at, curve, oval, patch, scallops, shape } from '../../mascot/pen';
import { swing, through } from '../../mascot/steps';
import { block, each, gleam, heartPath, starPath, twin } from '../../mascot/wear/tailor';
import { glow, sparkle } from '../../planet/pen';
import { film } from '../../toys/film';
import { inTurn, sweet, sweets, wreath } from './pen';
import { toy } from './toy';

const { ink, white, cream, sun, coral, lilac, mint } = colours;
const { ice, lemon, pink, blue, berry } = sweets;

/** The radius of the bubble. The gift is in its middle, at 0, 0. */
const RADIUS = 84;

/**
 * The white ring, 8 wide at a radius of 78, reaches 82, just where the ink outline begins. The
 * arcs of the highlights are written for a radius of 84 and do not follow `RADIUS`.
 */
const soap = (tint: string, rim: string): string =>
  patch(oval(0, 0, RADIUS), tint, 0.62) +
  `<g opacity=".8">${curve(oval(0, 0, RADIUS - 6), white, 8)}${curve('M72,14A74,74 0 0 1 16,72', rim, 9)}</g>` +
  curve('M4,73A74,74 0 0 1 -26,69', pink, 8) +
  curve(oval(0, 0, RADIUS), ink, 4) +
  gleam('M-62,-22A66,66 0 0 1 -28,-60M-66,-4v1', 9);

/**
 * Two pictures and three colours come together again only after six tiles, which is how many the
 * wreath has.
 */
const tile = (index: number) =>
  shape(block(-14, -14, 14, 14, 7), cream, 3.5) +
  at(0, 0, patch(inTurn([heartPath, starPath], index), inTurn([berry, blue, sun], index)), 0, 0.55);

const wing = sweet('M78,-6Q100,-54 142,-48Q142,-28 126,-22Q134,-4 112,0Q112,18 80,16z', white);

/** An ordinary gift, a costume of the activity's set, and one of a topic. */
const families = [
  {
    bubble: soap(ice, blue),
    train: wreath(5, RADIUS + 16, (index) => shape(oval(0, 0, 6 + (index % 3) * 3), ice, 3), 20),
    cloud: white,
  },
  {
    bubble: twin(wing) + soap(lemon, sun),
    train: wreath(6, RADIUS + 10, (index) => at(0, 0, shape(starPath, sun, 4), 0, index % 2 ? 0.6 : 0.85)),
    cloud: lemon,
  },
  { bubble: soap('#EBDFFF', lilac), train: wreath(6, RADIUS + 10, tile), cloud: pink },
];

/**
 * The keys `family1` to `family3` come from the order of `families`, and `shows` in the animations
 * has to match them.
 */
const byFamily = (draw: (family: (typeof families)[number]) => string) =>
  Object.fromEntries(families.map((family, index) => [`family${index + 1}`, draw(family)]));

function animations(family: number): [string, object][] {
  const shows = `family${family}`;
  /** Afloat, and lit as far as the player stands beneath. */
  const afloat = (seconds: number, lit: (moment: number) => number, wobble: number, turn: number) =>
    film(seconds, {
      light: (moment) => ({ shows: 'light', alpha: lit(moment), scale: 1.5 + swing(moment, 2) * 0.08 }),
      bubble: (moment) => {
        // What is added to the width is taken from the height, so the bubble wobbles without
        // seeming to grow. Fully lit, a squash of 0.035 gives 1.135 by 1.065.
        const [size, squash] = [1 + lit(moment) * 0.1, swing(moment, 2) * wobble];
        return { shows, wide: size + squash, tall: size - squash };
      },
      train: (moment) => ({ shows, angle: swing(moment) * turn, scale: 1 + lit(moment) * 0.12 }),
    });
  // Starts at 1.1, the size of a fully lit bubble, so the burst follows on smoothly. The train
  // starts at 1.12 for the same reason.
  const swell = through([0, 1.1], [0.3, 1.36]);
  // The place in this list becomes the number in the name, so a new animation belongs at the end.
  // The second and fourth lead from unlit to lit and back, between the loops of the first and
  // third.
  const all = [
    afloat(3, () => 0, 0.025, 24),
    afloat(0.5, (moment) => moment, 0.09, 0),
    afloat(2, () => 1, 0.035, 30),
    afloat(0.5, (moment) => 1 - moment, 0.07, 0),
    // It bursts after a third of a second, with its sound.
    film(1, {
      bubble: (moment) => ({ shows, scale: swell(moment), alpha: Number(moment < 1 / 3) }),
      train: (moment) => ({
        shows,
        scale: through([0.3, 1.12], [0.8, 2])(moment),
        alpha: through([0.5, 1], [0.8, 0])(moment),
      }),
      // The drops appear between 0.3 and 0.34, while the bubble vanishes at a third, so there is
      // no empty moment between them.
      drops: (moment) => ({
        shows: 'drops',
        scale: through([0.3, 1], [0.8, 1.9])(moment),
        alpha: through([0.3, 0], [0.34, 1], [0.6, 1], [0.85, 0])(moment),
      }),
      // Overshoots to 1.15 and settles at 1, around which the next animation lets it breathe.
      cloud: (moment) => ({ shows, scale: through([0.35, 0], [0.7, 1.15], [1, 1])(moment) }),
    }),
    film(2.4, {
      light: () => ({ shows: 'light', scale: 1.3 }),
      cloud: (moment) => ({ shows, wide: 1 + swing(moment) * 0.04, tall: 1 - swing(moment) * 0.04 }),
    }),
    // In the dialog that asks for help.
    afloat(3, () => 0.6, 0.025, 12),
  ];
  return all.map((animation, index) => [`7Gift${family}_${index + 1}`, animation]);
}

/** What carries a gift: a soap bubble while it is free, a cloud once somebody holds it. */
export const gift = toy(
  'Gift',
  {
    light: { draws: glow(0, 0, 90, 90, '#FFF6B8', 0.95) },
    cloud: {
      draws: byFamily(
        ({ cloud }) =>
          sweet(scallops(0, 62, 70, 19, 9), cloud) + each('-78,14 80,-6', shape(sparkle(0, 0, 12), sun, 3)),
      ),
      y: 62,
    },
    bubble: { draws: byFamily(({ bubble }) => bubble) },
    train: { draws: byFamily(({ train }) => train) },
    drops: {
      draws: wreath(12, RADIUS, (index) =>
        shape('M0,12Q-12,-8 0,-12Q12,-8 0,12z', inTurn([ice, mint, coral], index), 3),
      ),
    },
  },
  Object.fromEntries([1, 2, 3].flatMap(animations)),
  { left: -160, top: -130, right: 160, bottom: 130 },
);
