/*
 * Composes the pictures under the `friends/` keys by joining strings of SVG, with sizes and
 * positions set by hand. Later pieces of a string paint over earlier ones, so the order of the
 * additions decides what hides what. The meadow and the garden are clipped to a rounded frame and
 * get their ink line afterwards. Everything is built once, while the module loads, so helpers held
 * in constants have to stand above the drawings that call them.
 */
import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../../drawing';
import { heartPath } from '../../marks';
import { at, inside, light, oval, patch, rounded, scallops, shade, shape } from '../../mascot/pen';
import { portrait } from '../../mascot/portrait';
import { villager } from '../../outdoors';

const { ink, white, cream, sand, edge, mint, mintEdge, coral, coralEdge, sun, sunEdge, sky, haze, lilac } = colours;
const { lilacEdge, night, nightEdge } = colours;

/**
 * The size is taken as given and nothing measures the svg, so a drawing has to be kept within it
 * by hand.
 */
const part = (width: number, height: number, svg: string): Drawing => ({ width, height, svg });
/**
 * The line width is divided by the scale because scaling multiplies it again: at 0.9 it is set to
 * about 4.44 and shows as 4. A scale of 0 would divide by zero.
 */
const heart = (x: number, y: number, scale: number, turn = 0): string =>
  at(x, y, shape(heartPath, coral, 4 / scale), turn, scale);

/** Rows of round tiles. */
function roof(): string {
  // One outline serves as shadow, fill, clip and ink line, so these four stay aligned when it is
  // edited. It runs from y 62 down to 232.
  const outline = 'M120 62H610q16 0 24 14L722 210q10 22 -14 22H22q-24 0 -14 -22L96 76q8 -14 24 -14z';
  // Odd rows start at -28, half a tile of 56 to the left, so that the joints alternate. Fourteen
  // tiles make 784 units, which from -28 still reaches 756 and so passes the right end of the roof
  // at 730.
  const tiles = [100, 146, 192].map((y, row) =>
    stroke(`M${row % 2 ? -28 : 1} ${y}${'a28 22 0 0 0 56 0'.repeat(14)}`, coralEdge, 5),
  );
  const chimney = box(520, 18, 62, 70, 4, outlined(sand)) + box(510, 4, 82, 24, 9, outlined(edge));
  // The chimney comes first because its foot reaches y 88, below the ridge at 62, and the roof
  // must cover it. The ink line comes last and hides the cut ends of the tiles.
  return (
    chimney +
    at(0, 12, shape(outline, coralEdge, 5)) +
    patch(outline, coral) +
    inside(outline, tiles.join('')) +
    stroke(outline, ink, 5)
  );
}

/**
 * The flowers are placed relative to x and y, so they move with the bush. TypeScript sees the
 * inner lists as plain number arrays, hence the `!`: a row with fewer than two numbers would
 * compile and put NaN into the svg.
 */
const bush = (x: number, y: number): string =>
  shape(scallops(x, y, 42, 34, 9), mintEdge, 5) +
  [
    [-16, -6],
    [12, -14],
    [14, 10],
  ]
    .map(([dx, dy]) => disc(x + dx!, y + dy!, 6, outlined('#FF9FC0', 3)))
    .join('');

/** A cottage on its lawn, in which all friends live: the list is seen through its great window. */
const house: Drawing = {
  width: 730,
  height: 1200,
  svg:
    box(26, 220, 678, 950, 16, outlined(cream)) +
    box(29, 240, 672, 18, 0, `fill="${edge}" opacity=".6"`) +
    box(46, 266, 638, 734, 20, outlined(sand)) +
    roof() +
    box(6, 1146, 718, 50, 25, outlined(mint)) +
    stroke('M180 1174h40M400 1178h56M560 1172h30', mintEdge, 6) +
    bush(54, 1142) +
    bush(676, 1142),
};

/** Two friends on the roof. */
const pair = part(
  250,
  140,
  at(4, 8, portrait('#A9DFF8', { looks: 'happy', says: 'laugh' }, 132).svg) +
    at(112, 8, portrait('#FFE08A', { looks: 'wink', says: 'cat' }, 132).svg) +
    heart(116, 30, 0.9),
);

/** A mibo that waits for a friend, with a second cup. */
const alone = part(
  360,
  250,
  shape(oval(180, 220, 170, 26), mint, 5) +
    patch(oval(140, 224, 58, 10), ink, 0.15) +
    at(44, 8, portrait(lilac, { says: 'round', mark: 'question' }, 220).svg) +
    stroke('M296 190a13 13 0 0 1 0 26', ink, 5) +
    shape('M250 180H298V210q0 16 -16 16H266q-16 0 -16 -16z', white, 5) +
    stroke('M266 166q-7 -9 0 -18t0 -18M284 166q-7 -9 0 -18', edge, 5),
);

/**
 * The ring is an open line painted over the disc. Its gap lies across the upper part of the face,
 * which makes the ring seem to pass behind. Both are in one group, so the turn of -12 degrees
 * tilts them together.
 */
const planet = (face: string, ring: string, line: string): Drawing =>
  part(
    38,
    30,
    at(
      19,
      15,
      `<circle r="11" fill="${face}" stroke="${line}" stroke-width="3"/>${stroke('M-11 -3C-26 3 -6 8 4 6S24 -3 10 -5', ring, 3)}`,
      -12,
    ),
  );

/** Where a gift changes hands: a meadow under a soft sky. */
function meadow(): Drawing {
  const frame = 'M32 3H548q29 0 29 29V468q0 29 -29 29H32q-29 0 -29 -29V32q0 -29 29 -29z';
  // Painted from far to near: the grass reaches up to y 400 in the middle and so hides the lower
  // part of the glow, whose centre is at 430.
  const scene =
    patch(frame, light(sky, 0.45)) +
    disc(290, 430, 250, `fill="${haze}"`) +
    disc(290, 430, 170, `fill="${light(sun, 0.65)}"`) +
    patch(scallops(70, 80, 56, 24, 8) + scallops(520, 60, 46, 20, 7), white) +
    shape(oval(290, 560, 460, 160), mint, 5) +
    patch(oval(120, 456, 62, 11) + oval(460, 456, 62, 11), mintEdge, 0.8) +
    stroke('M282 462l-4 -12M294 462v-15', mintEdge, 6);
  // The line is drawn outside the clip, which would otherwise cut away its outer half.
  return part(580, 500, inside(frame, scene) + stroke(frame, ink, 5));
}

/** The garden in front of the cottage, with what stands on its lawn. */
function garden(height: number, guests = ''): Drawing {
  const width = 572;
  // The inset of 2.5 is half the frame's line of 5, so the line ends exactly at the picture's
  // edge.
  const frame = rounded(2.5, 2.5, width - 5, height - 5, 30);
  // Fence, lawn and bushes hang on this level, 216 for a height of 312 and 276 for 372. A taller
  // garden therefore gains sky, while guests bring their own fixed positions and must be moved by
  // the caller.
  const ground = height - 96;
  // Ten pickets at a pitch of 62 run from -6 to 574, just past both sides. The rails are stroked
  // twice, ink at 11 and then white at 4, which leaves an ink border of 3.5 on either side.
  const fence =
    [0, 1, 2, 3, 4, 5, 6, 7, 8, 9]
      .map((index) => shape(`M${index * 62 - 6},${ground + 8}v-52l11,-13l11,13v52z`, white, 4))
      .join('') +
    stroke(`M0 ${ground - 26}H${width}M0 ${ground - 4}H${width}`, ink, 11) +
    stroke(`M0 ${ground - 26}H${width}M0 ${ground - 4}H${width}`, white, 4);
  // The lawn follows the fence to cover the pickets' feet at ground + 8. Its curve peaks at ground
  // - 4 but sinks to about ground + 12 at the sides, where the bushes take over.
  const scene =
    patch(frame, light(sky, 0.45)) +
    disc(width / 2, ground + 30, 270, `fill="${haze}"`) +
    disc(width / 2, ground + 30, 190, `fill="${light(sun, 0.65)}"`) +
    patch(scallops(84, 84, 50, 20, 8) + scallops(500, 66, 42, 18, 7), white) +
    fence +
    shape(`M-20,${ground + 14}Q${width / 2},${ground - 22} ${width + 20},${ground + 14}V${height + 20}H-20z`, mint, 5) +
    bush(20, ground + 4) +
    bush(width - 20, ground + 4) +
    stroke(
      `M262 ${height - 24}l-4 -12M274 ${height - 24}v-15M120 ${height - 18}v-13M440 ${height - 22}l4 -12`,
      mintEdge,
      6,
    );
  return part(width, height, inside(frame, scene + guests) + stroke(frame, ink, 5));
}

/** The friends' cottage, and what their dialogs show. */
export const pictures: Pictures = {
  'friends/house': house,
  'friends/pair': pair,
  'friends/alone': alone,
  'friends/planet': planet(sun, ink, ink),
  'friends/no-planet': planet(white, shade(edge), shade(edge)),
  'friends/place': part(
    24,
    30,
    shape('M12 27C5 19 3 16 3 12A9 9 0 0 1 21 12C21 16 19 19 12 27z', coral, 3) + disc(12, 12, 3, `fill="${white}"`),
  ),
  'friends/pin': part(
    40,
    44,
    stroke('M22 22L32 40', ink, 4) + disc(17, 16, 13, outlined(sunEdge, 4)) + disc(13, 12, 3.5, `fill="${white}"`),
  ),
  'friends/lawn': part(130, 34, shape(oval(65, 17, 61, 13), mint, 4) + patch(oval(65, 17, 34, 6), mintEdge, 0.7)),
  'friends/night': slab({ width: 90, height: 90, radius: 26, face: night, edge: nightEdge, thick: 8 }),
  'friends/bar': slab({ width: 90, height: 90, radius: 30, face: haze, edge: lilacEdge, thick: 8 }),
  'friends/meadow': meadow(),
  'friends/garden': garden(312),
  /** One gives, one is glad; between them is room for a card. */
  'friends/giving': garden(
    372,
    villager(96, 344, 170, '#A9DFF8', 'happy') +
      villager(476, 344, 170, '#FFE08A', 'shining') +
      heart(436, 136, 0.9, 12) +
      heart(134, 140, 0.7, -14),
  ),
  'friends/heart': part(84, 80, heart(42, 42, 2) + stroke('M16 26Q18 16 27 15', white, 5)),
};
