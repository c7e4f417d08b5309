/*
 * Describes two animated figures as `Skeleton` data, a kart and a start light. The tables `wheels`
 * and `bulbs` feed joints and parts alike, so a key there is the name of a joint, a slot and a
 * drawing at once. The kart's slots and the tracks of its film repeat the wheel names by hand and
 * must be changed along with the table. The films turn a moment into the pose of each joint.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, INK, light, oval, patch, shade, shape } from '../mascot/pen';
import { swing, through } from '../mascot/steps';
import { film } from '../toys/film';

const { coral, sun, mint, cream, white } = colours;

/** A toy kart that looks to the right, without its wheels. */
export function kartBody(paint: string, stripe: string): string {
  const tub =
    'M-48,-16Q-54,-44 -38,-44Q-28,-44 -26,-35H16Q22,-46 34,-41Q58,-32 62,-21Q63,-12 54,-12H-42Q-47,-12 -48,-16z';
  // Later strings cover earlier ones: what sticks out of the tub is painted first, so that the tub
  // hides its inner ends, and the stripe's star comes after the disc it lies on.
  return (
    shape('M-62,-33H-46V-21H-62Q-66,-27 -62,-33z', '#D9D4EA', 3.5) +
    curve('M-44,-42L-50,-56', INK, 5) +
    shape('M-64,-64L-36,-60V-53L-64,-54z', stripe, 3.5) +
    curve('M26,-42L19,-53M15,-50L24,-57', INK, 4.5) +
    shape(tub, paint, 4) +
    patch('M-46,-21H60Q60,-14 54,-14H-42z', shade(paint, 0.25)) +
    curve('M30,-35Q44,-31 51,-26', light(paint, 0.7), 3.5) +
    shape(oval(0, -24, 8), cream, 2.5) +
    patch('M0,-29l1.5,3.4l3.6,0.3l-2.7,2.4l0.8,3.6l-3.2,-1.9l-3.2,1.9l0.8,-3.6l-2.7,-2.4l3.6,-0.3z', stripe) +
    shape(oval(59, -24, 4, 5), '#FFF3C4', 2.5)
  );
}

/**
 * The middle lies one radius above the ground, so the tyre touches y = 0. The coral spoke is the
 * one part that is not a circle around that middle, so without it no turning would show.
 */
export const wheel = (x: number, radius: number): string =>
  at(
    x,
    -radius,
    shape(oval(0, 0, radius), '#5B4E6B', 3.5) +
      patch(oval(0, 0, radius * 0.55), cream) +
      curve(`M${-radius * 0.4},0H${radius * 0.4}`, coral, 3),
  );

/**
 * Each entry holds x and radius. Joint and drawing both take their middle from it, (-29, -14) for
 * the rear, so the wheel turns about its own axle.
 */
const wheels = { rear: [-29, 14], front: [36, 12] } as const;

/**
 * `shows` picks the painted body, so both races share one skeleton and the same movement.
 */
const rolling = (shows: string) =>
  film(0.5, {
    // The absolute value keeps the bounce on one side of the resting height.
    body: (moment) => ({ y: Math.abs(swing(moment, 2)) * 1.5, angle: swing(moment, 1) * 0.8, shows }),
    // From moment 0 to 1 this is one whole turn, which ends in the pose it began with, so a repeat
    // does not jump.
    rear: (moment) => ({ angle: -360 * moment }),
    front: (moment) => ({ angle: -360 * moment }),
  });

/** The player's is coral, all others are mint. */
export const kart: Skeleton = {
  path: 'race-car/spine/Kart3',
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'body', parent: 'root', x: 0, y: -20 },
    ...Object.entries(wheels).map(([name, [x, radius]]) => ({ name, parent: 'root', x, y: -radius })),
  ],
  slots: {
    shadow: { joint: 'root', shows: 'shadow' },
    body: { joint: 'body', shows: 'other' },
    rear: { joint: 'rear', shows: 'rear' },
    front: { joint: 'front', shows: 'front' },
  },
  skins: [
    {
      name: 'default',
      page: 'Kart3',
      parts: [
        { slot: 'shadow', name: 'shadow', svg: patch(oval(2, 0, 62, 7), INK, 0.3) },
        { slot: 'body', name: 'own', svg: kartBody(coral, sun) },
        { slot: 'body', name: 'other', svg: kartBody(mint, colours.lilacEdge) },
        ...Object.entries(wheels).map(([name, [x, radius]]) => ({ slot: name, name, svg: wheel(x, radius) })),
      ],
    },
  ],
  animations: { Racing1: rolling('own'), Racing2: rolling('other') },
  view: { left: -76, top: -76, right: 76, bottom: 14 },
  sharpness: 2,
};

/**
 * Each entry holds x and colour. The order of the keys is also the order in which the bulbs light
 * up.
 */
const bulbs = { first: [-110, colours.alarm], second: [0, sun], third: [110, '#7BE08F'] } as const;

/**
 * The radius of 40 is that of the dark socket in the box, so a lit bulb at full scale covers its
 * socket and only the halo reaches beyond.
 */
const bulb = (x: number, colour: string) =>
  patch(oval(x, 0, 62), colour, 0.35) + shape(oval(x, 0, 40), colour, 5) + patch(oval(x - 13, -14, 12, 9), white, 0.8);

/** Drops in, and shows red, yellow and green. */
export const startLight: Skeleton = {
  path: 'race-car/spine/Start',
  joints: [
    { name: 'root', x: 0, y: 0 },
    { name: 'box', parent: 'root', x: 0, y: 0 },
    ...Object.entries(bulbs).map(([name, [x]]) => ({ name, parent: 'box', x, y: 0 })),
  ],
  slots: Object.fromEntries(['box', ...Object.keys(bulbs)].map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'Start',
      parts: [
        {
          slot: 'box',
          name: 'box',
          svg:
            shape(
              'M-130,-66H130Q186,-66 186,0Q186,66 130,66H-130Q-186,66 -186,0Q-186,-66 -130,-66z',
              colours.nightEdge,
            ) +
            shape(
              'M-160,-56Q-150,-86 -100,-80Q-50,-94 0,-82Q60,-94 110,-80Q154,-84 162,-54Q130,-44 100,-56Q50,-44 0,-56Q-50,-44 -100,-56Q-130,-44 -160,-56z',
              white,
              5,
            ) +
            Object.values(bulbs)
              .map(([x]) => shape(oval(x, 0, 40), '#3E3566', 5))
              .join(''),
        },
        ...Object.entries(bulbs).map(([name, [x, colour]]) => ({ slot: name, name, svg: bulb(x, colour) })),
      ],
    },
  ],
  animations: {
    '8Start': film(0.9, {
      box: (moment) => ({ scale: through([0, 0.3], [0.08, 1.15], [0.14, 1])(moment) }),
      ...Object.fromEntries(
        Object.keys(bulbs).map((name, turn) => {
          // The bulbs start at 0.08, 0.38 and 0.68; the first waits until the box has reached its
          // largest scale. Before its start a bulb has a negative value here, which means alpha 0.
          // Afterwards it stays lit, so at the end three shine together.
          const since = (moment: number) => moment - 0.08 - turn * 0.3;
          // A bulb appears at 1.35 times its size and settles within 0.12, the last one at 0.8.
          // The caller holds negative times at 0.
          const swell = through([0, 1.35], [0.12, 1]);
          return [
            name,
            (moment: number) => ({ alpha: Number(since(moment) >= 0), scale: swell(Math.max(0, since(moment))) }),
          ];
        }),
      ),
    }),
  },
  view: { left: -200, top: -110, right: 200, bottom: 90 },
  sharpness: 1.25,
};
