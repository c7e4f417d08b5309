/*
 * Draws a sticker of a pink tuft of wool with scissors laid over it.
 */
import type { Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { scissors, tuft } from '../../toys/woolly';

export const pictures: Pictures = {
  'mibo-shearing/entrance': {
    width: 96,
    height: 90,
    svg: at(44, 38, tuft(1, '#FFC9E0', 0.66)) + at(56, 60, scissors(20), 28, 0.56),
  },
};
