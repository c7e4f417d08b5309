/*
 * Draws a green gem, shrunk to 0.68, with a white star above it near the upper right corner.
 */
import { colours, outlined, type Pictures } from '../../drawing';
import { star } from '../../items/drawings';
import { GREEN, gem } from '../../items/gem';
import { at } from '../../mascot/pen';

export const pictures: Pictures = {
  'wx-shop-entrance/gem': {
    width: 72,
    height: 68,
    svg: at(36, 37, gem(GREEN, 6), 0, 0.68) + star(60, 12, 10, outlined(colours.white, 3)),
  },
};
