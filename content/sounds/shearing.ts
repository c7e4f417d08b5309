/*
 * Holds a looping waltz and one effect for shearing. Bars here have 6 tokens, three beats of two,
 * and 16 of them last 23.04 seconds.
 */
import type { Sounds } from '../recipe';

/**
 * One root per bar. The octave is appended, so A# becomes A#2 in the bass on beat one, then A#4
 * and A#5 in the kalimba on beats two and three.
 */
const roots = 'F F A# C F D G C A# C A D A# C F F'.split(' ');

/**
 * In shearing-wool the wood falls on the second token of each snip, and the drop follows at 11 ×
 * 0.065 = 0.715 seconds.
 */
export const sounds: Sounds = {
  /** A waltz on a meadow. */
  'mibo-shearing/audio/shearing-bgm': {
    step: 0.24,
    room: 0.35,
    loop: true,
    lines: [
      {
        play: 'flute',
        volume: 0.28,
        notes: `
          A5 . . G5 F5 . | C5 . F5 . A5 .  | D6 . . C6 A#5 . | G5 . . . . .
          A5 . . G5 F5 . | D5 . F5 . A5 .  | A#5 . A5 . G5 . | E5 . . . C5 .
          D5 . F5 . A#5 . | C6 . G5 . E5 . | C6 . . A#5 A5 . | F5 . . . D5 .
          D5 . F5 . A#5 . | G5 . . A5 G5 . | F5 . . . . .    | . . C5 . F5 G5`,
      },
      { play: 'bass', volume: 0.22, notes: roots.map((root) => `${root}2 . . . . .`).join(' | ') },
      { play: 'kalimba', volume: 0.16, notes: roots.map((root) => `. . ${root}4 . ${root}5 .`).join(' | ') },
      { play: 'shaker', volume: 0.03, notes: '. . C6 . C6 . '.repeat(16) },
    ],
  },
  /** Three snips, and a puff. */
  'mibo-shearing/audio/shearing-wool': {
    step: 0.065,
    room: 0.15,
    lines: [
      { play: 'shaker', notes: 'C7 G7 . . C7 G7 . . C7 G7', volume: 0.6 },
      { play: 'wood', notes: '. E7 . . . E7 . . . E7', volume: 0.35 },
      { play: 'drop', notes: `${'. '.repeat(11)} C5`, volume: 0.7 },
    ],
  },
};
