/*
 * Builds a planet that shakes in its sleep, wakes with a jump in size, sends out a wave and stars,
 * and then grows a tree, a sprout and a house. Lists of stars and growths yield both the joints
 * and the parts, and the slots are taken from the parts. A single film moves it all by a moment
 * from 0 to 1, with GROWS as the shared turning point. The exported skeleton adds timed events to
 * that film.
 */
import type { Joint, Part, Skeleton, Slot } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, oval, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { blossomTree, teaHouse } from '../planet/garden';
import { homeWorld, sprout } from '../planet/home';
import { star, tones } from '../planet/pen';
import { film, type Stand } from './film';

/**
 * Event times are in seconds, while the film's moments are shares of this length: Level at 1.2
 * seconds falls on moment 0.6, and GROWS on 0.8 seconds.
 */
const SECONDS = 2;
/** The moment at which it wakes and grows. */
const GROWS = 0.4;
const STARS = 8;
const stars = Array.from({ length: STARS }, (_, index) => `star${index}`);

/** What shoots up on it, by the degrees that it stands aside. */
const growth = {
  tree: [-44, at(0, 0, blossomTree(), 0, 0.62)],
  sprout: [0, sprout()],
  house: [46, at(0, 0, teaHouse(), 0, 0.62)],
} as const;
/**
 * Degrees count from the top of a circle of radius 112: 0 gives 0, -112 and 46 gives 81, -78.
 * Joints and drawings both use it, so a growth scales from its foot.
 */
const footOf = (degrees: number) => ({
  x: Math.round(112 * Math.sin((degrees * Math.PI) / 180)),
  y: Math.round(-112 * Math.cos((degrees * Math.PI) / 180)),
});

const joints: Joint[] = [
  { name: 'wave', x: 0, y: 0 },
  { name: 'world', x: 0, y: 0 },
  ...Object.entries(growth).map(([name, [degrees]]) => ({ name, parent: 'world', ...footOf(degrees) })),
  ...stars.map((name) => ({ name, x: 0, y: 0 })),
];

/**
 * The world comes last, so that it covers the feet of what grows on it.
 */
const parts: Part[] = [
  { slot: 'wave', name: 'wave', svg: curve(oval(0, 0, 150), tones.glow, 10) },
  ...stars.map((name, index) => ({
    slot: name,
    name,
    svg: shape(star(0, 0, index % 2 ? 16 : 24), [colours.sun, tones.pink, colours.white][index % 3]!, 4),
  })),
  ...Object.entries(growth).map(([name, [degrees, svg]]) => {
    const { x, y } = footOf(degrees);
    return { slot: name, name, svg: at(x, y, svg, degrees) };
  }),
  { slot: 'world', name: 'world', svg: homeWorld('asleep') },
  { slot: 'world', name: 'beaming', svg: homeWorld('beaming') },
];

/**
 * The two parts of the world share a slot, so their equal keys fall together into one entry, which
 * shows the sleeping world at first.
 */
const slots: Record<string, Slot> = Object.fromEntries(parts.map(({ slot }) => [slot, { joint: slot, shows: slot }]));

const grown = film(SECONDS, {
  // Width and height part ways around the waking: 0.86 by 0.56 at 0.38, then 1.05 by 1.34 at 0.48.
  // Both end at 1.15, so the planet stays larger than it was. The face changes at 0.4, just after
  // the deepest squash.
  world: (moment) => ({
    shows: moment < GROWS ? 'world' : 'beaming',
    wide: through([0, 0], [0.12, 0.8], [0.2, 0.72], [0.38, 0.86], [0.48, 1.05], [0.58, 1.24], [0.7, 1.15])(moment),
    tall: through([0, 0], [0.12, 0.8], [0.2, 0.72], [0.38, 0.56], [0.48, 1.34], [0.58, 1.08], [0.7, 1.15])(moment),
    angle: flight(moment, 0.18, GROWS) * swing(moment, 16) * 6,
    y: flight(moment, GROWS, 0.6) * 50,
  }),
  wave: (moment) => ({ scale: through([GROWS, 0.5], [0.75, 2.3])(moment), alpha: flight(moment, GROWS, 0.75) }),
  ...Object.fromEntries(
    Object.keys(growth).map((name, index) => {
      // The three start at 0.52, 0.6 and 0.68, and the last has settled at 0.88. A longer list
      // would run past the end of the film.
      const from = 0.52 + 0.08 * index;
      return [
        name,
        (moment: number): Stand => ({ scale: through([from, 0], [from + 0.12, 1.25], [from + 0.2, 1])(moment) }),
      ];
    }),
  ),
  ...Object.fromEntries(
    stars.map((name, index) => [
      name,
      (moment: number): Stand => {
        const way = through([GROWS, 0], [0.7, 1])(moment);
        // The half step keeps stars off the axes: star0 flies at 22.5 degrees, the next at 67.5.
        // Odd stars are the smaller ones and fly less far. With the 40 and the 0.72 below, star0
        // ends near 268, 120, outside the view's right edge of 220.
        const [turn, reach] = [((index + 0.5) / STARS) * 2 * Math.PI, index % 2 ? 250 : 290];
        return {
          x: way * reach * Math.cos(turn),
          y: way * (40 + 0.72 * reach * Math.sin(turn)),
          scale: way,
          angle: way * 150 * index,
        };
      },
    ]),
  ),
});

/** A guild has reached a new level: its planet wakes, grows, and a garden shoots up on it. */
export const planetUpgrade: Skeleton = {
  path: 'planet/upgrade',
  joints,
  slots,
  skins: [{ name: 'default', page: 'upgrade', parts }],
  animations: {
    '2Upgrade1': {
      ...grown,
      events: [
        { time: 0.3, name: 'Sound/Upgrade' },
        { time: SECONDS * 0.6, name: 'Level' },
      ],
    },
  },
  events: ['Sound/Upgrade', 'Level'],
  view: { left: -220, top: -220, right: 220, bottom: 170 },
  sharpness: 1.6,
};
