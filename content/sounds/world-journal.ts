/*
 * Gives three short sounds whose lines are lined up by counting tokens. In the last one the
 * kalimba climbs for nine steps, and then bell and pad strike their closing chords together on the
 * twelfth, so both need eleven tokens before it.
 */
import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  // The journal is shut.
  'audio/sound/world/off-phone': {
    step: 0.06,
    lines: [
      { play: 'shaker', notes: 'C6 G5 .', volume: 0.3 },
      { play: 'drum', notes: '. . G3', volume: 0.5 },
    ],
  },
  'audio/sound/world/get-achievement': {
    step: 0.1,
    lines: [
      { play: 'bell', notes: 'G5 G5 G5 C6 . E6 . C6+E6+G6', volume: 0.45 },
      { play: 'bass', notes: 'C3 . . E3 . G3 . C3', volume: 0.4 },
    ],
  },
  'audio/sound/world/collect-fortune': {
    step: 0.07,
    lines: [
      { play: 'kalimba', notes: 'C5 D5 E5 G5 A5 C6 D6 E6 G6 . . .', volume: 0.45 },
      { play: 'bell', notes: '. . . . . . . . . . . C6+G6+C7', volume: 0.4 },
      { play: 'pad', notes: 'C4+G4 . . . . . F4+A4 . . . . C4+E4+G4', volume: 0.3 },
    ],
  },
};
