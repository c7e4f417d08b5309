import type { Sounds } from '../recipe';

/** What belongs to single moments of a game. */
export const sounds: Sounds = {
  /** The UFO hovers. */
  'audio/sound/UFO1': {
    step: 0.14,
    room: 0.5,
    volume: 0.5,
    loop: true,
    lines: [
      { play: 'flute', notes: 'E5 G5 B5 G5 F#5 A5 C6 A5', volume: 0.3 },
      { play: 'pad', notes: 'E4+B4 . . . D4+A4 . . .', volume: 0.3 },
      { play: 'bell', notes: '. . E6 . . . D6 .', volume: 0.12 },
    ],
  },
};
