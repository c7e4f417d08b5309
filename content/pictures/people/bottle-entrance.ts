/*
 * Shows the drift bottle tilted by 24 degrees and shrunk to 0.22.
 */
import type { Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { bottle } from '../../toys/drift-bottle';

export const pictures: Pictures = {
  'bottle-entrance/bottle': { width: 76, height: 84, svg: at(35, 47, bottle, 24, 0.22) },
};
