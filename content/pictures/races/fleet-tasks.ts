/*
 * Draws a console with its dials, cards and stickers, and ten signs for the kinds of task. The
 * signs are drawn in a box of 100 and enlarged together when they enter `parts`. The sticker and
 * the gap share one size, 150 by 196, so that one covers the other. The export then puts the
 * common prefix before every name.
 */
import { box, colours, type Drawing, disc, emoji, outlined, type Pictures, slab, stroke } from '../../drawing';
import { parcel, thing, tile } from '../../items/drawings';
import { lettering } from '../../lettering';
import { at, curve, light, oval, patch, shape } from '../../mascot/pen';
import { centred, DEEP, PINK, star } from '../../star-fleet/space';

const { ink, white, cream, sun, sunEdge, coral, mint, mintEdge, sky, lilac, lilacEdge, night, haze } = colours;

/**
 * The highlight starts 9 in and shrinks on narrow blocks: a width of 50 gives 16, a width of 28
 * gives 8. Blocks must be wider than 20, or it would run backwards.
 */
const block = (x: number, y: number, width: number, height: number, colour: string): string =>
  box(x, y, width, height, 9, outlined(colour, 4)) + curve(`M${x + 9},${y + 9}h${Math.min(16, width - 20)}`, white, 4);

/**
 * Eight wedges of 45 degrees close the wheel. The arc ends at 26.9 because that is 38 times the
 * sine of 45 degrees, so another number of colours needs a new end point as well as a new angle.
 */
const wedges = [coral, cream, mint, cream, sun, cream, sky, cream]
  .map((colour, index) => at(0, 0, shape('M0,0L0,-38A38,38 0 0 1 26.9,-26.9z', colour, 3), index * 45))
  .join('');

/**
 * The card is centred on 0,0 so that it tilts about its middle, and a face has to be drawn around
 * the same point.
 */
const playingCard = (colour: string, face = ''): string => box(-27, -38, 54, 76, 9, outlined(colour, 4)) + face;

/** By `ESpaceshipTaskType`, from 1, in a box of 100. */
const kinds = [
  tile(thing('carrot', 52, 50, 46)),
  thing('globe-showing-asia-australia', 88),
  block(10, 12, 50, 36, coral) + block(62, 12, 28, 76, mint) + block(10, 50, 34, 38, sun) + curve('M48,70h8', ink, 5),
  box(20, 10, 62, 82, 11, outlined(mintEdge, 4)) +
    box(20, 6, 62, 76, 11, outlined(white, 4)) +
    curve('M36,34h30v18H36zM51,19V69', '#F0524F', 7),
  at(50, 50, shape(oval(0, 0, 41), sun, 4) + lettering('10', { size: 48, fill: white })),
  thing('ring-buoy', 88),
  at(50, 53, shape(oval(0, 0, 43), lilacEdge, 4) + wedges + shape(oval(0, 0, 9), white, 4)) +
    shape('M40,4h20l-10,22z', coral, 4),
  thing('handshake', 92),
  at(38, 52, playingCard(lilac), -16) + at(58, 50, playingCard(PINK, star(19, sun, 3.5)), 10),
  parcel(mint, mintEdge, at(50, 63, star(14, white, 0))),
];

const rivet = (x: number, y: number): string => disc(x, y, 6, outlined(cream, 3));

/** A sticker whose lower corner has come loose. The game tints it. */
const sticker: Drawing = {
  width: 150,
  height: 196,
  svg:
    shape('M28,3H122q25,0 25,25V160L114,193H28q-25,0 -25,-25V28q0,-25 25,-25z', white, 6) +
    patch(oval(75, 68, 58), haze, 0.7) +
    shape('M147,160H128q-14,0 -14,14V193z', haze, 5),
};

/**
 * Just the needle turns; the face stays as it is. At 0 it points straight up, and -40 leans it to
 * the left.
 */
const dial = (x: number, turn: number): string =>
  at(x, 0, shape(oval(0, 0, 17), cream, 4) + at(0, 0, curve('M0,2V-10', coral, 5), turn));

/**
 * The row is laid out around 0, from -287 at the first dial to 288 at the switch, which leaves a
 * small margin within 600.
 */
const dials = centred(
  600,
  44,
  dial(-270, -40) +
    dial(-220, 50) +
    [-150, -130, -110, -90].map((x) => curve(`M${x},-11v22`, night, 7)).join('') +
    [mint, sun, coral].map((colour, index) => shape(oval(-36 + index * 36, 0, 11), colour, 4)).join('') +
    curve('M84,0H190', ink, 9) +
    box(140, -16, 22, 32, 7, outlined(sun, 4)) +
    box(224, -15, 64, 30, 15, outlined(mint, 4)) +
    shape(oval(273, 0, 11), white, 4),
);

/**
 * Task signs are numbered from 1 in the order of `kinds`, so a new kind belongs at the end unless
 * the task types shift too. The factor 1.16 fills their 116 units. In `rule`, the darker disc lies
 * 6 lower and shows as the coin's edge.
 */
const parts: Pictures = {
  console: slab({
    width: 180,
    height: 190,
    radius: 62,
    line: 6,
    face: lilac,
    edge: lilacEdge,
    thick: 14,
    detail: stroke('M18,60Q20,22 58,18', light(lilac, 0.6), 6) + rivet(34, 142) + rivet(146, 142),
  }),
  dials,
  screen: {
    width: 80,
    height: 80,
    svg: box(2.5, 2.5, 75, 75, 26, outlined(night)) + box(8, 8, 64, 64, 21, `fill="${DEEP}"`),
    borders: [32, 32, 32, 32],
  },
  card: slab({ width: 80, height: 88, radius: 26, face: cream, edge: colours.edge, thick: 8 }),
  badge: slab({ width: 60, height: 60, radius: 18, face: white, line: 4 }),
  sticker,
  gap: {
    width: 150,
    height: 196,
    svg: box(
      4,
      4,
      142,
      188,
      24,
      `fill="${night}" fill-opacity=".3" stroke="${night}" stroke-width="5" stroke-dasharray="16 12"`,
    ),
  },
  star: centred(48, 48, at(0, 2, star(21, sun, 3.5))),
  clock: emoji('alarm-clock', 44),
  rule: centred(
    72,
    76,
    shape(oval(0, 3, 31), sunEdge, 4.5) +
      shape(oval(0, -3, 31), sun, 4.5) +
      at(0, -3, lettering('?', { size: 42, fill: white })),
  ),
  ...Object.fromEntries(
    kinds.map((svg, index) => [`image/type/${index + 1}`, { width: 116, height: 116, svg: at(0, 0, svg, 0, 1.16) }]),
  ),
};

/** The console on which a fleet's tasks are stuck. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(parts).map(([name, drawing]) => [`star-fleet/task/${name}`, drawing]),
);
