/*
 * Makes one square icon for each pair of subjects, a large emoji with a small one over its lower
 * right corner. Files are numbered from 1 by position, so the order of `subjects` must stay in
 * step with the server's list.
 */
import { box, colours, disc, emojiAt, type Pictures } from '../drawing';

const { sky, dawn, mint, lilac, sun, coral, white } = colours;
const grounds = [sky, dawn, mint, lilac, sun, coral];

/** What the invented games of the wall are about, in the order of the server's list. */
const subjects = [
  ['dumpling', 'chopsticks'],
  ['cat-face', 'package'],
  ['grapes', 'abacus'],
  ['fishing-pole', 'tropical-fish'],
  ['castle', 'shield'],
  ['bubble-tea', 'coin'],
  ['penguin', 'snowflake'],
  ['tractor', 'ear-of-corn'],
  ['puzzle-piece', 'light-bulb'],
  ['snail', 'chequered-flag'],
  ['socks', 'magnifying-glass-tilted-left'],
  ['duck', 'musical-note'],
  ['potted-plant', 'droplet'],
  ['owl', 'books'],
] as const;

export const images: Pictures = Object.fromEntries(
  subjects.map(([main, aside], place) => {
    // The six grounds repeat in turn, so the seventh icon is on the colour of the first, and
    // adding subjects needs no new colours.
    const ground =
      box(0, 0, 128, 128, 0, `fill="${grounds[place % grounds.length]}"`) +
      disc(58, 58, 50, `fill="${white}" opacity=".45"`);
    return [
      `images/wall/${place + 1}.png`,
      { width: 128, height: 128, svg: ground + emojiAt(main, 14, 12, 88) + emojiAt(aside, 70, 70, 48) },
    ];
  }),
);
