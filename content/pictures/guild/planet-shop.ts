/*
 * Draws a doll's house as one picture around 0, 0. An index from 0 to 5 picks a room's wallpaper
 * and its place, two rooms to a storey, and the house is then painted from back to front, with the
 * roof after the rooms.
 */
import { colours, type Pictures } from '../../drawing';
import { dot, each, heart, line, painted, rect, solid } from '../../furniture/pen';
import { at, light, oval, patch, shade } from '../../mascot/pen';
import { bush } from '../../planet/garden';
import { blossom, centred, glow, many, star, tones } from '../../planet/pen';

const { ink, white, cream, coral, coralEdge, sun, mint, lilac, sky, dawn } = colours;
const { wood, woodEdge, pink } = tones;

/**
 * The step from one room to the next. The panel itself is 304 by 244, so 12 of the wall shows
 * between two rooms.
 */
const ROOM = { width: 316, height: 256 };
/** The upper edge of the rooms. */
const EAVES = -284;

/**
 * Five rows of seven marks; odd rows move by 26, half a step. Index 8 is column 1 of row 1: 52 -
 * 160 + 26 = -82 and 44 - 108 = -64.
 */
const repeated = (mark: string): string =>
  many(35, (index) =>
    at((index % 7) * 52 - 160 + (Math.floor(index / 7) % 2) * 26, Math.floor(index / 7) * 44 - 108, mark),
  );

/** Each room has its colour and its wallpaper. */
const papers = [
  [pink, many(8, (index) => patch(rect(index * 44 - 170, -130, 20, 260), white))],
  [mint, repeated(dot(0, 0, 7, white))],
  [sky, repeated(patch(star(0, 0, 10), white))],
  [sun, repeated(line('M0,-22L26,0L0,22L-26,0z', white))],
  [lilac, repeated(patch(heart(8), white))],
  [dawn, repeated(line('M-26,0q13,-14 26,0t26,0', coral))],
] as const;

/**
 * Index 3 is the right room of the middle storey: x = 0.5 * 316 = 158, y = -284 + 1.5 * 256 = 100.
 * An index past 5 has no paper and throws at the destructuring.
 */
function room(index: number): string {
  const [colour, paper] = papers[index]!;
  const lamp =
    glow(-68, -84, 70, 56, tones.glow, 0.9) +
    line('M-68,-128v22') +
    solid('M-88,-88a20,20 0 0 1 40,0z', index % 2 ? coral : sun, 3);
  const floor =
    solid(rect(-170, 62, 340, 80), wood, 3) +
    line('M-170,92H170M-110,62l-6,30M0,62v30M110,62l6,30M-60,92l-4,36M60,92l4,36', woodEdge, 2.5);
  const rug = solid(oval(-68, 88, 74, 20), light(colour, 0.2), 3);
  const inside = `<g opacity=".5">${paper}</g>${lamp}${floor}${rug}`;
  const [x, y] = [((index % 2) - 0.5) * ROOM.width, EAVES + (Math.floor(index / 2) + 0.5) * ROOM.height];
  return at(x, y, painted(rect(-152, -122, 304, 244, 8), light(colour, 0.35), inside));
}

/**
 * Odd rows start 28 further in, at -362, which is still outside the roof's corner at -354.
 */
const shingles = many(6, (row) =>
  line(`M${-390 + (row % 2) * 28},${EAVES - 36 - row * 42}${'a28,22 0 0 0 56,0'.repeat(14)}`, coralEdge, 4),
);

/**
 * The chimney comes first so that the roof hides its foot. The white beam, from -300 to -280,
 * comes after the roof and covers the seam with the walls at -294.
 */
const house =
  solid(rect(-236, -540, 70, 130, 4), cream, 6) +
  solid(rect(-246, -556, 90, 26, 8), lilac, 6) +
  solid(rect(-334, EAVES - 10, 668, 3 * ROOM.height + 30, 10), cream, 6) +
  many(6, room) +
  painted(`M-240,-490L0,-556L240,-490L354,${EAVES - 10}H-354z`, coral, shingles, 6) +
  solid(rect(-356, EAVES - 16, 712, 20, 10), white, 5) +
  solid(oval(0, -508, 24), sun, 5) +
  line('M0,-532v48M-24,-508h48', ink, 3) +
  solid(rect(-352, 490, 704, 66, 20), shade(lilac, 0.15), 6) +
  each(
    [
      [-296, 520],
      [296, 520],
    ],
    () => bush(52, 30, tones.leaf) + at(-14, -6, blossom(pink)) + at(22, 6, blossom(white), 20, 0.8),
  );

/** The furniture's shop: a doll's house with six rooms. */
export const pictures: Pictures = { 'planet-shop/house': centred(720, 1130, house) };
