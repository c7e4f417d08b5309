/*
 * Makes three small animated figures: a ship among stars, a ship over a planet, and a toy machine
 * with a capsule beside it. Ready drawings are shrunk to fit, and `film` gets a length in seconds
 * with functions that turn a moment, from 0 to 1, into a part's stand. All three spread `small`,
 * so they share one reach and sharpness.
 */
import { colours } from '../drawing';
import { at, oval, shape } from '../mascot/pen';
import { flight, swing } from '../mascot/steps';
import { figure } from '../toys/figure';
import { film } from '../toys/film';
import { sparkle } from '../toys/home';
import { capsule, toyMachine } from './machine';
import { flame, wholeShip } from './ships';
import { DEEP, PINK, planet, ringed } from './space';

const { sun, white, coral } = colours;

/** The player's ship with its flame, around 0, 0. */
export const flyingShip = at(-170, -12, flame, 0, 0.66) + at(200, 0, wholeShip(2));

/** The ship's fine lines need a dark ground at this size. */
const night = shape(oval(0, 5, 43), DEEP, 3);

const small = { reach: 80, sharpness: 2.5 };
const twinkling = (offset: number) => (moment: number) => ({ scale: 0.8 + swing(moment, 2, offset) * 0.4 });

/**
 * The joints of the stars repeat the places where they are drawn, so that each star grows about
 * its own middle. Move a star, and its joint has to move too.
 */
const hall = figure('star-fleet/entrance/hall', {
  skins: {
    default: {
      night,
      star0: at(-16, -22, sparkle(9, sun)),
      star1: at(20, 28, sparkle(7, white)),
      ship: at(6, 6, flyingShip, -18, 0.2),
    },
  },
  joints: { night: [0, 0], star0: [-16, -22], star1: [20, 28] },
  animations: {
    default: film(2, {
      ship: (moment) => ({ y: swing(moment) * 3, angle: swing(moment, 1, 0.25) * 4 }),
      star0: twinkling(0),
      star1: twinkling(0.5),
    }),
  },
  ...small,
});

/** The ship takes off from the guild's own planet. */
const lobby = figure('star-fleet/entrance/lobby', {
  skins: {
    default: {
      night,
      planet: at(-8, 14, ringed(planet(25, PINK, 'bands'), 40, sun)),
      ship: at(8, -18, flyingShip, -22, 0.17),
    },
  },
  animations: {
    default: film(2.4, {
      planet: (moment) => ({ angle: swing(moment) * 4 }),
      ship: (moment) => ({ x: swing(moment) * 5, y: swing(moment) * 3 }),
    }),
  },
  ...small,
});

/**
 * In its own drawing the machine's foot is at 440. Here that is 440 × 0.1 - 4 = 40, so the joint
 * at 38 lets it rock on its foot.
 */
const gacha = figure('star-fleet/entrance/gacha', {
  skins: { default: { machine: at(-4, -4, toyMachine, 0, 0.1), capsule: at(28, 24, capsule(14, coral, 2.5), 20) } },
  joints: { machine: [-4, 38], capsule: [28, 24] },
  animations: {
    '1niudan': film(2.4, {
      machine: (moment) => ({ angle: swing(moment, 10) * 7 * flight(moment, 0, 0.4) }),
      // The first hop starts at 0.4, when the machine's shaking is over; the lower one starts at
      // 0.62, where the first lands.
      capsule: (moment) => ({ y: flight(moment, 0.4, 0.62) * 20 + flight(moment, 0.62, 0.74) * 6 }),
    }),
  },
  ...small,
});

export const entrances = [hall, lobby, gacha];
