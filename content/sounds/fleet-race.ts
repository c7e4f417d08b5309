/*
 * Builds a looping tune and three effects, then publishes them under one path prefix. The tune's
 * bell melody is written out by hand, while pluck, pad and bass are generated from a single chord
 * sequence, so a change of harmony reaches all three at once. Each line must fill 16 bars of 8
 * tokens, 25.6 seconds at a step of 0.2.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * Root, third and fifth without octaves, which each instrument adds itself. Lower-case keys are
 * the minor chords.
 */
const chords = {
  F: ['F', 'A', 'C'],
  G: ['G', 'B', 'D'],
  e: ['E', 'G', 'B'],
  a: ['A', 'C', 'E'],
  d: ['D', 'F', 'A'],
  C: ['C', 'E', 'G'],
} as const;
/**
 * One chord for each bar of the bell melody, so it needs exactly 16 entries. Being const, a name
 * that chords lacks fails to compile.
 */
const TURN = ['F', 'G', 'e', 'a', 'F', 'G', 'C', 'C', 'd', 'G', 'e', 'a', 'd', 'e', 'F', 'G'] as const;
/**
 * Calls bar once per chord and joins the results. For F the pluck pattern gives F4 C4 A5 C4,
 * twice, to fill its 8 tokens.
 */
const eachBar = (bar: (root: string, third: string, fifth: string) => string): string =>
  TURN.map((name) => bar(chords[name][0], chords[name][1], chords[name][2])).join(' | ');

/** A night flight: bells far above an engine that never tires. */
const bgm: SoundRecipe = {
  step: 0.2,
  room: 0.55,
  loop: true,
  lines: [
    {
      play: 'bell',
      volume: 0.3,
      notes: `
        A5 . . C6 . . E6 . | D6 . . B5 . . G5 . | B5 . . G5 . E5 G5 B5 | C6 . . . A5 . . .
        A5 . . C6 . . F6 . | E6 . D6 . B5 . D6 . | E6 . . C6 . G5 . . | C6 . . . . . . .
        F5 . A5 . D6 . C6 . | B5 . . G5 . . D6 . | E6 . D6 . B5 . G5 . | A5 . C6 . E6 . . .
        F6 . E6 . D6 . A5 . | B5 . G5 . E6 . . . | C6 . A5 . F5 . A5 C6 | D6 . . . B5 . G5 .`,
    },
    {
      play: 'pluck',
      volume: 0.16,
      notes: eachBar((one, three, five) => `${one}4 ${five}4 ${three}5 ${five}4 `.repeat(2)),
    },
    { play: 'pad', volume: 0.16, notes: eachBar((one, three, five) => `${one}3+${three}4+${five}4 . . . . . . .`) },
    { play: 'bass', volume: 0.24, notes: eachBar((one) => `${one}2 . . ${one}2 . . ${one}3 .`) },
    { play: 'shaker', volume: 0.05, notes: '. . C7 . '.repeat(32) },
  ],
};

/**
 * Keys here are short names, not yet the paths. In match_start bell and drum both reach their last
 * stroke together at token 16, 16 × 0.125 = 2 seconds; flying loops after 16 tokens in both its
 * lines.
 */
const recipes: Sounds = {
  bgm,
  /** Two pips a second apart, then off they go. */
  match_start: {
    step: 0.125,
    room: 0.4,
    lines: [
      { play: 'bell', notes: 'G5 . . . . . . . G5 . . . . . . . C6+E6+G6 . C7', volume: 0.5 },
      { play: 'drum', notes: 'C2 . . . . . . . C2 . . . C2 C2 D2 E2 C2+C3', volume: 0.6 },
    ],
  },
  takeoff: {
    step: 0.05,
    room: 0.4,
    volume: 0.55,
    lines: [
      { play: 'breeze', notes: 'C4 . . G4 . . C5 . . G5 . . C6', volume: 0.3 },
      { play: 'bass', notes: 'C2 D2 E2 G2 A2 C3 D3 E3 G3', volume: 0.4 },
      { play: 'kalimba', notes: '. . . . . . C5 E5 G5 C6 E6 G6', volume: 0.3 },
    ],
  },
  flying: {
    step: 0.1,
    volume: 0.22,
    loop: true,
    lines: [
      { play: 'breeze', notes: 'C4 E4 '.repeat(8), volume: 0.3 },
      { play: 'pad', notes: 'C3 . G3 . '.repeat(4), volume: 0.3 },
    ],
  },
};

/**
 * Puts the common prefix before each name, so takeoff becomes star-fleet/rank/sound/takeoff.
 */
export const sounds: Sounds = Object.fromEntries(
  Object.entries(recipes).map(([name, recipe]) => [`star-fleet/rank/sound/${name}`, recipe]),
);
