/*
 * Draws a light with rays and a laurel for a dialog, both around 0, 0.
 */
import type { Pictures } from '../../drawing';
import { at } from '../../mascot/pen';
import { twin } from '../../mascot/wear/tailor';
import { centred, glow, many, rays } from '../../planet/pen';
import { flat, paints, rod, twinkle } from '../../world/effects/pen';

const leaf = flat('M0,0Q-13,-20 0,-40Q13,-20 0,0z', paints.mint);
/**
 * Only the right half is drawn here, and twin makes the pair. Both leaves of each pair turn
 * further back along the stem: 10, -12, -34 degrees for the first.
 */
const twig =
  rod('M180,44Q252,36 258,-36', paints.mintEdge, 4) +
  many(3, (pair) =>
    at([212, 240, 255][pair]!, [37, 16, -14][pair]!, at(0, 0, leaf, 10 - pair * 22) + at(0, 0, leaf, 110 - pair * 26)),
  ) +
  at(258, -34, leaf, 4);

/** The dialog that offers an activity's title. */
export const pictures: Pictures = {
  'world-flag/light': centred(440, 440, glow(0, 0, 200, 200, paints.glow, 0.5) + rays(0, 216)),
  'world-flag/laurel': centred(620, 170, twin(twig, at(206, -58, twinkle(16)))),
};
