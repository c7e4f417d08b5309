/*
 * Draws the effects around a mibo and animates them in three films: blossoms bursting out, sparks
 * before turning rays, and a raining cloud. The films share one set of parts, whose slots all show
 * something from the start, so `only` has to hide those that a film leaves out. `each` gives a row
 * of like parts one move that varies with their index.
 */
import type { Part, Skeleton } from '../build/skeleton';
import { colours } from '../drawing';
import { at, curve, oval, scallops, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { blossom, rays, sparkle, tones } from '../planet/pen';
import { film, type Stand } from './film';

/** How high above its feet the middle of a small mibo is. */
const HEART = 60;

const named = (name: string, count: number) => Array.from({ length: count }, (_, index) => `${name}${index}`);
const flowers = named('flower', 10);
const sparks = named('spark', 4);
const drops = named('drop', 3);

/**
 * Sparks, like drops, look the same, so they share a region while keeping slots and names of their
 * own.
 */
const part = (name: string, svg: string, region = name): Part => ({ slot: name, name, svg, region });
const parts: Part[] = [
  part('rays', rays(0, 120)),
  part('ring', curve(oval(0, 0, 90), tones.glow, 8)),
  ...flowers.map((name, index) =>
    part(name, at(0, 0, blossom([tones.pink, colours.white, colours.coral][index % 3]!), 0, 1.8)),
  ),
  ...sparks.map((name) => part(name, shape(sparkle(0, 0, 15), colours.sun, 3), 'spark')),
  ...drops.map((name) => part(name, shape('M0,-9Q9,4 0,6Q-9,4 0,-9z', colours.sky, 2.5), 'drop')),
  part('cloud', shape(scallops(0, 0, 32, 13, 7), '#B4AECB', 3.5)),
];

type Moves = Record<string, (moment: number) => Stand>;

const each = (names: string[], move: (moment: number, index: number) => Stand): Moves =>
  Object.fromEntries(names.map((name, index) => [name, (moment: number) => move(moment, index)]));

/** A film in which only the parts that move are seen. */
function only(seconds: number, moves: Moves): object {
  // The moves are spread last so that they replace the hidden stands; the other way round nothing
  // would be seen.
  const unseen = each(
    parts.map(({ name }) => name),
    () => ({ alpha: 0 }),
  );
  return film(seconds, { ...unseen, ...moves });
}

/** Blossoms burst out of the winner, and sink. */
const bloom = only(2, {
  ring: (moment) => ({ y: HEART, scale: through([0, 0.2], [0.3, 1.6])(moment), alpha: flight(moment, 0, 0.3) }),
  ...each(flowers, (moment, index) => {
    // Flowers with an even index fly out to 125 and the others to 85, nine tenths of it in the
    // first quarter. The cubed moment in `y` delays the sinking: 6.25 at half time, 50 at the end.
    const way = through([0, 0], [0.25, 0.9], [1, 1])(moment) * (index % 2 ? 85 : 125);
    const turn = (index / flowers.length) * 2 * Math.PI;
    return {
      x: way * Math.cos(turn),
      y: HEART + way * Math.sin(turn) - 50 * moment ** 3,
      angle: moment * (index % 2 ? 200 : -160),
      scale: through([0, 0], [0.2, 1.15], [0.35, 1])(moment),
      alpha: through([0.7, 1], [1, 0])(moment),
    };
  }),
});

/**
 * The lists of places hold four entries, one for each spark; a fifth spark would get undefined,
 * which `film` takes as 0.
 */
const shining = only(2, {
  rays: (moment) => ({ y: HEART, angle: moment * 30, alpha: 1 }),
  ...each(sparks, (moment, index) => ({
    x: [-66, 62, -48, 70][index]!,
    y: [104, 122, 22, 44][index]!,
    scale: Math.max(0, swing(moment, 2, index * 0.3)),
    alpha: 1,
  })),
});

const raining = only(1.5, {
  cloud: (moment) => ({ x: 44 + 4 * swing(moment), y: 138, alpha: 1 }),
  ...each(drops, (moment, index) => {
    // Each drop falls twice, from 126 to 82, and the offset of 0.37 keeps the three apart. Two
    // whole falls bring it back to where it started, so the film can repeat.
    const fall = (2 * moment + index * 0.37) % 1;
    return { x: 26 + 18 * index, y: 126 - 44 * fall, alpha: flight(fall, 0, 1) };
  }),
});

/** What surrounds a mibo at the end of a game: "7Win2" once at the table; "6Eff2" for winners, "6Eff1" for the others. */
export const mahjongEffects: Skeleton = {
  path: 'mahjong/effects',
  joints: parts.map(({ name }) => ({ name, x: 0, y: 0 })),
  slots: Object.fromEntries(parts.map(({ name }) => [name, { joint: name, shows: name }])),
  skins: [{ name: 'default', page: 'effects', parts }],
  animations: { '7Win2': bloom, '6Eff2': shining, '6Eff1': raining },
  view: { left: -130, top: -130, right: 130, bottom: 130 },
  sharpness: 1.5,
};
