/*
 * Composes six pieces of background music and a set of effects for a card game, then publishes
 * them under one prefix. A piece takes a lead instrument, a string of chord letters and a melody;
 * piece derives the accompaniment from the letters through CHORDS, so only the melody is written
 * out. The results get their names from their order in pieces and join the effects in one table.
 */
import type { Line, SoundRecipe, Sounds } from '../recipe';

/** Root, and the notes that are struck off the beat. */
const CHORDS: Record<string, [root: string, fifth: string, notes: string]> = {
  C: ['C3', 'G2', 'E4+G4+C5'],
  F: ['F2', 'C3', 'F4+A4+C5'],
  G: ['G2', 'D3', 'D4+G4+B4'],
  a: ['A2', 'E3', 'E4+A4+C5'],
  d: ['D3', 'A2', 'D4+F4+A4'],
  e: ['E2', 'B2', 'E4+G4+B4'],
};

/** Eight bars of calypso, a chord each. All pieces are equally long, 16 seconds, and one leads into the next. */
function piece(play: Line['play'], chords: string, notes: string): SoundRecipe {
  // Spreads the string into single characters, so a chord name must be one letter, and case
  // counts: a is not A. A letter missing from CHORDS arrives as undefined and throws while the
  // module loads, when pluck or bass takes it apart. For a, the bass bar reads A2 . . E3 . . A2 .
  // in full.
  const bars = (bar: (chord: (typeof CHORDS)[string]) => string) =>
    [...chords].map((name) => bar(CHORDS[name]!)).join(' | ');
  // Eight letters give 64 tokens, and 64 × 0.25 is the 16 seconds. Nothing checks the melody's
  // length, so notes must also hold 64. The drop's pattern is fixed at 2 × 32 tokens and does not
  // follow the number of chords; it sounds at the end of each half, from 7.5 and 15.5 seconds.
  return {
    step: 0.25,
    room: 0.35,
    volume: 0.7,
    lines: [
      { play, volume: 0.3, notes },
      { play: 'pluck', volume: 0.09, notes: bars(([, , chord]) => `. ${chord} . ${chord} . ${chord} ${chord} .`) },
      { play: 'bass', volume: 0.24, notes: bars(([root, fifth]) => `${root} . . ${fifth} . . ${root} .`) },
      { play: 'shaker', volume: 0.05, notes: bars(() => 'C7 . C7 C7 C7 . C7 C7') },
      { play: 'drop', volume: 0.08, notes: `${'. '.repeat(30)} G5 C6 `.repeat(2) },
    ],
  };
}

// biome-ignore format: four bars a line
const pieces = [
  piece('bell', 'CFCGCFGC', `
    . . . . G5 . E5 .    | . . . . A5 . F5 .    | G5 . . E5 . . C5 .  | D5 . . . . . . .
    E5 . G5 C6 . G5 E5 . | F5 . A5 C6 . A5 F5 . | G5 . B5 . D6 . B5 . | C6 . . . . . . .`),
  piece('kalimba', 'CCFGCaGC', `
    E5 E5 . G5 . E5 C5 . | G5 . . E5 G5 . . .   | A5 A5 . C6 . A5 F5 . | G5 . . D5 . . . .
    E5 E5 . G5 . E5 C5 . | A5 . . E5 A5 . C6 .  | B5 . G5 . D5 . F5 .  | E5 . . C5 . . . .`),
  piece('flute', 'FGeadGCG', `
    A5 . . C6 . . A5 .   | B5 . . G5 . . . .    | G5 . . B5 . . G5 .  | A5 . . E5 . . . .
    F5 . A5 . D6 . A5 .  | G5 . B5 . D6 . . .   | C6 . G5 E5 . G5 . . | D5 . . . . . . .`),
  piece('kalimba', 'aFCGaFGC', `
    A5 . E5 A5 . C6 B5 . | A5 . . F5 . . . .    | G5 . E5 G5 . C6 G5 . | D5 . . G5 . . . .
    C6 . B5 A5 . E5 A5 . | F5 . A5 C6 . A5 . .  | B5 . D6 B5 . G5 . .  | C6 . G5 . E5 . . .`),
  piece('bell', 'CeFCdCGG', `
    C6 . . G5 . . E5 .   | B5 . . G5 . . . .    | A5 . . F5 . A5 C6 . | G5 . . . . . . .
    F5 . . A5 . . D6 .   | E6 . . C6 . G5 . .   | D6 . B5 . G5 . A5 . | B5 . . . . . . .`),
  piece('flute', 'FCGCFCGC', `
    C6 C6 . A5 . F5 A5 . | G5 . E5 . C5 . . .   | D5 D5 . G5 . B5 G5 . | E5 . G5 . . . . .
    C6 C6 . A5 . C6 D6 . | E6 . C6 . G5 . . .   | F5 . D5 G5 . B5 D6 . | C6 . . . . . . .`),
];

/**
 * Each instrument brings its own loudness as the third item, while volume applies to the whole
 * recipe.
 */
const effect = (step: number, volume: number, ...lines: [Line['play'], string, number][]): SoundRecipe => ({
  step,
  volume,
  room: 0.2,
  lines: lines.map(([play, notes, loudness]) => ({ play, notes, volume: loudness })),
});

/**
 * The pieces become bg0 to bg5 by position, so reordering them changes which music a name plays.
 * The jingles count from 1 instead, Exp1 to Exp4. In a literal with spreads a later key replaces
 * an equal earlier one, so names must not repeat.
 */
const effects: Sounds = {
  ...Object.fromEntries(pieces.map((each, index) => [`bg${index}`, each])),
  /** An animal leaves the water. */
  click: effect(0.04, 0.7, ['drop', 'G5 C6 E6', 0.8], ['shaker', 'C7 . G6', 0.25]),
  /** A rubbery bump. */
  Invalid_click: effect(0.07, 0.6, ['drum', 'D3 A2', 0.7], ['wood', 'D4', 0.3]),
  card_prop: effect(0.045, 0.6, ['drop', 'C5', 0.6], ['bell', '. G6 C7', 0.3]),
  card_prompt: effect(0.09, 0.55, ['kalimba', 'E6 C6 E6', 0.6]),
  deal: effect(0.12, 0.6, ['flute', 'G5 E5 . G5 C6', 0.6]),
  revive: effect(0.07, 0.8, ['kalimba', 'C5 E5 G5 C6 E6 G6 C6+E6+C7', 0.6], ['breeze', 'C6 . . C7', 0.15]),
  random_prop: effect(0.03, 0.4, ['drop', 'E6 A6', 0.6]),
  /** Three bites. */
  Eat1: effect(0.07, 0.6, ['wood', 'C4 . D4 . C4', 0.7], ['shaker', 'G6 C7 G6 C7 G6', 0.25]),
  /** Four jingles, each a step above the one before. */
  ...Object.fromEntries(
    ['C5 E5 G5', 'D5 F5 A5', 'E5 G5 B5', 'G5 B5 D6+G6'].map((notes, index) => [
      `Exp${index + 1}`,
      effect(0.06, 0.6, ['kalimba', notes, 0.6]),
    ]),
  ),
  switch_level: effect(0.08, 0.6, ['flute', 'G5 . C6 E6', 0.5], ['breeze', 'C6 . . C7', 0.15]),
};

/**
 * Adds the path last, so bg0 is published as stack-card/sound/bg0. Case is kept, as in
 * Invalid_click.
 */
export const sounds: Sounds = Object.fromEntries(
  Object.entries(effects).map(([name, recipe]) => [`stack-card/sound/${name}`, recipe]),
);
