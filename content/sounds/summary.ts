/*
 * Sets a looping music box of 16 bars with 6 tokens each, 28.8 seconds, its accompaniment derived
 * from one chord list.
 */
import type { Sounds } from '../recipe';

/**
 * One chord per bar, split into root, third and fifth; that order matters to the kalimba, which
 * turns C+E+G into C3 G4 E4 G4 E4.
 */
const chords = 'C+E+G A+C+E F+A+C G+B+D C+E+G E+G+B F+A+C G+B+D F+A+C G+B+D E+G+B A+C+E D+F+A G+B+D C+E+G C+E+G'
  .split(' ')
  .map((chord) => chord.split('+'));

/**
 * The pad holds the same chord, with octave 4 added to each note.
 */
export const sounds: Sounds = {
  /** A music box, for leafing through a year. */
  'audio/music/annual_summary': {
    step: 0.3,
    room: 0.6,
    loop: true,
    lines: [
      {
        play: 'bell',
        volume: 0.26,
        notes: `
          G5 . E5 G5 C6 . | C6 . B5 A5 E5 . | A5 . F5 A5 C6 . | D6 . B5 . G5 .
          E6 . D6 C6 G5 . | B5 . G5 . E5 .  | A5 . C6 . F6 .  | D6 . . . . .
          C6 . A5 C6 F6 . | D6 . B5 D6 G6 . | E6 . D6 . B5 .  | C6 . . B5 A5 .
          F5 . A5 . D6 .  | B5 . A5 . B5 .  | C6 . . . . .    | . . . . E5 F5`,
      },
      {
        play: 'kalimba',
        volume: 0.15,
        notes: chords.map(([root, third, fifth]) => `${root}3 ${fifth}4 ${third}4 ${fifth}4 ${third}4 .`).join(' | '),
      },
      {
        play: 'pad',
        volume: 0.1,
        notes: chords.map((chord) => `${chord.map((note) => `${note}4`).join('+')} . . . . .`).join(' | '),
      },
    ],
  },
};
