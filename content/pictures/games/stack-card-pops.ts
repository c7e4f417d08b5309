/*
 * Draws the pictures for the dialogs of the stack-card game: animals in swim rings on a pond, and
 * a swimming lane beside a pool. The shared animals, rings and poolside things are only arranged
 * here. A dialog's scene is a list of fragments joined to one string and handed to pond, and what
 * stands later in that string lies on top.
 */
import { box, colours, type Pictures } from '../../drawing';
import { sign } from '../../icons';
import { at, curve, inside, oval, patch, rounded, shape } from '../../mascot/pen';
import { animals, portrait } from '../../stack-card/animals';
import { beachBall, centred, floor, palm, parasol, towel } from '../../stack-card/poolside';
import { looks, sparkle, swimRing } from '../../stack-card/rings';

/**
 * Animals and ring colours are counted from 1 here and from 0 in their arrays: swimmer(5, 1) takes
 * animals[4] and looks[0].
 */
const swimmer = (animal: number, colour: number) => swimRing(looks[colour - 1]!) + portrait(animals[animal - 1]!);

/** A round window on the water, for what a dialog is about. */
const POND = 'M-170,-125H170a80,80 0 0 1 80,80V45a80,80 0 0 1 -80,80H-170a80,80 0 0 1 -80,-80V-45a80,80 0 0 1 80,-80z';
/**
 * The water is clipped to the window, but the scene is added after the outline, so swimmers may
 * stick out over the rim.
 */
const pond = (svg: string) =>
  centred(512, 262, inside(POND, at(-256, -131, floor(512, 262).svg)) + shape(POND, 'none', 6) + svg);
const glints = at(-205, -70, sparkle(40)) + at(200, 72, sparkle(34)) + at(150, -88, sparkle(24));
/**
 * Gives x of −156, 0 and 156 and turns of −8, 0 and 8 degrees, with the middle one 12 higher. At
 * most three fit the window.
 */
const three = (...swimmers: [animal: number, colour: number][]) =>
  swimmers.map(([animal, colour], index) =>
    at(index * 156 - 156, index === 1 ? 2 : 14, swimmer(animal, colour), index * 8 - 8),
  );
const rainbow = swimRing(looks[4]!);

/** A lane between two ropes of floats. The finish is 700 from its left end. */
const LANE = 'M44,4H746a40,40 0 0 1 40,40V86a40,40 0 0 1 -40,40H44a40,40 0 0 1 -40,-40V44a40,40 0 0 1 40,-40z';
/**
 * Two columns of eight squares that meet at x = 700. Index 5 is column 1, row 2: it lies at 700,
 * 32, and its odd sum makes it ink.
 */
const finish = Array.from({ length: 16 }, (_, index) => {
  const [column, row] = [index % 2, index >> 1];
  return box(684 + column * 16, row * 16, 16, 16, 0, `fill="${(column + row) % 2 ? colours.ink : colours.white}"`);
});
/**
 * Even indexes go on the upper rope, odd ones on the lower. Bit 2 changes with every second index,
 * so both floats of a pair share a colour. The 25 pairs run from x = 35 to 755.
 */
const floats = Array.from({ length: 50 }, (_, index) =>
  shape(oval(35 + (index >> 1) * 30, index % 2 ? 120 : 10, 15, 8), index & 2 ? colours.white : colours.coral, 3),
);
/**
 * The finish is clipped to the lane. The floats come last, unclipped, and cover its long edges.
 */
const lane = inside(LANE, floor(790, 130).svg + finish.join('')) + shape(LANE, 'none', 5) + floats.join('');

/** The tiles around the lane, seen from above, with what bathers left there. */
const BANK = rounded(3, 3, 704, 280, 36);
/**
 * Lines and things may run past the edge, as the bank is clipped to BANK where it is used.
 */
const bank =
  patch(BANK, '#FDE7C3') +
  Array.from({ length: 9 }, (_, index) => curve(`M${index * 88},0V320M0,${index * 80 + 40}H710`, '#FBD9A6', 4)).join(
    '',
  ) +
  at(92, 18, towel, 78, 0.7) +
  at(676, 14, palm, 10, 0.68) +
  at(34, 268, parasol, 0, 0.58) +
  at(520, 256, beachBall, 0, 0.74) +
  at(250, 282, towel, -84, 0.6);

export const pictures: Pictures = {
  'stack-card-pops/bank': { width: 710, height: 286, svg: inside(BANK, bank) + curve(BANK, colours.ink, 5) },
  'stack-card-pops/deal': pond(
    glints + [-110, 110, 0].map((x) => at(x, x ? 12 : -4, rainbow, x, x ? 1 : 1.3)).join(''),
  ),
  'stack-card-pops/shuffle': pond(
    glints + at(-162, 8, swimmer(7, 3), -10) + at(162, 8, swimmer(9, 4), 10) + at(-72, -72, sign('shuffle', 144).svg),
  ),
  'stack-card-pops/revive': pond(glints + three([1, 2], [4, 2], [3, 2]).join('')),
  'stack-card-pops/free': pond(glints + three([5, 1], [2, 3], [6, 4]).join('')),
  'stack-card-pops/lane': { width: 790, height: 130, svg: lane },
  'stack-card-pops/drop': centred(20, 20, patch(oval(0, 0, 9), colours.white)),
  'stack-card-pops/swimmer': centred(160, 160, swimmer(5, 1)),
};
