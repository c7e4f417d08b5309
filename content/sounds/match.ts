import type { Sounds } from '../recipe';

/** What belongs to single moments of a game. */
export const sounds: Sounds = {
  /** The UFO hovers. */
  'audio/sound/UFO1': {
    step: 0.14,
    room: 0.5,
    volume: 0.5,
    loop: true,
    lines: [
      { play: 'flute', notes: 'E5 G5 B5 G5 F#5 A5 C6 A5', volume: 0.3 },
      { play: 'pad', notes: 'E4+B4 . . . D4+A4 . . .', volume: 0.3 },
      { play: 'bell', notes: '. . E6 . . . D6 .', volume: 0.12 },
    ],
  },
  /** A won game is celebrated: everybody comes, something great arrives, and all is well. */
  'audio/sound/party': {
    step: 0.15,
    room: 0.45,
    lines: [
      {
        play: 'kalimba',
        volume: 0.6,
        notes: `
          C5 . E5 G5 . E5 G5 . | C6 . G5 E5 . G5 C6 . | F5 . A5 C6 . A5 F5 . | G5 . B5 D6 . B5 G5 .
          E5 . G5 C6 . G5 E5 . | A5 . C6 E6 . C6 A5 . | F5 A5 C6 A5 G5 B5 D6 B5 | C5+E5+G5+C6 . . G5 . . C5+E5+G5 .`,
      },
      {
        play: 'bell',
        volume: 0.3,
        notes: `
          . . . . . . G5 A5 | C6 . . . . . E6 D6 | C6 . . . . . A5 C6 | D6 . . . . . . G5
          E6 . . . . . D6 C6 | E6 . . . . . C6 E6 | F6 . E6 . D6 . B5 . | C6+E6+G6 . . . . . C6+G6 .`,
      },
      {
        play: 'bass',
        volume: 0.45,
        notes: `
          C3 . . G2 . . C3 . | C3 . . G2 . . E3 . | F2 . . C3 . . F2 . | G2 . . D3 . . G2 .
          C3 . . G2 . . C3 . | A2 . . E3 . . A2 . | F2 . . . G2 . . . | C3 . . . . . C3 .`,
      },
      { play: 'shaker', volume: 0.12, notes: `${'C7 . C7 C7 C7 . C7 C7 '.repeat(7)} C7 . . . . . C7 .` },
      { play: 'pad', volume: 0.14, notes: `${'. '.repeat(56)} C4+E4+G4 . . . . . . .` },
    ],
  },
};
