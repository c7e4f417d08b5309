/*
 * Draws small pieces shared by several race views: plain areas, an arrow, bursts of light and two
 * signs. An area is 8 wider than its two corners, so radius 20 gives 48 with borders of 20 and a
 * plain middle to stretch.
 */
import { box, colours, type Drawing, disc, emoji, type Pictures, stroke } from '../../drawing';
import { at, patch, shape } from '../../mascot/pen';
import { sparkle } from '../../toys/home';

const { white, sun, ink, cream } = colours;

/** A rounded area in one colour, to be stretched. The game tints the white ones. */
const area = (radius: number, colour: string): Drawing => ({
  width: 2 * radius + 8,
  height: 2 * radius + 8,
  svg: box(0, 0, 2 * radius + 8, 2 * radius + 8, radius, `fill="${colour}"`),
  borders: [radius, radius, radius, radius],
});

/**
 * Each ray is a triangle with its tip at 0,0 and a base 14 wide. Eight rays stand 45 degrees
 * apart. The length must stay a little below half the picture, as 34 does in 72.
 */
const rays = (count: number, length: number, colour: string, opacity = 1): string =>
  Array.from({ length: count }, (_, ray) =>
    at(0, 0, patch(`M0,0L-7,${-length}H7z`, colour, opacity), (ray * 360) / count),
  ).join('');

/** What the views of the guilds' races have in common. */
export const pictures: Pictures = {
  'guild-race/card': area(20, white),
  'guild-race/card-rim': area(23, ink),
  'guild-race/plate': area(10, white),
  'guild-race/arrow': { width: 26, height: 36, svg: shape('M24,3L3,18L24,33z', white, 4) },
  'guild-race/flash': { width: 72, height: 72, svg: at(36, 36, rays(8, 34, sun) + sparkle(20, white)) },
  'guild-race/light': { width: 96, height: 96, svg: at(48, 48, rays(10, 46, cream, 0.7)) },
  'guild-race/like': emoji('red-heart', 40),
  'guild-race/loading': {
    width: 30,
    height: 30,
    svg: disc(15, 15, 14, `fill="${ink}" opacity=".5"`) + stroke('M15 7A8 8 0 1 1 7 15', white, 3.5),
  },
};
