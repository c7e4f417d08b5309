import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  /** A star leaves its card. Five come in a second. */
  'pop-dialog/dialog-planet-task/sound/fly_star': {
    step: 0.035,
    room: 0.3,
    volume: 0.45,
    lines: [{ play: 'bell', notes: 'G5 C6 G6', volume: 0.5 }],
  },
};
