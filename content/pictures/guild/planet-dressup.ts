/*
 * Collects the small pictures of the furniture editor and a few things from the lobby. Drawings
 * are made around 0, 0 and then put on a canvas, by `centred` in its middle or by `around` at a
 * chosen point, such as a foot. The three signs are filed under a dialog's icon names, numbered
 * from 1 by their order in the list.
 */
import { colours, type Pictures, piped } from '../../drawing';
import { coin, statue } from '../../furniture/fundraising';
import { line, painted, rect, solid } from '../../furniture/pen';
import { at, oval, patch } from '../../mascot/pen';
import { around, blossom, centred, many, sparkle, tones } from '../../planet/pen';

const { white, cream, coral, sun, mint, lilac, sky, ink } = colours;
const { wood, woodEdge, pink } = tones;

/**
 * Lines split the front into four rooms; the one at the lower left gets no patch and stays cream.
 * The roof follows the walls, since it reaches 2 below their top and hides that edge.
 */
const dollsHouse =
  solid(rect(-27, -10, 54, 44), cream) +
  patch(rect(-25, -8, 25, 20) + rect(0, 12, 25, 20), pink) +
  patch(rect(0, -8, 25, 20), sky) +
  line('M0,-10V34M-27,12H27') +
  solid('M0,-37L37,-8H-37z', coral) +
  solid(oval(0, -19, 5), sun, 2.5);

/** The signs on the editor's tabs, by the furniture's types from 1. */
const signs = [
  solid('M-16,-2v20h7v-20zM9,-2v20h7v-20z', woodEdge, 3) + solid(oval(0, -6, 23, 11), wood, 3),
  line('M0,4V-8') + solid('M-11,2H11L8,21H-8z', coral, 3) + at(0, -11, blossom(white), 0, 0.9),
  painted(rect(-19, -19, 38, 38, 5), cream, patch(rect(-19, -19, 19, 19) + rect(0, 0, 19, 19), lilac), 3),
];

/**
 * The bracket for the upper left corner; the frame repeats it at 90, 180 and 270 degrees. It has
 * to stay within the 56 of the frame's borders, or it would be stretched too.
 */
const bracket = piped('M-54,-22V-36Q-54,-54 -36,-54H-22', white, 8, 3);
/**
 * Half of a ring: the picture adds the same arrow turned by 180 degrees.
 */
const arrow = line('M-12,-4A13,13 0 0 1 11,-7M12,-15v9h-9', ink, 3.5);

/** What the lobby needs for its furniture: the statue, and the frames and signs of the editor. */
export const pictures: Pictures = {
  'planet-dressup/statue': around(160, 240, 80, 216, statue),
  'planet-dressup/needle': around(14, 30, 7, 24, solid('M-3,0L0,-22L3,0z', ink, 2) + solid(oval(0, 0, 4), sun, 2.5)),
  'planet-dressup/coin': centred(72, 72, at(0, 0, coin, 0, 1.2)),
  'planet-dressup/spark': centred(48, 48, patch(sparkle(0, 0, 23), white)),
  'planet-dressup/shop': centred(80, 80, dollsHouse),
  /** It is tinted, and stretched between its corners. */
  'planet-dressup/frame': {
    ...centred(
      128,
      128,
      line(rect(-54, -54, 108, 108, 18), white, 3) + many(4, (index) => at(0, 0, bracket, index * 90)),
    ),
    borders: [56, 56, 56, 56],
  },
  'planet-dressup/change': centred(56, 56, solid(oval(0, 0, 25), sun) + arrow + at(0, 0, arrow, 180)),
  'planet-dressup/placed': centred(48, 48, solid(oval(0, 0, 20), mint) + line('M-9,0l6,7l12,-14', ink, 5)),
  'planet-dressup/fold': centred(
    120,
    72,
    solid(rect(-56, -32, 112, 90, 22), cream, 5) + line('M-18,-10L0,8L18,-10', ink, 8),
  ),
  ...Object.fromEntries(
    signs.map((sign, index) => [`pop-dialog/dialog-planet-dressup/image/icon-${index + 1}`, centred(52, 52, sign)]),
  ),
};
