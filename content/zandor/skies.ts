/*
 * Builds backdrops as strings of SVG. Each sky pairs its colours and cast with a `draw` function
 * that joins pieces from the small helpers here, and what comes later in the joined string is
 * painted over what comes before. The chance in this code comes from the dice handed in, so the
 * same throws give the same sky only while the order of the calls stays the same.
 */
import { colours } from '../drawing';
import { at, curve, light, oval, patch, shape } from '../mascot/pen';
import { globe, many, ringed, sparkle, tones } from '../planet/pen';
import { type Dice, HEIGHT, WIDTH } from './lands';

export interface Sky {
  /** From the top to the horizon. */
  colours: [string, string];
  /** The light in which the land lies, and how much of it. */
  cast: [colour: string, part: number];
  /** What stands in it. `x` is the side that is free for that. */
  draw(x: number, dice: Dice): string;
}

const CLOUD = 'M-70,0a26,26 0 0 1 6,-51a42,42 0 0 1 80,-12a34,34 0 0 1 50,22a21,21 0 0 1 2,41z';

const clouds = (colour: string, dice: Dice): string =>
  many(3, (index) =>
    at(90 + index * 250 + dice() * 60, 250 + dice() * 150, patch(CLOUD, colour, 0.9), 0, 0.7 + dice() * 0.5),
  );

/**
 * Each star has its own strip, a 26th of the width, and the dice moves it only within that, so the
 * stars spread over the whole width.
 */
const stars = (dice: Dice): string =>
  many(26, (index) => patch(sparkle(((index + dice()) * WIDTH) / 26, 40 + dice() * 480, 4 + dice() * 9), tones.glow));

const halo = (x: number, y: number, size: number, colour: string): string =>
  [1.9, 1.4].map((wider) => patch(oval(x, y, size * wider), colour, 0.25)).join('');

const sun = (x: number, y: number, size: number, colour: string): string =>
  halo(x, y, size, light(colour)) + shape(oval(x, y, size), colour, 4);

const MOON = 'M14,-52A54,54 0 1 0 52,18A44,44 0 0 1 14,-52z';
const bow = [colours.coral, colours.sun, colours.mint, colours.lilac];

/** What the hours make of any place. */
export const hours: Sky[] = [
  {
    colours: ['#7FC4F7', '#DDF3FF'],
    cast: [colours.white, 0],
    draw: (x, dice) => sun(x, 240, 52, colours.sun) + clouds(colours.white, dice),
  },
  {
    colours: ['#B48BE0', '#FFC48A'],
    cast: [colours.coral, 0.2],
    draw: (x, dice) => sun(x, 380, 104, '#FFE08A') + clouds('#FFC9CF', dice),
  },
  {
    colours: [tones.deep, '#8E7BD0'],
    cast: [colours.nightEdge, 0.34],
    draw: (x, dice) => stars(dice) + halo(x, 250, 54, colours.lilac) + at(x, 250, shape(MOON, tones.glow, 4)),
  },
  {
    colours: ['#9FE3DA', '#FFF6D6'],
    cast: [colours.sun, 0.08],
    draw: (x, dice) =>
      bow.map((colour, band) => curve(oval(x / 2 + WIDTH / 4, 620, 400 - band * 24), colour, 25)).join('') +
      clouds(colours.white, dice),
  },
  {
    colours: ['#FFB3C7', '#FFF1D6'],
    cast: [tones.pink, 0.14],
    draw: (x, dice) =>
      many(12, (ray) => at(x, 330, patch('M0,0L-110,-900H110z', colours.white, 0.22), ray * 30)) +
      sun(x, 330, 66, colours.cream) +
      clouds(colours.white, dice),
  },
];

export const space: Sky = {
  colours: ['#231F55', '#7A5FC0'],
  cast: [colours.white, 0],
  draw(x, dice) {
    // The dice must stay below 1: a throw of 1 would give index 4, past the last colour.
    const paint = () => bow[Math.floor(dice() * bow.length)]!;
    // This globe takes its throws before the stars do, though it is painted over them. Moving it
    // into the sum below would change the picture for the same dice.
    const far = at(WIDTH - x, 330 + dice() * 80, globe(22 + dice() * 16, paint()));
    return stars(dice) + far + at(x, 270, ringed(56 + dice() * 30, paint(), colours.cream));
  },
};

export const deep: Sky = {
  colours: ['#8FE6EA', '#4F86D6'],
  cast: [colours.sky, 0.1],
  draw: (x, dice) =>
    many(5, (ray) => at(x, -160, patch(`M0,0L-70,${HEIGHT}H70z`, colours.white, 0.14), (ray - 2) * 17)) +
    many(16, () => curve(oval(dice() * WIDTH, 60 + dice() * 600, 6 + dice() * 14), '#E6FBFF', 3)),
};
