import type { Sounds } from '../recipe';

export const sounds: Sounds = {
  /** The light goes on to the next cell, up to twenty times a second. */
  'audio/sound/slot/turntable': { step: 0.02, volume: 0.35, lines: [{ play: 'wood', notes: 'E5', volume: 0.7 }] },
  /** The fairground's bell. */
  'audio/sound/slot/bingo': {
    step: 0.07,
    room: 0.4,
    lines: [
      { play: 'bell', notes: 'C6 E6 G6 C6 E6 G6 C7', volume: 0.35 },
      { play: 'kalimba', notes: 'C5+E5 . . F5+A5 . . G5+C6+E6', volume: 0.5 },
      { play: 'bass', notes: 'C3 . . F3 . . C3', volume: 0.4 },
    ],
  },
  /** Something that flew has reached its place. */
  'mibo-rally/sound/arrive': { step: 0.03, volume: 0.45, lines: [{ play: 'drop', notes: 'A5 E6', volume: 0.7 }] },
};
