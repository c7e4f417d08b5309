import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  /** A camera clicks, and a view opens. */
  'audio/sound/world/region': {
    step: 0.07,
    room: 0.5,
    lines: [
      { play: 'wood', notes: 'C6 G5', volume: 0.6 },
      { play: 'shaker', notes: 'C7 G6', volume: 0.3 },
      { play: 'kalimba', notes: '. . . G4 C5 D5 G5 . C6+E6', volume: 0.55 },
      { play: 'flute', notes: '. . . . . . . . G5', volume: 0.25 },
    ],
  },
  /** Chopsticks on a bowl, and the bell of the kitchen. */
  'audio/sound/world/food': {
    step: 0.08,
    room: 0.3,
    lines: [
      { play: 'wood', notes: 'E6 E6 . A5', volume: 0.55 },
      { play: 'drop', notes: '. . . . C5 E5', volume: 0.6 },
      { play: 'bell', notes: '. . . . . . A6', volume: 0.4 },
    ],
  },
  /** A tit nearby. */
  'audio/sound/world/bird1': {
    step: 0.06,
    room: 0.6,
    volume: 0.3,
    lines: [{ play: 'drop', notes: 'E7 . C7 . E7 . C7 . . G7 G7 G7 E7', volume: 0.6 }],
  },
  /** A cuckoo far away. */
  'audio/sound/world/bird2': {
    step: 0.17,
    room: 0.8,
    volume: 0.25,
    lines: [{ play: 'flute', notes: 'A5 . F5 . . . A5 . F5', volume: 0.6 }],
  },
};
