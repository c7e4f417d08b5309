/*
 * Makes the pictures for the dialogs of the stack-card game, four of them by laying rings,
 * swimmers or a sign on one shared window of water. Their content is placed around the middle of
 * that window, and pond then centres the whole.
 */
import { box, colours, outlined, type Pictures, slab, stroke } from '../drawing';
import { sign } from '../icons';
import { at, inside, oval, patch, shape } from '../mascot/pen';
import { animals, portrait } from '../stack-card/animals';
import { centred, floor } from '../stack-card/poolside';
import { looks, sparkle, swimRing } from '../stack-card/rings';

/**
 * Animals and colours count from 1 here, so 7, 3 is the seventh animal in the third look.
 */
const swimmer = (animal: number, colour: number) => swimRing(looks[colour - 1]!) + portrait(animals[animal - 1]!);

/** A round window on the water, for what a dialog is about. */
const POND = 'M-170,-125H170a80,80 0 0 1 80,80V45a80,80 0 0 1 -80,80H-170a80,80 0 0 1 -80,-80V-45a80,80 0 0 1 80,-80z';
/**
 * The water starts half its size to the left and above, at -256, -131, and is cut to the window.
 * What is passed in comes last and uncut, so it may hang over the rim.
 */
const pond = (svg: string) =>
  centred(512, 262, inside(POND, at(-256, -131, floor(512, 262).svg)) + shape(POND, 'none', 6) + svg);
const glints = at(-205, -70, sparkle(40)) + at(200, 72, sparkle(34)) + at(150, -88, sparkle(24));
/**
 * The spacing suits exactly three: they stand at -156, 0 and 156, tilted by -8, 0 and 8 degrees.
 */
const three = (...swimmers: [animal: number, colour: number][]) =>
  swimmers.map(([animal, colour], index) =>
    at(index * 156 - 156, index === 1 ? 2 : 14, swimmer(animal, colour), index * 8 - 8),
  );
/**
 * Read by index, so this is what swimmer would call colour 5.
 */
const rainbow = swimRing(looks[4]!);

const checks = [0, 1, 2, 3, 4, 5].map((at) =>
  box(12 + (at % 3) * 16, 8 + (at % 2) * 18, 16, 18, 0, `fill="${colours.ink}"`),
);

/**
 * The middle ring of the deal is listed last so that it lies on top. Each x also serves as the
 * ring's angle, and an x of 0 selects the larger size.
 */
export const pictures: Pictures = {
  'stack-card-pops/deal': pond(
    glints + [-110, 110, 0].map((x) => at(x, x ? 12 : -4, rainbow, x, x ? 1 : 1.3)).join(''),
  ),
  'stack-card-pops/shuffle': pond(
    glints + at(-162, 8, swimmer(7, 3), -10) + at(162, 8, swimmer(9, 4), 10) + at(-72, -72, sign('shuffle', 144).svg),
  ),
  'stack-card-pops/revive': pond(glints + three([1, 2], [4, 2], [3, 2]).join('')),
  'stack-card-pops/free': pond(glints + three([5, 1], [2, 3], [6, 4]).join('')),
  'stack-card-pops/lane': slab({ width: 100, height: 76, radius: 34, face: '#5ED9E4', line: 6 }),
  'stack-card-pops/flag': {
    width: 68,
    height: 96,
    svg: `${box(12, 8, 48, 36, 0, `fill="${colours.white}"`)}${checks.join('')}${box(12, 8, 48, 36, 2, outlined('none', 4))}${stroke('M10,6V90', colours.ink, 11)}${stroke('M10,6V90', colours.white, 4)}`,
  },
  'stack-card-pops/drop': centred(20, 20, patch(oval(0, 0, 9), colours.white)),
  'stack-card-pops/swimmer': centred(160, 160, swimmer(5, 1)),
};
