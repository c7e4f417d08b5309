/*
 * Draws the parts of the linked game: cabinet, toy shelf, boards, prize box, string, lamps and
 * signs. Some are whole scenes; others are small tiles, and two of those carry borders that tell
 * which rims keep their size when the picture is stretched.
 */
import { box, colours, disc, emojiAt, outlined, type Pictures, slab, stroke } from '../../drawing';
import { toyStar } from '../../linkage/parts';
import { wood } from '../../mascot/dyes';
import { at, curve, oval, patch, shade, shape } from '../../mascot/pen';
import { centred, glow, many, scatter, sparkle, star } from '../../planet/pen';

const { ink, white, cream, edge, sun, sunEdge, mint, lilac, lilacEdge, coral, night, nightEdge } = colours;
/**
 * Shared by the painted shelf and the separate board, so that the two match.
 */
const BOARD = '#F0C890';
/**
 * SHELF is the height of the shelf's upper edge. The toys are placed from it and reach 2 to 6
 * below it; the board is painted later and hides their feet.
 */
const [WIDTH, SHELF] = [660, 300];

/**
 * The star's middle lies 0.7 of its size below the thread's end, so the star covers that end. With
 * length 56 and size 22 the middle is at 71.4.
 */
const hanging = (x: number, length: number, size: number, colour: string): string =>
  curve(`M${x},0V${length}`, lilac, 3) + shape(star(x, length + size * 0.7, size), colour, 4);

/** The upper shelf. The mibo stands in its middle. */
const toys =
  many(26, (index) =>
    patch(
      sparkle(10 + 640 * scatter(index, 1), 20 + 220 * scatter(index, 2), 4 + 7 * scatter(index, 3)),
      index % 3 ? white : sun,
      0.8,
    ),
  ) +
  glow(WIDTH / 2, 190, 190, 130, sun, 0.45) +
  hanging(46, 56, 22, sun) +
  hanging(128, 84, 16, mint) +
  hanging(528, 70, 17, coral) +
  hanging(610, 48, 23, sun) +
  emojiAt('teddy-bear', 8, SHELF - 124, 128) +
  emojiAt('locomotive', 124, SHELF - 86, 92) +
  emojiAt('nesting-dolls', 458, SHELF - 86, 88) +
  emojiAt('rocket', 536, SHELF - 118, 120) +
  box(2, SHELF, WIDTH - 4, 26, 8, outlined(BOARD, 4)) +
  stroke(`M20,${SHELF + 9}H${WIDTH - 20}`, '#FFE7BE', 4);

/** What a prize stands in: a toy box with a window. */
const toyBox =
  box(3, 3, 164, 158, 20, outlined(lilacEdge, 4)) +
  box(13, 13, 144, 138, 13, `fill="${cream}"`) +
  patch(sparkle(28, 30, 9) + sparkle(142, 40, 6), edge);

/**
 * The cabinet's borders leave a middle of 16 by 16: 128 - 56 - 56 across and 142 - 56 - 70 down.
 * The 70 is 56 plus the 14 of `thick`, so a thicker edge needs a larger border.
 */
export const pictures: Pictures = {
  'linkage/cabinet': {
    ...slab({
      width: 128,
      height: 142,
      radius: 48,
      face: wood,
      edge: shade(wood, 0.3),
      thick: 14,
      detail: box(23, 23, 82, 82, 30, outlined(nightEdge, 4)),
    }),
    borders: [56, 56, 56, 70],
  },
  'linkage/toys': { width: WIDTH, height: 340, svg: toys },
  'linkage/board': slab({ width: 40, height: 30, radius: 8, face: BOARD, line: 4 }),
  'linkage/box': { width: 170, height: 164, svg: toyBox },
  'linkage/string': {
    width: 16,
    height: 24,
    svg: patch('M0,0H16V24H0z', ink) + patch('M0,4H16V20H0z', night),
    borders: [2, 0, 2, 0],
  },
  'linkage/light': { width: 16, height: 16, svg: patch('M0,0H16V16H0z', sun) + patch('M0,11H16V16H0z', sunEdge) },
  // The game tints it. It is no plain white, else its green would be glaring.
  'linkage/lamp': centred(88, 88, disc(0, 0, 41, outlined('#FFD2FF', 5)) + patch(oval(0, 0, 31), '#C8A8C8')),
  'linkage/star': centred(88, 88, toyStar),
  'linkage/tick': centred(68, 68, disc(0, 0, 30, outlined(mint, 4)) + stroke('M-14,0L-4,11L15,-11', ink, 8)),
  'linkage/help': centred(
    96,
    96,
    shape(star(0, 4, 47), lilac, 4) +
      at(
        0,
        4,
        stroke('M-11,-9C-11,-24 12,-24 12,-10C12,-2 0,-2 0,7', ink, 8) + disc(0, 20, 5, `fill="${ink}"`),
        0,
        0.74,
      ),
  ),
};
