/*
 * Composes the music and the effects of the dragon boat race. The two looping tunes are written
 * out first, with their bass lines spun from a row of root notes. They then join the short effects
 * in one table under plain names, and the export puts the folder in front of each name.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * Writes one bar for each root: in the festival tune 'D A' becomes 'D2 . . . D3 . D2 .' and the
 * same on A. The bar lines are only for the eye and take no step. Keep the lines of a loop equally
 * long, or they drift apart when it repeats: 16 roots of 8 steps make 128 there, as in its other
 * lines, and 8 roots make 64 on the road.
 */
const bass = (roots: string, bar: (root: string) => string): string => roots.split(' ').map(bar).join(' | ');

/** The festival: a flute over hooves, and the drum that keeps the oars in time. */
const lagoon: SoundRecipe = {
  step: 0.18,
  room: 0.35,
  loop: true,
  lines: [
    {
      play: 'flute',
      volume: 0.3,
      notes: `
        D5 . D5 F#5 A5 . B5 A5  | F#5 . A5 F#5 E5 . . .  | D5 . E5 F#5 B5 . A5 F#5 | A5 . . . . . A5 B5
        D6 . B5 A5 B5 . A5 F#5  | A5 . F#5 E5 F#5 . D5 . | B4 . D5 E5 F#5 A5 E5 F#5 | D5 . . . . . . .
        ${'. '.repeat(32)}
        B5 . B5 A5 D6 . B5 .    | A5 B5 A5 F#5 E5 . . .  | F#5 . A5 . E5 F#5 E5 B4 | D5 . A5 . D6 . . .`,
    },
    {
      play: 'pluck',
      volume: 0.26,
      notes: `${'. . A4 . . . D5 . '.repeat(8)}
        B4 D5 E5 . B4 D5 F#5 . | E5 F#5 A5 . F#5 E5 D5 . | B4 D5 E5 . F#5 E5 D5 B4 | A4 . E5 . A4 B4 D5 E5
        ${'. . A4 . . . D5 . '.repeat(4)}`,
    },
    {
      play: 'bass',
      volume: 0.24,
      notes: bass('D A B A G D E D G D B A G A E D', (root) => `${root}2 . . . ${root}3 . ${root}2 .`),
    },
    { play: 'wood', volume: 0.1, notes: 'D5 . A5 A5 '.repeat(32) },
    { play: 'drum', volume: 0.22, notes: 'D2 . . . D2 . . . D2 . . . D2 D2 A2 . '.repeat(8) },
  ],
};

/** A drive in the country. */
const road: SoundRecipe = {
  step: 0.17,
  room: 0.2,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.36,
      notes: `
        C5 . E5 G5 . E5 G5 A5 | G5 . E5 . C5 . . .  | F5 . A5 C6 . A5 F5 A5 | G5 . . . D5 E5 F5 .
        E5 . G5 C6 . G5 E5 G5 | A5 . C6 . A5 . F5 . | G5 F5 E5 D5 . B4 D5 . | C5 . G5 . C6 . . .`,
    },
    { play: 'bass', volume: 0.26, notes: bass('C A F G C F G C', (root) => `${root}2 . ${root}3 . `.repeat(2)) },
    { play: 'shaker', volume: 0.06, notes: '. C6 '.repeat(32) },
  ],
};

/**
 * The keys are the names the sounds are asked for by, and need not fit the tune: bgmHalloween
 * plays the festival. Where a sound ends in a chord, the dots make the instruments meet, as in
 * match_finish, where flute, bell and drum all strike on the seventh step.
 */
const recipes: Sounds = {
  bgmHalloween: lagoon,
  bgmRed: road,
  engine: {
    step: 0.07,
    volume: 0.2,
    loop: true,
    lines: [{ play: 'drum', notes: 'C2 E2 C2 D2 '.repeat(4), volume: 0.5 }],
  },
  /** A motor picks up. */
  start: { step: 0.05, volume: 0.5, lines: [{ play: 'bass', notes: 'C2 D2 E2 G2 A2 C3 D3 E3', volume: 0.6 }] },
  /** A roll on the drum, and the gong. */
  match_start: {
    step: 0.06,
    room: 0.5,
    lines: [
      { play: 'drum', notes: 'D2 A2 D2 A2 D2 A2 D2+D3', volume: 0.7 },
      { play: 'bell', notes: '. . . . . . D3+A3+D4 . A5 D6', volume: 0.55 },
    ],
  },
  match_finish: {
    step: 0.11,
    room: 0.5,
    lines: [
      { play: 'flute', notes: 'A5 B5 D6 . B5 D6 F#6', volume: 0.45 },
      { play: 'bell', notes: 'D5 F#5 A5 . . . D5+A5+D6', volume: 0.45 },
      { play: 'drum', notes: 'D2 . D2 . . . D2', volume: 0.6 },
    ],
  },
  /** All oars go in at the beat. */
  dash_all: {
    step: 0.08,
    room: 0.3,
    volume: 0.55,
    lines: [
      { play: 'drum', notes: 'D2 . . . . . A2', volume: 0.7 },
      { play: 'breeze', notes: '. A5 . E5', volume: 0.25 },
      { play: 'drop', notes: '. . D5 A5 F#5 B5', volume: 0.4 },
    ],
  },
  dash_single: {
    step: 0.08,
    volume: 0.5,
    lines: [
      { play: 'breeze', notes: 'A5', volume: 0.18 },
      { play: 'drop', notes: '. D5 A5', volume: 0.5 },
    ],
  },
};

/**
 * Here engine becomes 'pop-dialog/dialog-dragon-boat-race/sound/engine', while its recipe stays as
 * it is.
 */
export const sounds: Sounds = Object.fromEntries(
  Object.entries(recipes).map(([name, recipe]) => [`pop-dialog/dialog-dragon-boat-race/sound/${name}`, recipe]),
);
