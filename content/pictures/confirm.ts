import { emoji, type Pictures } from '../drawing';
import { portrait } from '../mascot/portrait';

/** Who asks when the game has a question. */
export const pictures: Pictures = {
  'confirm/mibo': portrait('#A9DFF8', { mark: 'question' }, 210),
  'confirm/ufo': emoji('flying-saucer', 200),
};
