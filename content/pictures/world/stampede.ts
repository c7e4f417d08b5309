/*
 * Draws one cream cloud of dust as a ring of scallops with an outline.
 */
import { colours, type Pictures } from '../../drawing';
import { scallops, shape } from '../../mascot/pen';

export const pictures: Pictures = {
  /** The dust of many feet. */
  'stampede/dust': { width: 96, height: 76, svg: shape(scallops(48, 38, 33, 23, 7), colours.cream, 4) },
};
