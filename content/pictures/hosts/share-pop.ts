/*
 * Composes three posters, each a background colour with mibos and emoji, where later strings
 * overlap earlier ones.
 */
import { colours, emojiAt, type Pictures } from '../../drawing';
import { poster } from '../../images/posters';
import { at } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';

const { coral, sun, lilac, sky, dawn, haze, white } = colours;

/**
 * Subtracting the size lets mibos of different sizes share a ground line at 200: size 150 is
 * placed at y 50, size 110 at y 90.
 */
const mibo = (x: number, colour: string, size = 130) => at(x, 200 - size, portrait(colour, {}, size).svg);

export const pictures: Pictures = {
  'share-pop/share': poster(
    dawn,
    mibo(50, coral, 150) +
      emojiAt('megaphone', 170, 70, 96) +
      emojiAt('anger-symbol', 30, 24, 48) +
      mibo(290, lilac, 110) +
      mibo(380, sun, 100),
  ),
  'share-pop/help': poster(
    sky,
    mibo(50, white) + emojiAt('sweat-droplets', 140, 40, 50) + emojiAt('ring-buoy', 200, 60, 100) + mibo(320, sun, 150),
  ),
  'share-pop/film': poster(
    haze,
    emojiAt('movie-camera', 50, 56, 130) + mibo(220, sun, 160) + emojiAt('sparkles', 380, 30, 80),
  ),
};
