import type { Sounds } from '../recipe';

/** A handful of coins springs up: the more there are, the longer it rings. */
const handful = (notes: string): Sounds[string] => ({
  step: 0.04,
  room: 0.3,
  volume: 0.6,
  lines: [
    { play: 'bell', notes, volume: 0.45 },
    { play: 'shaker', notes: 'C7 . C7', volume: 0.2 },
  ],
});

/** Coins and diamonds on their way to a counter. Arrivals come ten a second, so they are short and soft. */
export const sounds: Sounds = {
  'planet/sound/disappear_gold_5': handful('G5 C6'),
  'planet/sound/disappear_gold_10': handful('E5 G5 C6 E6'),
  'planet/sound/disappear_gold_100': handful('C5 G5 E5 C6 G5 E6 C6 G6'),
  'planet/sound/gold_fly': { step: 0.02, volume: 0.4, lines: [{ play: 'kalimba', notes: 'B5 E6', volume: 0.6 }] },
  'planet/sound/diamond_fly': { step: 0.02, volume: 0.35, lines: [{ play: 'bell', notes: 'E6 A6', volume: 0.5 }] },
};
