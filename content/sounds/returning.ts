import type { Sounds } from '../recipe';

/** For players who come back. */
export const sounds: Sounds = {
  /** Two lonely bars, which end with the flash of the welcome, and six of joy. */
  'audio/music/annual_summary_loop': {
    step: 0.275,
    room: 0.55,
    loop: true,
    lines: [
      {
        play: 'bell',
        volume: 0.22,
        notes: `
          E5 . . . C5 . B4 . | A4 . . . D5 E5 F5 G5 | C6 . . G5 E6 . D6 C6 | D6 . . B5 G5 . . .
          A5 . C6 . E6 . D6 C6 | A5 . . C6 F6 . E6 D6 | E6 . C6 . D6 . B5 . | C6 . . . G5 . . .`,
      },
      {
        play: 'kalimba',
        volume: 0.22,
        notes: `
          A3 . E4 . A4 . E4 . | F3 . C4 . G3 D4 G4 B4 | C4 G4 C5 E5 C5 G4 E5 G4 | G3 D4 G4 B4 G4 D4 B4 D4
          A3 E4 A4 C5 A4 E4 C5 E4 | F3 C4 F4 A4 F4 C4 A4 C4 | C4 G4 C5 E5 G3 D4 G4 B4 | C4 G4 C5 E5 C5 . G4 .`,
      },
      {
        play: 'bass',
        volume: 0.24,
        notes: `
          A2 . . . . . . . | F2 . . . G2 . . . | C3 . . G2 . . C3 . | G2 . . D3 . . G2 .
          A2 . . E3 . . A2 . | F2 . . C3 . . F2 . | C3 . . . G2 . . . | C3 . . . . . . .`,
      },
      { play: 'shaker', volume: 0.06, notes: `${'. '.repeat(16)} ${'C7 . C7 C7 '.repeat(10)} ${'. '.repeat(8)}` },
    ],
  },
  /** The reel moves on by a card, and stops. */
  'audio/sound/return-player/next_1': {
    step: 0.02,
    volume: 0.5,
    lines: [{ play: 'wood', notes: 'E5', volume: 0.6 }],
  },
  'audio/sound/return-player/select': {
    step: 0.08,
    room: 0.45,
    lines: [
      { play: 'drum', notes: 'C3', volume: 0.5 },
      { play: 'kalimba', notes: 'G5 C6 G5 C6 E6 . C6+E6+G6', volume: 0.5 },
      { play: 'bell', notes: '. . . . . . C6+G6', volume: 0.25 },
    ],
  },
};
