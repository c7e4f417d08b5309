/*
 * Animates a gift in two films: `Gift1` drops it to the ground, and `Gift3` shakes it until the
 * lid flies off and light comes out. Box, lid, light and glints hang on the joint `parcel`, so its
 * fall, rattle and squashing carry them along, while the shadow stays on the ground.
 */
import type { Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, light, mirrored, oval, patch, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { glow, sparkle, star, tones } from '../planet/pen';
import { film, type Stand } from './film';

const { ink, white, cream, coral, lilac, sun } = colours;

const loop = shape('M0,-172C-20,-232 -84,-226 -70,-190Q-60,-170 0,-172z', coral, 5);

/**
 * The ground is at 0 and the parcel stands above it, so squashing it around its joint at 0, 0
 * keeps its base in place.
 */
const drawings = {
  shadow: patch(oval(0, 0, 118, 20), ink, 0.25),
  light: glow(0, -170, 150, 150, tones.glow, 0.95),
  box:
    shape('M-92,-140H92V-12Q92,0 80,0H-80Q-92,0 -92,-12z', lilac, 5) +
    patch('M-89,-137H89V-118H-89z', shade(lilac, 0.3)) +
    shape('M-16,-140h32V0h-32z', coral, 5) +
    at(54, -62, shape('M-22,-26h44v52h-44z', cream, 3) + patch(star(0, 1, 15), colours.sunEdge), 8) +
    curve('M-72,-70h38M-72,-52h38M-72,-34h24', light(lilac, 0.7), 5),
  lid:
    loop +
    mirrored(loop) +
    shape('M-104,-162Q-104,-172 -94,-172H94Q104,-172 104,-162V-130H-104z', light(lilac, 0.3), 5) +
    shape('M-18,-172h36v42h-36z', coral, 5) +
    shape(oval(0, -176, 15, 12), sun, 4),
  glints: patch(sparkle(-110, -250, 22) + sparkle(120, -210, 16) + sparkle(70, -330, 12), white),
};

const none = (): Stand => ({ alpha: 0 });
/**
 * What it loses in height it gains in width: 0.8 tall is 1.2 wide.
 */
const squashed = (tall: number): Stand => ({ tall, wide: 2 - tall });

const LANDS = 0.5;
const OPENS = 0.6;
/**
 * Progress of the opening, 0 until OPENS and 1 at the end; the moment 0.8 gives 0.5.
 */
const opened = (moment: number): number => Math.max(0, (moment - OPENS) / (1 - OPENS));

/** What a winner is sent: it drops in, rattles, and throws its lid off. */
export const parcel: Skeleton = {
  path: 'zandor/parcel',
  joints: [
    ...['shadow', 'parcel'].map((name) => ({ name, x: 0, y: 0 })),
    ...['light', 'box', 'lid', 'glints'].map((name) => ({ name, parent: 'parcel', x: 0, y: -150 })),
  ],
  slots: Object.fromEntries(Object.keys(drawings).map((name) => [name, { joint: name, shows: name }])),
  skins: [
    {
      name: 'default',
      page: 'parcel',
      parts: Object.entries(drawings).map(([name, svg]) => ({ slot: name, name, svg })),
    },
  ],
  animations: {
    Gift1: film(0.7, {
      light: none,
      glints: none,
      shadow: (moment) => ({ scale: Math.min(1, moment / LANDS) }),
      // The square makes the fall speed up: still 750 high at 0.25, and 0 at 0.5. `Math.max` then
      // holds it on the ground while it squashes and springs back.
      parcel: (moment) => ({
        y: 1000 * Math.max(0, 1 - (moment / LANDS) ** 2),
        ...squashed(through([LANDS, 1], [0.64, 0.8], [0.82, 1.08], [1, 1])(moment)),
      }),
    }),
    Gift3: film(1.4, {
      // The rattle widens with time and stops at OPENS. The parcel crouches just before that and
      // stretches as the lid leaves.
      parcel: (moment) => ({
        angle: moment < OPENS ? swing(moment, 10) * 14 * moment : 0,
        ...squashed(through([0, 1], [0.55, 0.82], [0.66, 1.14], [0.8, 1])(moment)),
      }),
      // It flies to the right and makes a little more than a full turn.
      lid: (moment) => ({
        x: opened(moment) * 206,
        y: flight(opened(moment), 0, 1) * 220 - opened(moment) * 128,
        angle: opened(moment) * -368,
        scale: 1 - opened(moment) * 0.2,
      }),
      light: (moment) => ({ scale: opened(moment) * 1.3 }),
      glints: (moment) => ({ scale: opened(moment), alpha: opened(moment) }),
    }),
  },
  view: { left: -160, top: -350, right: 160, bottom: 30 },
};
