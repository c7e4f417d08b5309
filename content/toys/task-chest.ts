/*
 * Builds a chest in two looks, a treasure chest and a little house, that share one skeleton. Both
 * looks have the same three parts, open, box and lid, and a drawing is named by its look and part.
 * The function dressed adds those names to the movements, so shakes and opens describe the motion
 * once and serve both looks. The chest joint carries the three parts, while the shadow stays on
 * the ground.
 */
import type { Skeleton } from '../build/skeleton';
import { colours, emojiAt } from '../drawing';
import { curve, light, oval, patch, shade, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { star, tones } from '../planet/pen';
import { film, type Stand } from './film';

const { ink, sun, sunEdge, lilac, lilacEdge, mint, mintEdge, coral, cream } = colours;

/**
 * Gives the path maker the middle of a strap, -29 or 29, so that those of box and lid line up.
 */
const straps = (path: (x: number) => string): string => [-29, 29].map((x) => shape(path(x), sun, 3.5)).join('');

/** The chest of coins has a star for its lock. */
const treasure = {
  box:
    shape('M-46,-44H46L43,-8Q42,0 34,0H-34Q-42,0 -43,-8z', lilacEdge, 4.5) +
    patch('M-43,-42H43L41,-13H-41z', lilac) +
    straps((x) => `M${x - 6},-44h12V0h-12z`) +
    shape('M-49,-50h98v10h-98z', sunEdge, 4),
  lid:
    shape('M-47,-50C-47,-76 -34,-85 0,-85S47,-76 47,-50z', lilac, 4.5) +
    curve('M-15,-76Q-2,-78 10,-77', light(lilac, 0.7), 4) +
    straps((x) => `M${x - 6},-50V${x < 0 ? -78 : -83}L${x + 6},${x < 0 ? -83 : -78}V-50z`) +
    shape('M-50,-57h100v10h-100z', sun, 4) +
    shape(star(0, -45, 17), cream, 4),
  open:
    shape('M-44,-50L-48,-84Q-48,-100 0,-100T48,-84L44,-50z', lilac, 4.5) +
    shape('M-35,-50L-38,-81Q-38,-91 0,-91T38,-81L35,-50z', shade(lilacEdge, 0.7), 3),
};

/** The chest of furniture is a little house. */
const house = {
  box:
    shape('M-42,-48H42V-5Q42,0 37,0H-37Q-42,0 -42,-5z', tones.wood, 4.5) +
    shape('M-22,-40h44v32h-44z', cream, 3) +
    emojiAt('couch-and-lamp', -16, -40, 32),
  lid:
    shape('M22,-62V-86H34V-54z', coral, 4) +
    shape('M-52,-46L0,-88L52,-46z', mint, 4.5) +
    shape(oval(0, -62, 7), cream, 3),
  open: shape('M-42,-48L-62,-82L-48,-90L-28,-48zM42,-48L62,-82L48,-90L28,-48z', mintEdge, 4.5),
};

/**
 * The keys become part of the drawings' names, such as house-lid, and the skin and dressed must
 * build them alike. A new look needs all three parts.
 */
const looks = { treasure, house };
type Look = keyof typeof looks;
const PARTS = ['open', 'box', 'lid'] as const;

/** Shows one look, each part as it stands. */
const dressed = (look: Look, stands: Record<string, (moment: number) => Stand>) => ({
  ...stands,
  ...Object.fromEntries(
    PARTS.map((part) => [part, (moment: number) => ({ shows: `${look}-${part}`, ...stands[part]?.(moment) })]),
  ),
});

/** It begins at rest, so its first picture is the chest that waits for stars. */
const shakes = (look: Look) =>
  film(
    1.2,
    dressed(look, {
      // Dressed gives this part a drawing in any case, so it has to be made invisible here, or it
      // would show behind the shut chest.
      open: () => ({ alpha: 0 }),
      // Comes on top of the chest's own hop, since the lid hangs from that joint. It starts later,
      // at 0.2 against 0.08, so the lid seems to lag behind.
      lid: (moment) => ({ y: 6 * flight(moment, 0.2, 0.55) }),
      // The flight damps the swing at both ends, so the chest starts and finishes upright.
      chest: (moment) => ({
        y: 10 * flight(moment, 0.08, 0.5),
        angle: 9 * flight(moment, 0.08, 0.6) * swing(moment, 6),
      }),
    }),
  );

/**
 * Box isn't mentioned and still appears, because dressed goes through all of PARTS and only adds a
 * movement where there is one.
 */
const opens = (look: Look) =>
  film(
    0.6,
    dressed(look, {
      // The same test as for open, turned round, so one of the two is visible at a time. The
      // change comes 0.24 seconds into the film.
      lid: (moment) => ({ alpha: moment < 0.4 ? 1 : 0 }),
      open: (moment) => ({ alpha: moment < 0.4 ? 0 : 1 }),
      // The chest is at its lowest, 0.8, at 0.35, so the lid goes just as it springs up again. It
      // ends at 1 and can stay open without a jump.
      chest: (moment) => ({ tall: through([0, 1], [0.35, 0.8], [0.55, 1.15], [1, 1])(moment) }),
    }),
  );

/** The chests along the bar of the daily tasks' stars. */
export const taskChest: Skeleton = {
  path: 'planet-task/chest',
  joints: [
    { name: 'chest', x: 0, y: 0 },
    { name: 'shadow', x: 0, y: 0 },
    ...PARTS.map((name) => ({ name, parent: 'chest', x: 0, y: -50 })),
  ],
  slots: {
    shadow: { joint: 'shadow', shows: 'shadow' },
    ...Object.fromEntries(PARTS.map((part) => [part, { joint: part, shows: null }])),
  },
  skins: [
    {
      name: 'default',
      page: 'chest',
      parts: [
        { slot: 'shadow', name: 'shadow', svg: patch(oval(0, 0, 52, 8), ink, 0.22) },
        ...Object.entries(looks).flatMap(([look, parts]) =>
          PARTS.map((slot) => ({ slot, name: `${look}-${slot}`, svg: parts[slot] })),
        ),
      ],
    },
  ],
  animations: {
    '1TaskBox1': shakes('treasure'),
    '1TaskBox2': opens('treasure'),
    '1TaskBox3': shakes('house'),
    '1TaskBox4': opens('house'),
  },
  view: { left: -70, top: -108, right: 70, bottom: 12 },
};
