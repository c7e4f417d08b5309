/*
 * Draws a small slot machine straight in the picture's own coordinates, without a shifted origin.
 */
import { box, colours, disc, outlined, type Pictures, piped } from '../../drawing';
import { star } from '../../items/drawings';

const { cream, coral, sun, mintEdge, lilacEdge, alarm, haze } = colours;

/**
 * The lever comes first, so that the body hides its inner end. The three stars stand 15.5 apart,
 * with the second at 35, the middle of the cream window.
 */
export const pictures: Pictures = {
  /** The slot machine of returning players, as small as a sticker. */
  'returning-entrance/machine': {
    width: 84,
    height: 80,
    svg:
      piped('M64 54H75V30', haze, 3, 3) +
      disc(75, 24, 6.5, outlined(alarm, 3.5)) +
      box(3, 16, 64, 60, 13, outlined(coral, 4)) +
      box(12, 3, 46, 20, 10, outlined(sun, 4)) +
      box(9, 31, 52, 27, 7, outlined(cream, 3.5)) +
      [lilacEdge, alarm, mintEdge]
        .map((colour, index) => star(19.5 + index * 15.5, 45, 7.5, `fill="${colour}"`))
        .join('') +
      box(25, 64, 20, 5, 2.5, `fill="${cream}"`),
  },
};
