/*
 * Gives a looping waltz and two short knocks of wood. The waltz is 16 bars of six steps, and its
 * bass and pluck are both spelled out from one string of chord letters, while melody and bell are
 * written by hand to the same length.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * Case matters here: `e` and `a` are minor chords, and the capitals are other entries.
 */
const chords = { G: 'G2 B3+D4', e: 'E2 G3+B3', C: 'C3 E4+G4', D: 'D3 A3+D4', a: 'A2 C4+E4' };
/**
 * The first letter gives the root `G2` and the chord `B3+D4`. The string has to stay 16 letters
 * long, or the accompaniment no longer ends with the 96 steps of melody and bell.
 */
const bars = [...'GeCDGeaDCGaDCGDG'].map((name) => chords[name as keyof typeof chords].split(' '));

/** A slow waltz for an afternoon at the table. */
const waltz: SoundRecipe = {
  step: 0.27,
  room: 0.45,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.3,
      notes: `
        B4 . D5 . G5 . | G5 . . A5 B5 . | A5 . G5 . E5 . | D5 . . . . .
        B4 . D5 . G5 . | B5 . . A5 G5 . | E5 . A5 . C6 . | A5 . . . . .
        C6 . B5 . G5 . | B5 . . A5 G5 . | A5 . E5 . C5 E5 | D5 . . . A4 .
        E5 . G5 . C6 . | B5 . G5 . D5 . | E5 . D5 . A5 . | G5 . . . . .`,
    },
    { play: 'bass', volume: 0.22, notes: bars.map(([root]) => `${root} . . . . .`).join(' | ') },
    { play: 'pluck', volume: 0.1, notes: bars.map(([, chord]) => `. . ${chord} . ${chord} .`).join(' | ') },
    { play: 'bell', volume: 0.06, notes: `${'. '.repeat(21)} D6 G6 A6 `.repeat(4) },
  ],
};

/**
 * The bell of the waltz waits 21 steps and then plays three notes, which makes 24 steps or four
 * bars. Repeated four times, it answers at the end of each row of the melody.
 */
export const sounds: Sounds = {
  'audio/sound/zandor/game_cycle': waltz,
  'audio/sound/zandor/block-click': {
    step: 0.03,
    volume: 0.7,
    lines: [
      { play: 'wood', notes: 'D5 A5', volume: 0.7 },
      { play: 'drop', notes: 'G4', volume: 0.3 },
    ],
  },
  /** Tiles knock back against their neighbours. */
  'audio/sound/zandor/block-homing': {
    step: 0.055,
    volume: 0.7,
    lines: [
      { play: 'wood', notes: 'A4 E4 C4', volume: 0.7 },
      { play: 'drum', notes: '. G2', volume: 0.4 },
    ],
  },
};
