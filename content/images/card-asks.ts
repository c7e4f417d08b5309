/*
 * Builds one JPG picture for each card in the bags of the seasons when the module loads. The plea
 * is composed once and shared, while the burst and the framed scene depend on the bag and the
 * card. Card ids name the files, so two cards with one id would leave just the later picture.
 */
import { airOf } from '../album/backdrops';
import { framed } from '../album/frames';
import { sceneOf } from '../album/scenes';
import { seasons } from '../album/seasons';
import { burst, HEIGHT, hill, posed, WIDTH, words } from '../cards/props';
import { colours } from '../drawing';
import { lettering } from '../lettering';
import { pink } from '../mascot/dyes';
import { at } from '../mascot/pen';
import type { Source } from '../source';

/** What friends see of a link that asks for a card. */

/** There are hundreds, so each has no more pixels than a chat shows. */
const SCALE = 2 / 3;

const plea =
  hill(346) +
  at(122, 62, words('就差这张', 52, 220), -4) +
  at(122, 126, words('送我吧!', 52, 220, colours.sun), -4) +
  at(116, 384, posed({ fluff: pink }, 'amazed'), 4, 0.72);

export const images: Source['images'] = Object.fromEntries(
  seasons
    .flatMap(({ bags }) => bags)
    .flatMap((bag) =>
      bag.cards.map((card) => {
        const name = at(0, 106, lettering(card.name, { size: 26, fill: colours.white }));
        const svg =
          burst(airOf(bag.backdrop), 360, 196) +
          plea +
          at(360, 200, framed(sceneOf(card, bag), card.stars) + name, 5, 1.18);
        // Rounded down to whole pixels, while the drawing itself shrinks by exactly `SCALE`, so
        // less than one pixel can be cut off at the right and bottom.
        const size = { width: Math.floor(WIDTH * SCALE), height: Math.floor(HEIGHT * SCALE) };
        return [`images/card/${card.id}.jpg`, { ...size, svg: at(0, 0, svg, 0, SCALE) }];
      }),
    ),
);
