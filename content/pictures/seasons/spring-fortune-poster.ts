/*
 * Draws the poster from back to front: red ground, curls and glints, a pale ledge, lanterns and
 * ingots, then the five signs and the figure. The signs stand 78 apart in a shallow arch: the
 * middle one is at -160, its neighbours at -153 and the outer ones at -132.
 */
import { box, outlined, type Pictures } from '../../drawing';
import { poster } from '../../frames';
import { at } from '../../mascot/pen';
import { many } from '../../planet/pen';
import { glint } from '../../shop/wares';
import { curl } from '../../sign-in/festival';
import { festive, twice } from '../../sign-in/pen';
import { ingot, lantern, looks, luck } from '../../spring-fortune/pen';

const { deep, gold } = festive;

/** The five blessings over the bringer of luck. */
export const pictures: Pictures = {
  'spring-fortune/image/poster': poster(
    box(-280, -210, 560, 420, 0, `fill="${deep}"`) +
      twice(
        at(200, 40, curl('#D9585C', 5)) +
          at(110, -70, curl('#D9585C', 4), 0, 0.7) +
          glint(150, -10, 30, gold) +
          glint(246, 84, 22, gold),
      ) +
      box(-290, 140, 580, 80, 0, outlined('#FFE9B8', 4.5)) +
      twice(lantern(236, -208, 1.15) + ingot(216, 166, 1.1)) +
      many(5, (index) => luck(index * 78 - 156, -160 + 7 * (index - 2) ** 2, 78, [...'禄寿福喜财'][index])) +
      at(0, 180, looks[4]!, 0, 1.6),
  ),
};
