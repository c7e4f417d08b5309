/*
 * Builds four small animated figures for a prize wheel: a gift box that bursts open, a blinking
 * ring, a plus and minus button, and a little wheel with a pointer. `toy` makes a skeleton of a
 * record of drawings and uses each key as joint, slot and part at once. The keys of an animation
 * therefore have to be those of the drawings, or `whole`, which moves everything together.
 */
import type { Skeleton } from '../build/skeleton';
import { box, colours, outlined } from '../drawing';
import { at, curve, light, mirrored, oval, patch, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { many, rays, sparkle, star } from '../planet/pen';
import { film, type Stand } from './film';

const { ink, white, cream, sun, sunEdge, coral, coralEdge, mint, mintEdge, lilac } = colours;

/** A figure of drawings that each turn around a point of their own, and move together on the joint `whole`. */
function toy(
  path: string,
  reach: number,
  drawings: Record<string, [svg: string, y?: number]>,
  animations: Skeleton['animations'],
): Skeleton {
  // A drawing's optional number is the y of its turning point, 0 if left out; x is 0 for all. The
  // page is named after the second piece of the path, `box` for `planet-wheel/box`, so a path
  // needs a slash.
  const all = Object.entries(drawings);
  return {
    path,
    joints: [{ name: 'whole', x: 0, y: 0 }, ...all.map(([name, [, y = 0]]) => ({ name, parent: 'whole', x: 0, y }))],
    slots: Object.fromEntries(all.map(([name]) => [name, { joint: name, shows: name }])),
    skins: [
      { name: 'default', page: path.split('/')[1]!, parts: all.map(([name, [svg]]) => ({ slot: name, name, svg })) },
    ],
    animations,
    view: { left: -reach, top: -reach, right: reach, bottom: reach },
    sharpness: 1.4,
  };
}

const none = (): Stand => ({ alpha: 0 });
const bow = shape('M0,-30C-12,-66 -46,-62 -40,-42C-36,-30 -16,-29 0,-30z', sun, 4.5);

/** The box in which the reward of a mission's stage comes. */
export const wheelBox = toy(
  'planet-wheel/box',
  150,
  {
    rays: [rays(0, 145)],
    stars: [many(7, (index) => at(0, 0, shape(star(0, -84, 13), [sun, white, mint][index % 3]!, 3), (index - 3) * 27))],
    parcel: [
      box(-48, -12, 96, 68, 9, outlined(mintEdge)) +
        box(-45, -9, 90, 50, 6, `fill="${mint}"`) +
        patch(star(-28, 22, 9) + star(28, 22, 9), white, 0.9) +
        box(-11, -12, 22, 68, 0, outlined(sun, 4)),
      56,
    ],
    lid: [
      bow + mirrored(bow) + box(-55, -32, 110, 28, 8, outlined(coral)) + box(-11, -32, 22, 28, 0, outlined(sun, 4)),
      -18,
    ],
  },
  {
    idle_01: film(0.5, { rays: none, stars: none, lid: (moment) => ({ y: 8 * flight(moment, 0, 1) }) }),
    idle_02: film(1.2, {
      rays: none,
      stars: none,
      lid: (moment) => ({ y: 7 * Math.abs(swing(moment, 3)) }),
      // The box rocks six times and has grown to 1.7 by 0.85. `idle_03` begins at that same size,
      // so the two join without a jump.
      whole: (moment) => ({ angle: 9 * swing(moment, 6), scale: through([0.4, 1], [0.85, 1.7])(moment) }),
    }),
    idle_03: film(0.8, {
      // Only the height changes: 1.7 is squashed to 1.36, stretched to about 1.96 and back to 1.7.
      // Rays, stars and lid hang on this joint and are scaled along with it.
      whole: (moment) => ({ wide: 1.7, tall: 1.7 * through([0, 1], [0.15, 0.8], [0.3, 1.15], [0.45, 1])(moment) }),
      // The lid waits for the squash to end at 0.15, then flies up to the right and has faded out
      // by 0.7.
      lid: (moment) => {
        const way = through([0.15, 0], [0.6, 1])(moment);
        return { x: 50 * way, y: 90 * way, angle: -40 * way, alpha: through([0.5, 1], [0.7, 0])(moment) };
      },
      rays: (moment) => ({ scale: through([0.15, 0], [0.4, 1.2])(moment), angle: -30 * moment }),
      stars: (moment) => ({ scale: through([0.15, 0], [0.6, 1.1])(moment), alpha: through([0.75, 1], [1, 0])(moment) }),
    }),
  },
);

/** The cell on which the wheel stops blinks, and throws sparks. */
export const wheelFrame = toy(
  'planet-wheel/frame',
  110,
  {
    flash: [patch(oval(0, 0, 56), white, 0.8)],
    ring: [curve(oval(0, 0, 62), ink, 22) + curve(oval(0, 0, 62), colours.alarm, 14)],
    sparks: [many(8, (index) => at(0, 0, patch(sparkle(0, -84, index % 2 ? 12 : 20), white), index * 45))],
  },
  {
    get: film(0.9, {
      // One and a half passes, taken as absolute values, give three blinks. The last factor dims
      // them: their peaks, at 1/6, 1/2 and 5/6, reach about 0.83, 0.5 and 0.17.
      flash: (moment) => ({ alpha: Math.abs(swing(moment, 1.5)) * (1 - moment) }),
      ring: (moment) => ({ scale: 1 + 0.16 * Math.abs(swing(moment, 1.5)) }),
      sparks: (moment) => ({ scale: 0.7 + 0.7 * moment, angle: 30 * moment, alpha: flight(moment, 0, 1) }),
    }),
  },
);

/**
 * Both signs lie on the same spot, so the one not pressed is hidden. The plus makes a quarter
 * turn, after which it looks as it did before; a minus would end upright, and so gets a turn of 0.
 */
const pressed = (shown: string, hidden: string, turn: number) =>
  film(0.3, {
    [hidden]: none,
    [shown]: (moment) => ({ scale: 1 + 0.35 * flight(moment, 0, 1), angle: turn * moment }),
  });
const sign = (path: string): string => curve(path, ink, 17) + curve(path, white, 9);

/** The two buttons of the multiplier. */
export const wheelStep = toy(
  'planet-wheel/step',
  50,
  {
    face: [shape(oval(0, 5, 36), mintEdge, 5) + shape(oval(0, -2, 36), mint, 5)],
    plus: [sign('M-15,-2H15M0,-17V13'), -2],
    minus: [sign('M-15,-2H15'), -2],
  },
  { add2: pressed('plus', 'minus', -90), minus2: pressed('minus', 'plus', 0) },
);

/**
 * An eighth of the disc: the corners at 13, -31.4 lie 34 from the tip and 22.5 degrees to either
 * side of the upright, so eight wedges close the circle. With four colours, opposite wedges match.
 */
const wedge = (index: number): string =>
  at(
    0,
    0,
    shape('M0,0L-13,-31.4A34,34 0 0 1 13,-31.4z', [coral, cream, lilac, light(mint, 0.1)][index % 4]!, 2),
    index * 45,
  );

/** The wheel on its entrance. */
export const wheelSign = toy(
  'planet-wheel/sign',
  60,
  {
    disc: [shape(oval(0, 0, 39), sunEdge, 4) + many(8, wedge) + shape(oval(0, 0, 8), sun, 3)],
    pointer: [shape('M-9,-45H9L0,-25z', coralEdge, 3.5), -42],
  },
  {
    idle: film(3, {
      // One clockwise turn that slows down: at 0.3 it has done 270 degrees, at 0.6 all 360. It
      // then rests, and as a full turn looks like none, the loop has no seam.
      disc: (moment) => ({ angle: -360 * (1 - (1 - Math.min(1, moment / 0.6)) ** 2) }),
      // The absolute value lets the pointer be knocked to one side only, and `flight` brings it to
      // rest at 0.6, together with the disc.
      pointer: (moment) => ({ angle: 14 * Math.abs(swing(moment, 7)) * flight(moment, 0, 0.6) }),
    }),
  },
);
