/*
 * Draws tufts of wool, the head and body of a woolly figure, its shorn form and a pair of
 * scissors, as SVG strings around origins of their own, so that they can be placed, turned and
 * sized elsewhere. Small builders such as `both`, `feet` and `sprout` serve more than one of them.
 * `woolCut` is a skeleton made of the same tufts and blades, so a change to `tuft` or `blade`
 * shows in the still pictures and in the animation alike.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, INK, inside, light, mirrored, oval, patch, scallops, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { film } from './film';

/** The mibos of the treasure hunt, whose wool is candyfloss, and the scissors that cut it. */

const { white, coral, sun } = colours;
const SKIN = '#FFE1D2';

/** A ball of wool around 0, 0. Each `kind` has other curls. */
export function tuft(kind: number, colour: string = white, size = 1): string {
  // This outline is the fill, the clip and the line of the ball. For the shadow it is joined with
  // a copy moved 5 left and 11 up; `evenodd` fills only where one of the two lies alone, and
  // inside the ball that leaves a crescent at the lower right.
  const path = scallops(0, 0, 53, 46, 9, 14 * kind);
  const curl = 'M-12,5C-16,-10 6,-15 10,-3C13,7 -1,11 -3,2';
  return at(
    0,
    0,
    patch(path, colour) +
      inside(
        path,
        `<path d="${path}${scallops(-5, -11, 55, 46, 9, 14 * kind)}" fill="${shade(colour, 0.2)}" fill-rule="evenodd"/>`,
      ) +
      at(-14 + 12 * kind, -6, curve(curl, shade(colour, 0.3), 3.5), 70 * kind) +
      curve(`M${22 - 22 * kind},22q7,6 14,0`, shade(colour, 0.3), 3.5) +
      curve(path, INK, 4.5),
    0,
    size,
  );
}

/**
 * Takes a drawing of one side and adds the other, so coordinates passed in belong to the right
 * half.
 */
const both = (svg: string): string => svg + mirrored(svg);

const sprout =
  curve('M0,0V-16', INK, 9) +
  curve('M0,0V-16', '#7FCF7A', 3) +
  both(shape('M0,-15C3,-30 16,-37 32,-34C29,-20 16,-12 0,-15z', '#B5E86E', 4));

const cheeks = both(patch(oval(34, 12, 9, 6), '#FF9E9A', 0.8));
const glad =
  both(patch(oval(21, -2, 5.5, 7), INK) + patch(oval(19, -5, 2), white)) + cheeks + curve('M-7,11Q0,19 7,11', INK, 4);
/**
 * Eyes squeezed to points towards the nose. In the mouth each `t` mirrors the bend before it, so
 * that three arcs from -12 to 12 make a shivering wave.
 */
const chilly = both(curve('M28,-9L16,-2L28,5', INK, 4.5)) + cheeks + curve('M-12,16q4,-5 8,0t8,0t8,0', INK, 3.5);

/** Its chin is at 0, 0. */
export const head =
  at(0, -96, sprout) +
  shape(scallops(0, -52, 66, 44, 11), white, 4.5) +
  at(0, -40, shape(oval(0, 0, 52, 37), '#FFF1DC', 4.5) + glad);

const feet = (x: number, y: number): string => both(shape(oval(x, y, 27, 14), '#FFB45E', 4.5));

/** What is under the wool; its middle is at 0, 0. */
export const bare =
  patch(oval(0, 92, 140, 16), INK, 0.15) +
  feet(52, 86) +
  shape(oval(0, 0, 128, 86), SKIN, 4.5) +
  patch(oval(0, 16, 78, 52), light(SKIN)) +
  [
    [-90, -10],
    [-70, 40],
    [84, -20],
    [76, 36],
    [-40, -50],
    [44, -52],
  ]
    .map(([x, y]) => curve(`M${x},${y}l2,-7m6,8l3,-6`, shade(SKIN, 0.25), 2.5))
    .join('');

/** A mibo without any wool is half its size, and wears a scarf. */
export const shorn =
  patch(oval(0, 128, 96, 13), INK, 0.15) +
  [-104, 96, 128].map((x, kind) => at(x, 112, tuft(kind, white, 0.42 - kind * 0.06))).join('') +
  feet(30, 120) +
  at(0, -44, sprout) +
  both(shape('M58,62Q84,66 76,88Q60,92 52,78z', SKIN, 4.5)) +
  shape(oval(0, 36, 68, 80), SKIN, 4.5) +
  at(0, 10, chilly) +
  shape('M-66,44Q0,68 66,44L64,66Q0,90 -64,66z', coral, 4.5) +
  shape('M22,70L46,66L54,104L28,108z', coral, 4.5) +
  both(curve('M82,-6q8,8 0,16t0,16M98,2q6,6 0,12', '#8FC7FF', 4));

/**
 * The blade points left and turns around 0, 0, with its handle at the right. The wide line in ink
 * lies under the narrower coloured one and leaves a rim of 4 on each side.
 */
const blade = (paint: string): string =>
  shape('M4,-7L-74,-4Q-52,12 6,9z', '#E8ECF8', 4) +
  curve(`M4,0L26,-12${oval(42, -20, 17, 13)}`, INK, 15) +
  curve(`M6,-1L26,-12${oval(42, -20, 17, 13)}`, paint, 7);

/**
 * The lower blade is the upper one flipped, without the screw. The upper has to be drawn after it,
 * so that the screw covers the crossing.
 */
const blades = {
  lower: `<g transform="scale(1 -1)">${blade(coral)}</g>`,
  upper: blade(coral) + shape(oval(0, 0, 5), sun, 3),
};
/**
 * `open` is the turn of each blade, so 15 puts 30 degrees between them.
 */
export const scissors = (open: number): string => at(0, 0, blades.lower, open) + at(0, 0, blades.upper, -open);

const flocks = [0, 1, 2, 3, 4, 5].map((index) => `flock${index}`);
/**
 * The blades come after the flocks, and joints, slots and parts all keep this order. The names are
 * also the keys of the film below.
 */
const drawings = { ...Object.fromEntries(flocks.map((name, index) => [name, tuft(index % 3, white, 0.3)])), ...blades };

/**
 * Both blades share x and alpha and so stay together; `side` only reverses the turn. The angle
 * runs between 0 and 28 three times, so the blades close without passing through each other.
 */
const snipping = (side: number) => (moment: number) => ({
  x: 70 - 110 * moment,
  angle: side * (14 + 14 * swing(moment, 3)),
  alpha: through([0, 0], [0.08, 1], [0.88, 1], [1, 0])(moment),
});

export const woolCut: Skeleton = {
  path: 'mibo-shearing/spine/Wool',
  joints: [
    { name: 'root', x: 0, y: 0 },
    ...Object.keys(drawings).map((name) => ({ name, parent: 'root', x: 0, y: 0 })),
  ],
  slots: Object.fromEntries(Object.keys(drawings).map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'Wool',
      parts: Object.entries(drawings).map(([name, svg]) => ({ slot: name, name, svg })),
    },
  ],
  animations: {
    Scissors: film(0.8, {
      upper: snipping(1),
      lower: snipping(-1),
      ...Object.fromEntries(
        flocks.map((name, index) => [
          name,
          (moment: number) => {
            // Each flock's own time from 0 to 1, begun 0.09 after the one before. The sixth starts
            // at 0.45 and needs 0.55, so it ends exactly with the film; a seventh would be cut
            // short.
            const part = Math.min(1, Math.max(0, (moment - index * 0.09) / 0.55));
            const side = index % 2 ? 1 : -1;
            // The starting places run from 30 to -40, leftward like the scissors. A flock is
            // hidden until its time begins, stays full up to a `part` of 0.75 and then fades: at
            // 0.9 its alpha is 0.4.
            return {
              x: 30 - 14 * index + side * 80 * part,
              y: 90 * flight(part, 0, 1) - 50 * part,
              angle: side * 200 * part,
              alpha: part > 0 ? Math.min(1, 4 * (1 - part)) : 0,
            };
          },
        ]),
      ),
    }),
  },
  view: { left: -90, top: -50, right: 80, bottom: 50 },
  sharpness: 1.5,
};
