/*
 * Draws the entry's icon: a yellow bubble first, then a white one that overlaps it, with three
 * dots spaced evenly around the white one's middle, x 28.
 */
import { colours, disc, type Pictures } from '../../drawing';
import { shape } from '../../mascot/pen';

const { ink, white, sun } = colours;

/** The ways into the world chat. */
export const pictures: Pictures = {
  'world-chat-entry/icon': {
    width: 68,
    height: 62,
    svg:
      shape('M40 22H52Q65 22 65 35V39Q65 48 58 51L61 59L48 52H40Q28 52 28 40V34Q28 22 40 22z', sun, 4) +
      shape('M19 3H37Q53 3 53 19V23Q53 39 37 39H23L8 48L11 37Q3 33 3 23V19Q3 3 19 3z', white, 4) +
      [17, 28, 39].map((x) => disc(x, 21, 3.4, `fill="${ink}"`)).join(''),
  },
};
