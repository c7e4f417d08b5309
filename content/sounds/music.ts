import type { SoundRecipe, Sounds } from '../recipe';

/** The hall: slow, high above the clouds. */
const hall: SoundRecipe = {
  step: 0.4,
  room: 0.6,
  loop: true,
  lines: [
    {
      play: 'bell',
      volume: 0.18,
      notes: `
        E5 . . G5 . . . .   | . . C6 . A5 . G5 .  | A5 . . . . G5 E5 . | D5 . . . . . . .
        G5 . . B5 . . . .   | C6 . . . E5 . G5 .  | F5 . A5 . . G5 F5 . | D5 . . . G5 . . .
        A5 . . C6 . . A5 .  | B5 . . G5 . . . .   | A5 . . F5 . E5 D5 . | E5 . D5 . . . . .`,
    },
    {
      play: 'kalimba',
      volume: 0.17,
      notes: `
        C4 G4 B4 E5 B4 G4 E5 G4 | A3 E4 G4 C5 G4 E4 C5 E4 | F3 C4 E4 A4 E4 C4 A4 C4 | G3 D4 E4 B4 E4 D4 B4 D4
        E3 B3 D4 G4 D4 B3 G4 B3 | A3 E4 G4 C5 G4 E4 C5 E4 | D4 F4 A4 C5 A4 F4 C5 F4 | G3 D4 F4 C5 F4 D4 B4 D4
        F3 C4 E4 A4 E4 C4 A4 C4 | E3 B3 D4 G4 D4 B3 G4 B3 | D4 F4 A4 C5 A4 F4 C5 F4 | G3 D4 E4 B4 E4 D4 B4 D4`,
    },
    {
      play: 'pad',
      volume: 0.1,
      notes: `
        C4+E4+G4+B4 . . . C4+E4+G4 . . . | A3+C4+E4+G4 . . . A3+C4+E4 . . .
        F3+A3+C4+E4 . . . F3+A3+C4 . . . | G3+B3+D4+E4 . . . G3+B3+D4 . . .
        E3+G3+B3+D4 . . . E3+G3+B3 . . . | A3+C4+E4+G4 . . . A3+C4+E4 . . .
        D4+F4+A4+C5 . . . D4+F4+A4 . . . | G3+C4+D4+F4 . . . G3+B3+D4 . . .
        F3+A3+C4+E4 . . . F3+A3+C4 . . . | E3+G3+B3+D4 . . . E3+G3+B3 . . .
        D4+F4+A4+C5 . . . D4+F4+A4 . . . | G3+B3+D4+E4 . . . G3+B3+D4 . . .`,
    },
    {
      play: 'bass',
      volume: 0.2,
      notes: `
        C3 . . . . . G2 .   | A2 . . . . . E3 .   | F2 . . . . . C3 .  | G2 . . . . . D3 .
        E2 . . . . . B2 .   | A2 . . . . . E3 .   | D3 . . . . . A2 .  | G2 . . . . . G2 .
        F2 . . . . . C3 .   | E2 . . . . . B2 .   | D3 . . . . . A2 .  | G2 . . . . . G2 .`,
    },
  ],
};

/** The board: light steps that don't hurry anybody. */
const board: SoundRecipe = {
  step: 0.27,
  room: 0.35,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.3,
      notes: `
        E5 . G5 E5 . D5 . . | C5 . . D5 E5 . . .  | F5 . A5 F5 . E5 . . | D5 . B4 . . . D5 .
        E5 . G5 E5 . D5 . . | C5 . E5 . A5 . . .  | A5 . F5 G5 . A5 . . | G5 . . . D5 . . .
        A5 . C6 B5 . A5 . . | G5 . B5 A5 . G5 . . | F5 . A5 G5 . F5 . . | E5 . G5 . C5 . . .
        D5 . F5 . A5 . . .  | E5 . G5 . B5 . . .  | C6 . A5 . F5 . A5 . | G5 . . . D5 . . .`,
    },
    /** A glint at the end of each half. */
    { play: 'bell', volume: 0.07, notes: `${'. '.repeat(62)} D6 G6 `.repeat(2) },
    {
      play: 'pluck',
      volume: 0.11,
      notes: `
        ${'. . E4+G4+C5 . . . E4+G4+C5 . '.repeat(2)} | . . F4+A4+C5 . . . F4+A4+C5 . | . . D4+G4+B4 . . . D4+G4+B4 .
        . . E4+G4+C5 . . . E4+G4+C5 . | . . E4+A4+C5 . . . E4+A4+C5 . | . . F4+A4+C5 . . . F4+A4+C5 . | . . D4+G4+B4 . . . D4+G4+B4 .
        . . E4+A4+C5 . . . E4+A4+C5 . | . . E4+G4+B4 . . . E4+G4+B4 . | . . F4+A4+C5 . . . F4+A4+C5 . | . . E4+G4+C5 . . . E4+G4+C5 .
        . . D4+F4+A4 . . . D4+F4+A4 . | . . E4+G4+B4 . . . E4+G4+B4 . | . . F4+A4+C5 . . . F4+A4+C5 . | . . D4+G4+B4 . . . D4+G4+B4 .`,
    },
    {
      play: 'bass',
      volume: 0.22,
      notes: `
        C3 . . G2 . . C3 .  | C3 . . G2 . . E3 .  | F2 . . C3 . . F2 .  | G2 . . D3 . . B2 .
        C3 . . G2 . . C3 .  | A2 . . E3 . . A2 .  | F2 . . C3 . . F2 .  | G2 . . D3 . G2 . .
        A2 . . E3 . . A2 .  | E2 . . B2 . . E2 .  | F2 . . C3 . . F2 .  | C3 . . G2 . . C3 .
        D3 . . A2 . . D3 .  | E2 . . B2 . . E2 .  | F2 . . C3 . . F2 .  | G2 . . D3 . G2 . .`,
    },
    { play: 'shaker', volume: 0.05, notes: 'C7 . C7 C7 '.repeat(32) },
  ],
};

/** Before the first level. */
const jingle: SoundRecipe = {
  step: 0.135,
  room: 0.45,
  lines: [
    { play: 'kalimba', volume: 0.6, notes: 'G4 C5 E5 G5 . E5 G5 . C6+E5' },
    { play: 'bell', volume: 0.25, notes: '. . . G6 . . . . C6+E6+G6' },
    { play: 'bass', volume: 0.5, notes: 'C3 . . . G2 . . . C3' },
    { play: 'shaker', volume: 0.12, notes: 'C7 . C7 C7 C7 . C7 C7' },
  ],
};

/** Music is written in quavers, a bar to eight. It stays quiet and leaves room: it plays for hours. */
export const sounds: Sounds = {
  'audio/music/main_music': hall,
  'audio/music/game_cycle': board,
  'audio/music/game_begin': jingle,
  /** What the partner's app abroad asks for. */
  'audio/music/main_music_Global': hall,
  'audio/music/game_cycle_Global': board,
  'audio/music/game_begin_Global': jingle,
};
