/*
 * Supplies a looping work song and eight short effects, keyed by path. In the song the kalimba
 * sings the first 8 bars and the flute the next 7; the kalimba returns in the last bar to lead
 * back to the start. Bass and pluck follow one list of roots, and each line fills 16 bars of 8
 * tokens, 26.88 seconds.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/**
 * A root for each bar, shared by bass and pluck. Adding or removing one makes those two lines
 * longer or shorter than the melody and the drum.
 */
const roots = 'G E C D G E A D C D B E C D G G'.split(' ');

/** A work song: heave, and ho. */
const workSong: SoundRecipe = {
  step: 0.21,
  room: 0.25,
  loop: true,
  lines: [
    {
      play: 'kalimba',
      volume: 0.3,
      notes: `
        G4 . B4 D5 . . B4 D5 | E5 . D5 B4 . . G4 .  | E5 . G5 E5 . . D5 C5 | D5 . . A4 . . . .
        G4 . B4 D5 . . G5 A5 | B5 . A5 G5 . . E5 .  | A5 . G5 E5 . . C5 E5 | D5 . . . . . . .
        ${'. '.repeat(56)} . . D4 . E4 . D4 .`,
    },
    {
      play: 'flute',
      volume: 0.2,
      notes: `${'. '.repeat(64)}
        G5 . . E5 G5 . . . | A5 . . D5 A5 . . . | B5 . A5 B5 D6 . B5 . | G5 . . E5 . . . .
        E5 . G5 . C6 . G5 . | A5 . . B5 A5 . D5 . | G5 . D5 B4 G4 . . . | . . . . . . . .`,
    },
    { play: 'bass', volume: 0.26, notes: roots.map((root) => `${root}2 . . ${root}2 ${root}3 . . .`).join(' | ') },
    { play: 'pluck', volume: 0.13, notes: roots.map((root) => `. . ${root}4 . . . ${root}4 ${root}4`).join(' | ') },
    { play: 'drum', volume: 0.18, notes: 'G2 . . G2 D2 . . . '.repeat(16) },
    { play: 'wood', volume: 0.08, notes: '. . D6 . . . G6 . '.repeat(16) },
  ],
};

/** A short sound of one or two instruments. */
const effect = (step: number, ...lines: [SoundRecipe['lines'][number]['play'], string][]): SoundRecipe => ({
  step,
  room: 0.2,
  volume: 0.7,
  lines: lines.map(([play, notes], index) => ({ play, notes, volume: index ? 0.4 : 0.65 })),
});

/**
 * The order of the pairs matters: effect gives the first instrument a volume of 0.65 and later
 * ones 0.4. Dots place the second voice, as in fall-mibo, where the drum lands at 4 × 0.05 = 0.2
 * seconds, after the three falling drops.
 */
export const sounds: Sounds = {
  'mibo-rally/sound/mibo-rally-bgm': workSong,
  'mibo-rally/sound/tractor': effect(0.075, ['drum', 'C2 G2 D2 G2 '.repeat(7)], ['flute', '. . E5+G5 . . E5+G5']),
  'mibo-rally/sound/refresh': effect(0.05, ['drop', 'G6 E6 C6 A5 G5'], ['breeze', 'C6']),
  'mibo-rally/sound/item-idle-to-battle': effect(0.05, ['drop', 'C6'], ['pluck', '. G3 D4 G4 D5']),
  'mibo-rally/sound/good-to-self': effect(0.09, ['kalimba', 'G5 B5 D6+G6'], ['bass', 'G3 . G3']),
  'mibo-rally/sound/good-to-other': effect(0.13, ['flute', 'D5 B4 G4'], ['bass', 'G3 . D2']),
  'mibo-rally/sound/fall-mibo': effect(0.05, ['drop', 'B5 G5 D5'], ['drum', '. . . . D3']),
  'mibo-rally/sound/support': effect(0.08, ['pluck', 'D5 D5 G5+B5'], ['shaker', 'C7 C7 G6 C7']),
  'mibo-rally/sound/eat-prop': effect(0.06, ['wood', 'E4 . C4 .'], ['flute', '. . . G4 B4 D5 G5']),
};
