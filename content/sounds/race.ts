import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  /** A carrot plops into the basket. */
  'audio/sound/radish': {
    step: 0.04,
    volume: 0.6,
    lines: [
      { play: 'drop', notes: 'E5 B5', volume: 0.8 },
      { play: 'wood', notes: 'G4', volume: 0.4 },
    ],
  },
};
