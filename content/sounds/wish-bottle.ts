/*
 * Gives three short sounds as lines of notes that share one step, so the leading dots of a line
 * decide when its instrument joins. In the first, the shaker has steps 1 to 3, the drop enters on
 * step 6 and the bell on step 11. A dot added to or taken from the front shifts that instrument
 * against the others.
 */
import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  /** The cork goes in, the bottle splashes, and a wish drifts off. */
  'audio/sound/wishing-bottle/send-paper': {
    step: 0.11,
    room: 0.5,
    volume: 0.75,
    lines: [
      { play: 'shaker', notes: 'A5 G5 E5', volume: 0.25 },
      { play: 'drop', notes: '. . . . . D5 . . G4 C5', volume: 0.9 },
      { play: 'breeze', notes: '. . . . . . . . C5 . . G4', volume: 0.16 },
      { play: 'bell', notes: '. . . . . . . . . . G5 C6 D6 E6 G6', volume: 0.4 },
    ],
  },
  /** Water, a net, a cork that pops. */
  'audio/sound/wishing-bottle/get-one-bottle': {
    step: 0.11,
    room: 0.4,
    volume: 0.75,
    lines: [
      { play: 'breeze', notes: 'G4 . . C5 . . . E5', volume: 0.18 },
      { play: 'drop', notes: '. . C5 . E5 . D5 G5 . . . C6', volume: 0.8 },
      { play: 'kalimba', notes: '. . . . . . . . . . . . E5 G5 C6+E6', volume: 0.6 },
    ],
  },
  'audio/sound/wishing-bottle/open-paper': {
    step: 0.045,
    room: 0.15,
    volume: 0.6,
    lines: [
      { play: 'shaker', notes: 'E5 G5 F5 A5 G5 C6 A5 D6', volume: 0.4 },
      { play: 'kalimba', notes: '. . . . . . . G5', volume: 0.35 },
    ],
  },
};
