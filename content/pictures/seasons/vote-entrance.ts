/*
 * Draws a heart-shaped stroke with a crayon emoji over it, as one 72 by 72 picture.
 */
import { colours, emojiAt, type Pictures, stroke } from '../../drawing';

export const pictures: Pictures = {
  'vote-entrance/crayon': {
    width: 72,
    height: 72,
    svg:
      stroke('M26 66Q2 50 4 36Q10 22 26 36Q40 22 48 36Q50 50 26 66', colours.alarm, 6) + emojiAt('crayon', 20, 0, 52),
  },
};
