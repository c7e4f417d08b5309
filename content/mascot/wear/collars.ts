/*
 * Draws things worn around the neck, each returned as a Wear through `roundNeck`. Bands and
 * ribbons are painted first, and knots, discs or beads after them to hide the joins. Rows of beads
 * and flowers get their height from a parabola in x, so they hang in a curve.
 */
import { coal, gold, red, silver, white } from '../dyes';
import { at, curve, INK, inside, LINE, light, oval, patch, scallops, shape } from '../pen';
import { bead, dots, each, emblem, roundNeck, seam, solid, starPath, tube, twin } from './tailor';

export const scarf = (colour: string, stripe = light(colour, 0.55)) => {
  const wrap = 'M-62,-70C-40,-46 40,-46 62,-70C72,-62 72,-48 64,-42C40,-22 -40,-22 -64,-42C-72,-48 -72,-62 -62,-70z';
  const end = 'M22,-44L46,-50L58,-10L34,-4z';
  // Fills the path, clips the stripes to it and outlines it last, so the outline covers the
  // stripes' cut ends.
  const striped = (path: string, lines: string) =>
    patch(path, colour) + inside(path, curve(lines, stripe, 7)) + curve(path, INK, LINE - 0.5);
  // The hanging end comes first, so that the wrap covers its top and it seems to come out from
  // below.
  return roundNeck(
    striped(end, 'M26,-22L56,-30') + striped(wrap, 'M-46,-70L-54,-24M-12,-60L-14,-10M24,-60L28,-10M50,-70L62,-24'),
  );
};

/**
 * The two loops meet at 0, -42, and the knot is painted last over that point.
 */
export const bowTie = (colour: string) =>
  roundNeck(
    solid('M0,-42C-14,-58 -36,-62 -38,-56C-42,-46 -42,-38 -38,-28C-34,-22 -14,-26 0,-42z', colour) +
      solid('M0,-42C14,-58 36,-62 38,-56C42,-46 42,-38 38,-28C34,-22 14,-26 0,-42z', colour) +
      shape(oval(0, -42, 8, 9), light(colour, 0.25), 5),
  );

export const tie = (colour: string) =>
  roundNeck(
    solid('M-8,-46L8,-46L13,-20L0,-8L-13,-20z', colour) +
      solid('M-13,-60H13L9,-42H-9z', colour) +
      curve('M-9,-27L9,-34', light(colour, 0.6), 5),
  );

export const bandana = (colour: string) =>
  roundNeck(
    solid('M-60,-66C-36,-46 36,-46 60,-66C58,-44 26,-28 0,-6C-26,-28 -58,-44 -60,-66z', colour) +
      [
        [-24, -42],
        [0, -36],
        [24, -42],
        [0, -20],
      ]
        .map(([x, y]) => patch(oval(x!, y!, 4), '#FFFFFF'))
        .join(''),
  );

/**
 * The ribbon is stroked twice, 14 in ink and then 6 in colour, which leaves 4 of ink on each side.
 * The disc hides the tip of the V.
 */
export const medal = (ribbon: string) =>
  roundNeck(
    curve('M-44,-62L0,-30L44,-62', INK, 14) +
      curve('M-44,-62L0,-30L44,-62', ribbon, 6) +
      solid(oval(0, -24, 17), '#FFD166') +
      at(0, -24, patch(starPath, '#FFF3C4'), 0, 0.6),
  );

/**
 * The middle pearl sits at -40 and the outermost, at x 52, 16 higher at -56.
 */
export const pearls = (colour = '#FFFFFF') =>
  roundNeck([-52, -36, -18, 0, 18, 36, 52].map((x) => shape(oval(x, -40 - (x / 13) ** 2, 8), colour, 4.5)).join(''));

/**
 * Takes at least one colour and repeats them along the seven flowers: two colours alternate, and
 * an eighth is not used. Each flower is turned 20 degrees further than the last, so they don't
 * look stamped.
 */
export const lei = (...colours: string[]) =>
  roundNeck(
    [-58, -42, -22, 0, 22, 42, 58]
      .map(
        (x, index) =>
          shape(scallops(x, -36 - (x / 11.5) ** 2, 13, 13, 6, index * 20), colours[index % colours.length]!, 5) +
          patch(oval(x, -36 - (x / 11.5) ** 2, 4.5), '#FFF3C4'),
      )
      .join(''),
  );

export const stethoscope = () =>
  roundNeck(tube('M-56,-68Q-52,-26 -26,-30T-14,-52M56,-68Q60,-44 42,-36', coal, 2), bead(38, -32, 10, silver));

/**
 * Folds are listed from the outside in, so the middle one lies on top.
 */
export const ruff = (colour = white) =>
  roundNeck(each('-66,-62 66,-62 -48,-48 48,-48 -25,-40 25,-40 0,-38', solid(oval(0, 0, 15, 17), colour, '', 5)));

export const towel = (colour: string) =>
  roundNeck(
    twin(solid('M44,-72L72,-80Q74,-44 62,-18L32,-22Q44,-46 44,-72z', colour, seam('M30,-34L70,-28', white, 6), 5)),
  );

export const neckPillow = (colour: string) => roundNeck(twin(tube('M72,-80Q62,-44 22,-40', colour, 22)));

/** Something that hangs on a string. */
export const pendant = (name: string, string = red) =>
  roundNeck(tube('M-50,-68Q-30,-44 0,-40Q30,-44 50,-68', string, 2), emblem(name, 0, -36, 54));

/**
 * The rosette comes after the band and covers its lower end.
 */
export const sash = (colour: string) =>
  roundNeck(
    tube('M-70,-74Q-20,-36 56,-30', colour, 13),
    solid(scallops(44, -36, 17, 17, 8), colour, dots('44,-36', gold, 7), 5),
  );
