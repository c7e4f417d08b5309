import type { SoundRecipe, Sounds } from '../recipe';

/** The tea garden: five tones on a flute, over plucked strings. */
const garden: SoundRecipe = {
  step: 0.33,
  room: 0.5,
  loop: true,
  lines: [
    {
      play: 'flute',
      volume: 0.24,
      notes: `
        A4 . C5 D5 F5 . . . | G5 . F5 D5 C5 . . . | D5 . F5 G5 A5 . G5 F5 | G5 . . . . . . .
        A5 . C6 A5 G5 . F5 . | D5 . F5 D5 C5 . A4 . | G4 . A4 C5 D5 . C5 A4 | F4 . . . . . . .
        . . D5 F5 G5 . A5 . | C6 . A5 . G5 . . . | F5 . G5 A5 D5 . F5 . | C5 . . . . . G4 .`,
    },
    {
      play: 'pluck',
      volume: 0.15,
      notes: `
        F3 C4 F4 A4 . F4 C4 . | A3 C4 G4 C5 . G4 C4 . | D4 A4 D5 A4 . F4 A4 . | C4 G4 D5 G4 C5 D5 G5 .
        F3 C4 F4 A4 . F4 C4 . | D4 A4 D5 A4 . F4 A4 . | G3 D4 G4 D4 C4 G4 C5 . | F3 C4 F4 G4 A4 C5 F5 .
        D4 A4 D5 A4 . F4 A4 . | A3 C4 G4 C5 . G4 C4 . | G3 D4 F4 D5 . F4 D4 . | C4 G4 D5 G4 . D4 C4 .`,
    },
    {
      play: 'bass',
      volume: 0.2,
      notes: ['F2', 'A2', 'D3', 'C3', 'F2', 'D3', 'G2', 'F2', 'D3', 'A2', 'G2', 'C3']
        .map((root) => `${root} . . . . . ${root} .`)
        .join(' | '),
    },
    /** A wind chime at the end of each line. */
    { play: 'bell', volume: 0.06, notes: `${'. '.repeat(29)} F6 D6 A6 `.repeat(3) },
    { play: 'wood', volume: 0.05, notes: '. . C5 . . . C5 G5 '.repeat(12) },
  ],
};

export const sounds: Sounds = {
  'planet/sound/planet_bgm': garden,
  /** A tap on the ground sends the player's mibo there. */
  'audio/sound/world/click-ground': {
    step: 0.045,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'D5 G5', volume: 0.8 },
      { play: 'wood', notes: 'G4', volume: 0.4 },
    ],
  },
  /** The planet gathers itself for half a second, and grows. */
  'pop-dialog/dialog-planet-uplevel/sound/upgrade_sound': {
    step: 0.085,
    room: 0.5,
    lines: [
      { play: 'kalimba', notes: 'F4 G4 A4 C5 D5 F5 F5+A5+C6 . . . C6 D6 F6+C6', volume: 0.6 },
      { play: 'bell', notes: '. . . . . . F6 . . . A6 . C7', volume: 0.3 },
      { play: 'bass', notes: 'C3 . . . . . F2 . . . . . F3', volume: 0.5 },
      { play: 'breeze', notes: 'C6 . . . . . C7', volume: 0.08 },
    ],
  },
};
