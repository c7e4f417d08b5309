/*
 * Composes the spring pictures from shared pens and exports them by key, as plain gradients or as
 * drawings around a middle at 0,0. Repeated motifs are placed by index: in the clouds, index 5 is
 * column 1 of row 1, so it stands at -40,-46, with odd rows moved by 90, half a step. The eaves'
 * 19 tiles run from -570 to 570 and so pass both ends of the 1100 wide picture.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, curve, oval, patch, scallops, shape } from '../../mascot/pen';
import { around, centred, glow, lantern, many, sparkle, tones } from '../../planet/pen';
import { bags, crackers, curl, dragon } from '../../sign-in/festival';
import { festive, gradient, thingAt, twice } from '../../sign-in/pen';

const { white, cream } = colours;
const { red, deep, gold, jade } = festive;

/**
 * Joins the parts of a bag in the order of their keys, which is also the order of painting. The
 * day must exist in bags, or Object.values throws.
 */
const whole = (day: number): string => Object.values(bags[day]!).join('');
/**
 * A corner ornament from 0,0 to 44,44. The board puts it at -88,-88 and turns it by quarters, so
 * it ends at -44, within the border of 90 that reaches to -30.
 */
const fret = curve('M0,44V0H44M14,44V14H44M28,28h14v14h-14z', gold, 4);

export const pictures: Pictures = {
  'spring/silk': gradient([0.1, '#C93A47'], [0.35, '#F0625A'], [0.65, '#E8504F'], [0.9, '#B5323F']),
  'spring/clouds': centred(
    760,
    400,
    `<g opacity=".3">${many(16, (index) => at((index % 4) * 180 - 310 + (Math.floor(index / 4) % 2) * 90, Math.floor(index / 4) * 100 - 146, curl(gold, 2.5), 0, 0.8))}</g>`,
  ),
  'spring/eaves': around(
    1100,
    190,
    550,
    0,
    twice(at(322, 40, lantern(gold), 0, 1.45) + at(470, 40, lantern(gold), 0, 1.2)) +
      many(
        19,
        (index) =>
          shape(`M${index * 60 - 570},-10v44a30,22 0 0 0 60,0v-44z`, jade, 4.5) +
          shape(oval(index * 60 - 540, 30, 9), gold, 3),
      ),
  ),
  'spring/board': {
    ...centred(
      240,
      240,
      box(-116, -116, 232, 232, 30, outlined(gold, 6)) +
        box(-102, -102, 204, 204, 18, outlined(deep, 4)) +
        many(4, (index) => at(0, 0, at(-88, -88, fret), index * 90)),
    ),
    borders: [90, 90, 90, 90],
  },
  'spring/dragon': centred(640, 240, dragon()),
  'spring/plaque': centred(
    460,
    124,
    twice(shape(scallops(196, 0, 24, 34, 7), gold, 4.5)) +
      box(-196, -56, 392, 112, 26, outlined(gold, 5)) +
      box(-184, -44, 368, 88, 16, outlined(red, 3.5)),
  ),
  'spring/crackers': around(90, 226, 45, 2, crackers()),
  'spring/medallion': centred(
    164,
    164,
    shape(scallops(0, 0, 73, 73, 16), gold, 4) +
      patch(oval(0, 0, 66), '#FFEBC8') +
      curve(oval(0, 0, 58), '#F6CF8E', 2.5),
  ),
  'spring/seal': centred(56, 56, shape(oval(0, 0, 23), jade, 4) + curve('M-11,0L-3,9L11,-9', white, 6.5)),
  'spring/spark': centred(36, 36, shape(sparkle(0, 0, 16), tones.glow, 2)),
  /** The riches that a video brings. */
  'spring/riches': centred(
    460,
    260,
    glow(0, 0, 210, 126, gold, 0.8) +
      at(-132, 100, whole(3), -10, 0.9) +
      at(132, 100, whole(4), 10, 0.9) +
      at(0, 110, whole(0), 0, 1.5) +
      twice(thingAt('coin', 150, -74, 44, 14) + shape(sparkle(96, -96, 14), cream, 2.5)),
  ),
};
