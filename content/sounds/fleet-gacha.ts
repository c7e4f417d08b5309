/*
 * Describes the two sounds of a capsule machine as layered lines on a shared step, with no loop.
 */
import type { Sounds } from '../recipe';

/**
 * In machine-start the drop waits 22 tokens, so the capsule first lands at 22 × 0.07 = 1.54
 * seconds, after the ratchet's last knock at 18 × 0.07 = 1.26. Lengthening the ratchet means
 * adding dots here too.
 */
export const sounds: Sounds = {
  /** A coin, two turns of the ratchet over a music box, and a capsule that hops out. */
  'audio/sound/gacha/machine-start': {
    step: 0.07,
    room: 0.25,
    lines: [
      { play: 'bell', notes: 'B6 E7', volume: 0.3 },
      { play: 'wood', notes: '. . . C5 D5 C5 D5 C5 D5 G5 . . C5 D5 C5 D5 C5 D5 G5', volume: 0.55 },
      { play: 'shaker', notes: '. . . . C7 . G6 C7 . G6 C7 . G6 C7 . G6 C7 . G6 C7', volume: 0.3 },
      { play: 'kalimba', notes: '. . . C5 . E5 . G5 . E5 . F5 . A5 . C6 . D6 . E6', volume: 0.4 },
      { play: 'drop', notes: `${'. '.repeat(22)}G4 . . . . C5 . . . E5`, volume: 0.8 },
    ],
  },
  'audio/sound/gacha/capsule-open': {
    step: 0.05,
    room: 0.5,
    lines: [
      { play: 'drop', notes: 'C5', volume: 0.9 },
      { play: 'bell', notes: '. G5 C6 E6 G6 C7 . E7', volume: 0.32 },
      { play: 'pad', notes: 'C4+G4+E5', volume: 0.25 },
    ],
  },
};
