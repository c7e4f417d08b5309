import type { Skeleton } from '../build/skeleton';
import { colours, emojiAt } from '../drawing';
import { at, oval, patch, shape } from '../mascot/pen';
import { flight, swing, through } from '../mascot/steps';
import { glow, many, sparkle, star, tones } from '../planet/pen';
import { film } from '../toys/film';
import { litStar } from './pen';
import { trophies } from './trophies';

const sparks = (reach: number, size: number): string =>
  many(8, (index) =>
    at(0, 0, shape(sparkle(0, -reach, size * (index % 2 ? 0.7 : 1)), tones.glow, size / 7), 45 * index),
  );

/** Pieces that fly apart from a moment on, and fade. */
const bursts = (from: number) => (moment: number) => ({
  scale: through([from, 0.3], [from + 0.4, 1.15])(moment),
  alpha: moment < from ? 0 : through([from + 0.2, 1], [from + 0.45, 0])(moment),
});

/** How many seconds after the start of a move the dialog changes the name and the stars. */
const TURN = 16 / 60;

/** The player has won a star: the trophy hops for joy. */
const hops = (tier: number) => ({
  ...film(1.1, {
    cup: (moment) => ({
      shows: `trophy${tier}`,
      y: 26 * flight(moment, 0.14, 0.5),
      tall: through([0, 1], [0.12, 0.88], [0.26, 1.08], [0.5, 0.92], [0.64, 1.02], [0.76, 1])(moment),
      angle: 4 * flight(moment, 0.14, 0.9) * swing(moment, 3),
    }),
    sparks: bursts(0.24),
    flash: () => ({ alpha: 0 }),
  }),
  events: [{ time: TURN, name: 'Star' }],
});

/** The trophy shrinks into a flash, and the next one grows out of it. */
const rises = (tier: number) => ({
  ...film(1.4, {
    cup: (moment) => ({
      shows: `trophy${moment < 0.2 ? tier : tier + 1}`,
      scale: through([0, 1], [0.07, 1.08], [0.2, 0.15], [0.4, 1.16], [0.54, 0.95], [0.68, 1])(moment),
      y: 70 * flight(moment, 0.04, 0.5),
    }),
    sparks: bursts(0.22),
    flash: (moment) => ({ alpha: flight(moment, 0.08, 0.5), scale: 0.5 + moment * 1.6 }),
  }),
  events: [{ time: TURN, name: 'Rise' }],
});

/** The odd moves keep a trophy, the even ones lead to the next. */
export const risingTrophy: Skeleton = {
  path: 'race/rank-up',
  joints: [
    { name: 'cup', x: 0, y: 0 },
    { name: 'flash', x: 0, y: -140 },
    { name: 'sparks', x: 0, y: -140 },
  ],
  slots: {
    sparks: { joint: 'sparks', shows: 'sparks' },
    cup: { joint: 'cup', shows: null },
    flash: { joint: 'flash', shows: 'flash' },
  },
  skins: [
    {
      name: 'default',
      page: 'rank-up',
      parts: [
        ...trophies.map((svg, index) => ({ slot: 'cup', name: `trophy${index + 1}`, svg })),
        { slot: 'flash', name: 'flash', svg: glow(0, -140, 140, 140, colours.white, 1) },
        { slot: 'sparks', name: 'sparks', svg: at(0, -140, sparks(150, 17)) },
      ],
    },
  ],
  animations: Object.fromEntries(
    Array.from({ length: 11 }, (_, index) => [`Ani${index + 1}`, (index % 2 ? rises : hops)(1 + (index >> 1))]),
  ),
  events: ['Rise', 'Star'],
  view: { left: -175, top: -315, right: 175, bottom: 35 },
  sharpness: 1.5,
};

const still = (shows: string) => film(0.1, { star: () => ({ shows }), sparks: () => ({ alpha: 0 }) });

/** A star of a division: it comes, lights up, is lit, is unlit. */
export const rankStar: Skeleton = {
  path: 'race/star',
  joints: [
    { name: 'sparks', x: 0, y: 0 },
    { name: 'star', x: 0, y: 0 },
  ],
  slots: { sparks: { joint: 'sparks', shows: 'sparks' }, star: { joint: 'star', shows: null } },
  skins: [
    {
      name: 'default',
      page: 'star',
      parts: [
        { slot: 'star', name: 'lit', svg: litStar(34) },
        { slot: 'star', name: 'unlit', svg: shape(star(0, 0, 34), '#A79BC4', 5) + patch(star(0, 2, 18), '#8A7DAE') },
        { slot: 'sparks', name: 'sparks', svg: sparks(54, 9) },
      ],
    },
  ],
  animations: {
    Star0: film(0.35, {
      star: (moment) => ({ shows: 'unlit', scale: through([0, 0], [0.65, 1.2], [1, 1])(moment) }),
      sparks: () => ({ alpha: 0 }),
    }),
    Star: film(0.7, {
      star: (moment) => ({
        shows: 'lit',
        scale: through([0, 2.2], [0.3, 0.85], [0.5, 1.12], [0.7, 1])(moment),
        angle: through([0, 72], [0.3, 0])(moment),
      }),
      sparks: bursts(0.28),
    }),
    Star1: still('lit'),
    Star2: still('unlit'),
  },
  view: { left: -70, top: -70, right: 70, bottom: 70 },
  sharpness: 1.5,
};

/** The faces of runners: overtaken by the player, overtaken by others, after a great leap, and after overtaking. */
const moods = ['anxious-face-with-sweat', 'loudly-crying-face', 'star-struck', 'smiling-face-with-sunglasses'];

/** What a runner thinks, in a bubble whose tip is at 0, 0. */
export const runnerMoods: Skeleton = {
  path: 'race/emoji',
  joints: [
    { name: 'bubble', x: 0, y: 0 },
    { name: 'face', parent: 'bubble', x: 30, y: -42 },
  ],
  slots: { bubble: { joint: 'bubble', shows: 'bubble' }, face: { joint: 'face', shows: null } },
  skins: [
    {
      name: 'default',
      page: 'emoji',
      parts: [
        {
          slot: 'bubble',
          name: 'bubble',
          svg: shape('M4,-24L0,0L26,-10z', colours.white, 4) + shape(oval(30, -42, 35), colours.white, 4),
        },
        ...moods.map((name) => ({ slot: 'face', name, svg: emojiAt(name, 3, -69, 54) })),
      ],
    },
  ],
  animations: Object.fromEntries(
    moods.map((shows, index) => [
      `13Expression${index + 1}`,
      film(1.8, {
        bubble: (moment) => ({ scale: through([0, 0], [0.1, 1.15], [0.17, 1], [0.9, 1], [1, 0])(moment) }),
        // Sorrow trembles, and joy throbs.
        face: (moment) =>
          index < 2 ? { shows, angle: 9 * swing(moment, 5) } : { shows, scale: 1 + 0.09 * swing(moment, 3) },
      }),
    ]),
  ),
  view: { left: -12, top: -84, right: 72, bottom: 6 },
};
