import { box, colours, type Pictures } from '../../drawing';
import { portrait } from '../../mascot/portrait';

const SIZE = 96;
const mibo = portrait(colours.cream, {}, 112);

/** The face of players who show no picture of themselves. */
export const pictures: Pictures = {
  'head/rank_icon_default': {
    width: SIZE,
    height: SIZE,
    svg: `${box(0, 0, SIZE, SIZE, 0, `fill="${colours.lilac}"`)}
      <g transform="translate(${(SIZE - mibo.width) / 2} 4)">${mibo.svg}</g>`,
  },
};
