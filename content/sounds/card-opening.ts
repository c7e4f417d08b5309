/*
 * Holds the sounds for opening a bag of cards, each a few instruments playing over one shared
 * step.
 */
import type { Sounds } from '../recipe';

/**
 * In the notes a dot lets a step pass, and a plus strikes notes together. In the rank-up both drum
 * and pluck fill 20 steps of 0.075, 1.5 in all. The drum's gaps shrink from 5 steps to 4, 3, 2 and
 * at last 1, which makes the climb hurry.
 */
export const sounds: Sounds = {
  /** The bag pops up, and its foil crinkles. */
  'card/sound/card-box-show': {
    step: 0.06,
    room: 0.25,
    volume: 0.7,
    lines: [
      { play: 'drop', notes: 'G4 . C5', volume: 0.8 },
      { play: 'kalimba', notes: '. E5 G5 C6', volume: 0.5 },
      { play: 'shaker', notes: '. . . . . . . A6 . F6 C7 . G6 D7 A6 E7 B6 E7 D7', volume: 0.4 },
    ],
  },
  'card/sound/rip-card-bag': {
    step: 0.022,
    room: 0.3,
    volume: 0.8,
    lines: [
      { play: 'shaker', notes: 'C5 E5 D5 G5 F5 A5 G5 C6 B5 E6 D6 G6 A6 C7', volume: 0.7 },
      { play: 'wood', notes: 'C5 . D5 . E5 G5 . A5 C6', volume: 0.2 },
      { play: 'bell', notes: '. . . . . . . . . . . . . . G5 . . C6 . . E6 . . G6', volume: 0.35 },
    ],
  },
  /** It climbs, and holds its breath just before a card of five stars shows its face. */
  'card/sound/ui_card_rankup': {
    step: 0.075,
    room: 0.55,
    volume: 0.8,
    lines: [
      { play: 'pad', notes: 'B3+F#4 . . . . . . . B3+F#4+A4', volume: 0.3 },
      { play: 'drum', notes: 'B2 . . . . B2 . . . B2 . . B2 . B2 . B2 B2 B2 B2', volume: 0.55 },
      { play: 'pluck', notes: 'B3 . . D#4 . . F#4 . A4 . B4 . D#5 F#5 A5 B5 D#6 F#6 A6 B6', volume: 0.5 },
      { play: 'breeze', notes: '. . . . . . . . C5 . . . G5 . . . E6', volume: 0.14 },
    ],
  },
};
