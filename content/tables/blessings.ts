/*
 * Turns the sign-in fortunes into the table of blessings, with the rank as the blessing's number.
 */
import { fortunes } from '../sign-in/fortunes';
import type { Source } from '../source';

export const files: Source['files'] = {
  'data/gd_blessing_data.json': fortunes.map(({ id, rank, name, words }) => ({
    id,
    blessingId: rank,
    blessingName: name,
    blessingDesc: words,
  })),
};

export const ownLetters = true;
