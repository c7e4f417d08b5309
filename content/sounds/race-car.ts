/*
 * Supplies the music and effects of a car race, keyed by path. The ride has two halves of 8 bars:
 * the bell leads the first and the flute the second, while bass and pluck are generated from one
 * list of roots. Each line fills 128 tokens, so the loop lasts 128 × 0.18 = 23.04 seconds.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * One root for each of the 16 bars, without an octave. C becomes C2 . C3 C2 . C3 C2 . in the bass,
 * and C4 on the off-beats of the pluck.
 */
const roots = 'C A F G C A D G F G E A F G C G'.split(' ');

/** A sleigh ride in a hurry: bells over a bass that never rests. */
const ride: SoundRecipe = {
  step: 0.18,
  room: 0.3,
  loop: true,
  lines: [
    {
      play: 'bell',
      volume: 0.24,
      notes: `
        E5 . G5 . C6 . G5 E5 | A5 . E5 . C5 . . .   | F5 . A5 . C6 . A5 F5 | G5 . D5 . B4 . D5 .
        E5 . G5 . C6 . D6 E6 | C6 . A5 . E5 . . A5  | F5 . A5 . D6 . C6 A5 | B5 . G5 . . . . .
        ${'. '.repeat(56)} G5 . A5 . B5 . D6 .`,
    },
    {
      play: 'flute',
      volume: 0.22,
      notes: `${'. '.repeat(64)}
        A5 . . C6 A5 . F5 . | B5 . . D6 B5 . G5 . | G5 . . B5 E6 . B5 . | C6 . A5 . E5 . . .
        F5 . A5 C6 . . A5 . | G5 . B5 D6 . . B5 . | C6 . G5 E5 C5 . . . | . . . . . . . .`,
    },
    {
      play: 'bass',
      volume: 0.24,
      notes: roots.map((root) => `${root}2 . ${root}3 ${root}2 . ${root}3 ${root}2 .`).join(' | '),
    },
    { play: 'pluck', volume: 0.14, notes: roots.map((root) => `. ${root}4 `.repeat(4)).join(' | ') },
    { play: 'drum', volume: 0.16, notes: 'G2 . . . '.repeat(32) },
    { play: 'shaker', volume: 0.06, notes: 'C7 . G6 G6 '.repeat(32) },
  ],
};

/**
 * In ready the flute waits 23 tokens, so the lamps sound at 2.07, 2.34 and 2.61 seconds, after the
 * second rev ends on token 16. Both lines of engine have 32 tokens and so repeat together, every
 * 2.24 seconds.
 */
export const sounds: Sounds = {
  'race-car/sound/bgm': ride,
  /** Toy engines that putter. */
  'race-car/sound/engine': {
    step: 0.07,
    loop: true,
    volume: 0.2,
    lines: [
      { play: 'drum', notes: 'C2 D2 C2 E2 '.repeat(8), volume: 0.5 },
      { play: 'bass', notes: 'C2 . . G2 . . C2 . '.repeat(4), volume: 0.3 },
    ],
  },
  /** The engines rev twice, and then the three lamps sound. */
  'race-car/sound/ready': {
    step: 0.09,
    room: 0.25,
    lines: [
      { play: 'bass', notes: 'C2 D2 F2 A2 C3 G2 D2 . . . C2 E2 G2 C3 E3 C3 G2', volume: 0.55 },
      { play: 'flute', notes: `${'. '.repeat(23)} G5 . . G5 . . G6`, volume: 0.6 },
    ],
  },
  'race-car/sound/start': {
    step: 0.045,
    room: 0.35,
    lines: [
      { play: 'bass', notes: 'C2 D2 E2 G2 A2 C3 D3 E3 G3 A3 C4 D4', volume: 0.55 },
      { play: 'breeze', notes: 'C5 . . . C6 . . . G6', volume: 0.4 },
    ],
  },
  'race-car/sound/get-fuel': { step: 0.035, volume: 0.55, lines: [{ play: 'kalimba', notes: 'E6 B6', volume: 0.7 }] },
};
