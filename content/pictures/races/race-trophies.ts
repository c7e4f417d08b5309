import { colours, type Pictures, slab } from '../../drawing';
import { around } from '../../planet/pen';
import { TROPHY, trophies } from '../../race/trophies';

const { width, height } = TROPHY;

/** The trophies of the divisions, and the plate for their names. */
export const pictures: Pictures = {
  ...Object.fromEntries(
    trophies.map((svg, index) => [`race/rank/trophy${index + 1}`, around(width, height, width / 2, height - 4, svg)]),
  ),
  'race/rank/plate': slab({ width: 120, height: 68, radius: 18, face: colours.cream, edge: colours.sunEdge, thick: 7 }),
};
