/*
 * Draws a progress bar as two stretchable pictures, a track and its fill. The fill is 54 high,
 * like the plum groove in the track, so change both together.
 */
import { box, colours, outlined, type Pictures, slab, stroke } from '../../drawing';

const { cream, edge, plum, sun, white } = colours;

/** The fat bar of the screen of updates. */
export const pictures: Pictures = {
  'update/track': {
    ...slab({
      width: 120,
      height: 88,
      radius: 36,
      face: cream,
      edge,
      thick: 10,
      detail: box(12, 12, 96, 54, 27, `fill="${plum}"`),
    }),
    borders: [44, 40, 44, 46],
  },
  'update/fill': {
    width: 60,
    height: 54,
    svg: box(2, 2, 56, 50, 25, outlined(sun, 4)) + stroke('M22 16H38', `${white}aa`, 7),
    borders: [28, 26, 28, 26],
  },
};
