/*
 * Gives the sounds of the map: a numbered family of bites and a handful of single effects. The
 * bites share one recipe and differ only in the notes of their drop line, so a change in `bite` is
 * heard in all of them. The other entries are written out in full.
 */
import type { SoundRecipe, Sounds } from '../recipe';

/** Two crunches and a gulp, each time on other notes. */
const bite = (notes: string): SoundRecipe => ({
  step: 0.06,
  volume: 0.6,
  lines: [
    { play: 'shaker', notes: 'C7 . A6', volume: 0.5 },
    { play: 'wood', notes: 'E4 . C4', volume: 0.4 },
    { play: 'drop', notes: `. ${notes}`, volume: 0.7 },
  ],
});

/**
 * The place in this list gives the number in the path: the first is `Eat1` and the ninth `Eat9`.
 * Add new ones at the end, since one put in between renumbers those after it. `bite` sets a dot in
 * front, so `C5 . E5` sounds on steps 2 and 4, between and after the crunches on 1 and 3.
 */
const bites = [
  'C5 . E5',
  'D5 . G5',
  'E5 . A5',
  'G5 . C6',
  'A5 . E5',
  'C5 E5 G5',
  'G5 E5 C6',
  'D5 A5 D6',
  'E5 G5 A5 C6',
];

/**
 * The generated bites are spread in first, so an entry written below under the same path would
 * replace one of them.
 */
export const sounds: Sounds = {
  ...Object.fromEntries(bites.map((notes, index) => [`audio/sound/world/Eat${index + 1}`, bite(notes)])),
  /** The player's own mibo answers a tap. The next sound is for other players' mibos. */
  'audio/sound/world/mibo1': {
    step: 0.09,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'A5 E6', volume: 0.8 },
      { play: 'flute', notes: '. E6', volume: 0.2 },
    ],
  },
  'audio/sound/world/mibo2': {
    step: 0.08,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'G5 E5 C6', volume: 0.8 },
      { play: 'kalimba', notes: '. . C6', volume: 0.3 },
    ],
  },
  /** A gift comes into sight. */
  'audio/sound/world/gift': {
    step: 0.06,
    room: 0.5,
    volume: 0.4,
    lines: [{ play: 'bell', notes: 'G5 C6 E6 G6', volume: 0.4 }],
  },
  /** The name of a region comes down. */
  'audio/sound/world/bubble': {
    step: 0.11,
    room: 0.4,
    volume: 0.6,
    lines: [
      { play: 'kalimba', notes: 'C5 E5 G5 . E5+C6', volume: 0.6 },
      { play: 'breeze', notes: 'G6', volume: 0.08 },
    ],
  },
  'audio/sound/world/bubble-explosion': {
    step: 0.04,
    room: 0.3,
    lines: [
      { play: 'drum', notes: 'G4', volume: 0.7 },
      { play: 'drop', notes: 'C6 . G6 E6 . C7', volume: 0.5 },
      { play: 'shaker', notes: 'C7', volume: 0.3 },
    ],
  },
  'audio/sound/world/engine': {
    step: 0.07,
    volume: 0.4,
    loop: true,
    lines: [
      { play: 'drum', notes: 'C3 G2 '.repeat(8), volume: 0.5 },
      { play: 'shaker', notes: 'C5 . '.repeat(8), volume: 0.15 },
    ],
  },
};
