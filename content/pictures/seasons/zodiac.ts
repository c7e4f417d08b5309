import { CAMPS } from '#schema/zodiac';
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, oval, patch, scallops, shape } from '../../mascot/pen';
import { centred, many } from '../../planet/pen';
import { crescent, DEEP_RED, drop, flower, lace, PAPER, RED, ring, smallSign } from '../../zodiac/paper-cut';

const { sun, sunEdge, sand, white, ink } = colours;

/** The key pattern in a corner of the window, drawn for the upper left one. */
const fret = stroke('M24,66H38V38H66V24M38,52H52V24M24,52H38', RED, 4);
const corners = [
  [0, 0, 1, 1],
  [160, 0, -1, 1],
  [0, 160, 1, -1],
  [160, 160, -1, -1],
].map(([x, y, wide, tall]) => `<g transform="translate(${x} ${y}) scale(${wide} ${tall})">${fret}</g>`);

const window: Drawing = {
  ...slab({
    width: 160,
    height: 174,
    radius: 34,
    face: RED,
    edge: DEEP_RED,
    thick: 14,
    detail:
      box(13, 13, 134, 134, 25, `fill="none" stroke="${sun}" stroke-width="3"`) +
      box(22, 22, 116, 116, 16, `fill="${PAPER}"`) +
      corners.join(''),
  }),
  borders: [72, 72, 72, 86],
};

const banner =
  shape('M-30,-48H30V44L20,32L10,46L0,32L-10,46L-20,32L-30,44z', RED, 3) +
  at(0, -8, flower(), 0, 1.5) +
  many(
    3,
    (index) => at(-17 + 17 * index, 18, patch(crescent, PAPER), 0, 0.7) + patch(oval(-17 + 17 * index, -37, 3), sun),
  );

/** A knob of gold with a sign on it. */
const knob = (sign: string): Drawing =>
  centred(
    92,
    98,
    shape(scallops(0, 4, 37, 37, 10), sunEdge, 4) + shape(scallops(0, -3, 37, 37, 10), sun, 4) + at(0, -3, sign),
  );

export const pictures: Pictures = {
  'zodiac/window': window,
  'zodiac/banner': centred(66, 100, banner),
  'zodiac/seal': centred(
    120,
    120,
    at(0, 0, box(-42, -42, 84, 84, 12, outlined(sun)) + box(-33, -33, 66, 66, 6, `fill="${RED}"`), 45),
  ),
  'zodiac/left': knob(stroke('M7,-16L-9,0L7,16', ink, 9)),
  'zodiac/right': knob(stroke('M-7,-16L9,0L-7,16', ink, 9)),
  'zodiac/help': knob(stroke('M-11,-9C-11,-24 12,-24 12,-10C12,-2 0,-2 0,7', ink, 8) + disc(0, 20, 5, `fill="${ink}"`)),
  'zodiac/rosette': centred(
    350,
    350,
    at(0, 0, lace(2.4) + patch(oval(0, 0, 75), '#FFE3A3') + ring(16, at(0, -44, patch(drop, PAPER), 0, 2.2)), 0, 1.66),
  ),
  'zodiac/lane': slab({ width: 44, height: 40, radius: 20, face: sand, line: 0 }),
  // The game dyes it.
  'zodiac/bar': slab({ width: 48, height: 44, radius: 19, face: white, line: 4 }),
  ...Object.fromEntries(
    CAMPS.map((camp) => [`pop-dialog/dialog-zodiac/image/icon-small/${camp}`, centred(100, 100, smallSign(camp))]),
  ),
};
