/*
 * Writes two sounds as note text, a looping waltz and a short effect. A string of chord letters
 * becomes one bass root and one chord for each bar, and both the bass and the pluck of the waltz
 * are made from that list, so a change of harmony reaches the two together.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * Each value is a bass root and a chord, parted by one space. The entry `B` has its root on A#2,
 * not on a B.
 */
const chords = { F: 'F2 A3+C4', B: 'A#2 A#3+D4', C: 'C3 G3+E4', D: 'D3 A3+F4', G: 'G2 A#3+D4' };
/**
 * The 16 letters match the 16 six-step bars of the melody, and the first F gives `F2` and `A3+C4`.
 * The cast hides a letter without a chord from the compiler, and `split` would then throw on
 * loading.
 */
const bars = [...'FFBFGCFCFDBGFCFF'].map((name) => chords[name as keyof typeof chords].split(' '));

/** A waltz from the music box on the shop's counter. */
const waltz: SoundRecipe = {
  step: 0.21,
  room: 0.35,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.36,
      notes: `
        A5 . C6 . A5 G5 | F5 . . . C5 . | D5 . F5 . A#5 . | A5 . . . F5 .
        G5 . A#5 . D6 C6 | G5 . E5 . C5 . | F5 G5 A5 . C6 . | G5 . . . . .
        A5 . C6 . F6 E6 | D6 . . . A5 . | A#5 . D6 . F5 . | G5 . . . A#5 .
        A5 . F5 . C6 . | A#5 . G5 . E5 . | F5 . A5 . C6 . | F5 . . . . .`,
    },
    { play: 'bass', volume: 0.24, notes: bars.map(([root]) => `${root} . . . . .`).join(' | ') },
    { play: 'pluck', volume: 0.13, notes: bars.map(([, chord]) => `. . ${chord} . ${chord} .`).join(' | ') },
    { play: 'shaker', volume: 0.04, notes: '. . G6 . G6 . '.repeat(16) },
  ],
};

export const sounds: Sounds = {
  'theme/sound/bgm': waltz,
  /** A tier lands in cream. */
  'theme/sound/cake': {
    step: 0.06,
    room: 0.25,
    lines: [
      { play: 'drop', notes: 'F4 . C5', volume: 0.7 },
      { play: 'bell', notes: '. . F5 A5 C6', volume: 0.35 },
    ],
  },
};
