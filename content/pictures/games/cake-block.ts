/*
 * Supplies the pictures of a cake theme as ready-made SVG, combining the shared block back with
 * the pastry pen. Index 0 to 3 names the badges cake0 to cake3, while the cookie pen is handed 1
 * to 4.
 */
import { box, colours, disc, outlined, type Pictures } from '../../drawing';
import { framed } from '../../frames';
import { at } from '../../mascot/pen';
import { cookie, flame, littleCake, pastry } from '../../pastry/pen';
import { back } from '../blocks/block';

/**
 * A badge's disc reaches 94 + 24 + 1.5 = 119.5, just inside this width.
 */
const tile = { width: 120, height: 135 };

/** The tiles of theme levels, and the cookies on some of them. */
export const pictures: Pictures = {
  'block/daily/block_bg_cake': back('#FFF7F5', pastry.pink),
  'block/daily/cake_frame': {
    ...tile,
    svg: box(11, 8, 98, 99, 17, `fill="none" stroke="${pastry.biscuit}" stroke-width="7"`),
  },
  ...Object.fromEntries(
    [0, 1, 2, 3].map((index) => [
      `block/daily/cake${index}`,
      { ...tile, svg: disc(94, 26, 24, outlined(colours.white, 3)) + at(94, 26, cookie(22, index + 1)) },
    ]),
  ),
  'match/cookie': framed(120, 135, cookie(40)),
  'match/cake-icon': framed(96, 96, at(0, 6, littleCake + flame(0, -26, 0.6))),
};
