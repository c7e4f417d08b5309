import type { Pictures } from '../drawing';
import { at } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { parked } from '../toys/ufo';

/** The mibo that asks the game's questions. */
export const pictures: Pictures = {
  'confirm/mibo': portrait('#A9DFF8', { mark: 'question' }, 210),
  'confirm/ufo': { width: 230, height: 202, svg: at(115, 137, parked, 0, 0.72) },
};
