/*
 * Writes one loop of music and four short effects as data, keyed by sound path. A step is the
 * length of one token in notes: a note, several joined by + that sound together, or a dot where
 * nothing new is struck. The | only marks bars and takes no time. The six lines of market each
 * come to 128 tokens, 16 bars of 8, so they end together after 128 × 0.21 = 26.88 seconds and the
 * loop closes evenly.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/** The night market: five tones on quick strings, with clappers and a drum. */
const market: SoundRecipe = {
  step: 0.21,
  room: 0.3,
  loop: true,
  lines: [
    {
      play: 'pluck',
      volume: 0.34,
      notes: `
        D5 . E5 G5 A5 . G5 E5 | D5 E5 D5 B4 A4 . . .  | B4 . D5 E5 G5 . E5 D5 | E5 . . . E5 G5 E5 .
        A5 . B5 A5 G5 . E5 G5 | A5 G5 E5 D5 B4 . . .  | A4 B4 D5 E5 D5 B4 A4 B4 | G4 . . . G4 A4 B4 .
        . . G4 . . . B4 .     | . . A4 . . . D5 .     | . . B4 . . . E5 .     | . . D5 . A4 B4 D5 E5
        G5 . G5 E5 A5 . A5 G5 | B5 A5 G5 E5 D5 . E5 G5 | A5 . E5 G5 D5 E5 B4 A4 | G4 . D5 . G5 . . .`,
    },
    {
      play: 'flute',
      volume: 0.2,
      notes: `${'. '.repeat(64)} B5 . . D6 B5 . A5 . | G5 . A5 . E5 . . . | G5 . . A5 B5 . D6 . | A5 . . . . . . . ${'. '.repeat(32)}`,
    },
    {
      play: 'bass',
      volume: 0.24,
      notes: 'G D E C A E D G G C E D C G D G'
        .split(' ')
        .map((root) => `${root}2 . . ${root}3 . . ${root}3 .`)
        .join(' | '),
    },
    { play: 'wood', volume: 0.12, notes: '. . G5 . . G5 D5 . '.repeat(16) },
    { play: 'drum', volume: 0.16, notes: 'G2 . . . G2 . . . G2 . . . G2 . G2 G2 '.repeat(8) },
    { play: 'shaker', volume: 0.04, notes: '. C6 '.repeat(64) },
  ],
};

/**
 * Only the market loops. In the effects, leading dots hold an instrument back: at match_start
 * gong, drum and breeze wait two tokens and strike together at 2 × 0.08 = 0.16 seconds, after both
 * clappers. Dropping a dot from one line would pull that stroke apart.
 */
export const sounds: Sounds = {
  'audio/music/fennix_bgm': market,
  /** Clappers, and a gong. */
  'audio/sound/fennix/match_start': {
    step: 0.08,
    room: 0.5,
    lines: [
      { play: 'wood', notes: 'D5 G5', volume: 0.7 },
      { play: 'bell', notes: '. . G3+D4+G4 . . D5 G5+B5', volume: 0.55 },
      { play: 'drum', notes: '. . G2', volume: 0.7 },
      { play: 'breeze', notes: '. . C6', volume: 0.12 },
    ],
  },
  'audio/sound/fennix/select': { step: 0.03, volume: 0.45, lines: [{ play: 'drop', notes: 'A5', volume: 0.8 }] },
  /** A gulp. */
  'audio/sound/fennix/disappear': {
    step: 0.05,
    room: 0.2,
    volume: 0.8,
    lines: [
      { play: 'drop', notes: 'G4 D5', volume: 0.9 },
      { play: 'kalimba', notes: '. . B5 D6+G6', volume: 0.5 },
    ],
  },
  /** A string of firecrackers. */
  'audio/sound/fennix/boom': {
    step: 0.055,
    room: 0.55,
    lines: [
      { play: 'drum', notes: 'C2+G2 . . E2 . C2 . . G2 . . . E2', volume: 0.8 },
      { play: 'shaker', notes: 'C5+C6 G5 . E6 A5 . C6 G6 . E5 . A5 . . C6', volume: 0.5 },
      { play: 'breeze', notes: 'C4', volume: 0.3 },
    ],
  },
};
