/*
 * Composes SVG fragments for the signs on controls and hands them out at a requested size. Small
 * helpers turn, flip, outline and layer shapes, and `signs` joins their strings once, when the
 * module loads. Later pieces in a string cover earlier ones, so the order of the additions is the
 * order of the layers. `sign` then looks up a finished fragment by name and wraps it in a scaling
 * group, without drawing anything anew.
 */
import { box, colours, type Drawing, disc, outlined, piped, stroke } from './drawing';

/** All signs are drawn in a box of this many units. */
const BOX = 64;
/**
 * Measured in units of the box, so it scales with the sign: at size 32 the factor is 0.5 and this
 * line comes out 2 wide.
 */
const LINE = 4;
const { ink, white, cream, coral, sun, sunEdge, mint, lilac, lilacEdge, sky } = colours;

const shape = (path: string, fill: string): string => `<path d="${path}" ${outlined(fill, LINE)}/>`;
/**
 * Turns about 32, 32, the middle of the box, so a sign tilts in place. This centre and the 64 in
 * `flipped` are written out by hand and don't follow `BOX`.
 */
const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees} 32 32)">${svg}</g>`;
/**
 * Mirrors top to bottom: y becomes 64 - y, so a point at 45 lands at 19 and one at 19 lands at 45,
 * while x stays.
 */
const flipped = (svg: string): string => `<g transform="matrix(1 0 0 -1 0 64)">${svg}</g>`;

/** A fat line that ends in a head, with one outline around both. */
function arrow(shaft: string, head: string, colour: string, width = 8): string {
  // Fill and line share one colour, so the line just makes the head bigger and rounds its corners.
  // Half of the line's width lies outside the path.
  const tip = (fill: string, line: number) =>
    `<path d="${head}" fill="${fill}" stroke="${fill}" stroke-width="${line}" stroke-linejoin="round"/>`;
  return stroke(shaft, ink, width + 2 * LINE) + tip(ink, 3 + 2 * LINE) + stroke(shaft, colour, width) + tip(colour, 3);
}

function gear(): string {
  // Each bar is 50 long and centred on 32, 32, so it sticks out at both ends: three bars at 0, 60
  // and 120 degrees make six teeth.
  const teeth = (paint: string) => [0, 60, 120].map((turn) => turned(turn, box(26, 7, 12, 50, 4, paint))).join('');
  const wheel = (paint: string) => teeth(paint) + disc(32, 32, 18.5, paint);
  const gleam = stroke('M18.5 29A14 14 0 0 1 26 19.5', white, 3);
  // The whole wheel is laid down in ink with a line of 8, then again in plain lilac. About 4 units
  // of ink remain around the joint silhouette, and no lines show where teeth meet the disc.
  return wheel(outlined(ink, 2 * LINE)) + wheel(`fill="${lilac}"`) + gleam + disc(32, 32, 7.5, outlined(cream, LINE));
}

/**
 * Runs from low on the left to high on the right. `shuffle` lays it over its own mirror image, so
 * the two arrows cross in the middle.
 */
const crossing = (colour: string) => arrow('M9 45C27 45 26 19 45 19', 'M45 10L56 19L45 28z', colour, 6.5);

/** One of a crowd: a head of fluff with its sprout. */
const fellow = (x: number, y: number, colour: string): string =>
  piped(`M${x - 5} ${y - 19}L${x} ${y - 15}L${x + 5} ${y - 19}`, '#8FD99A', 3.5, 2.5) +
  disc(x, y, 12.5, outlined(colour, LINE)) +
  disc(x - 4.5, y, 2, `fill="${ink}"`) +
  disc(x + 4.5, y, 2, `fill="${ink}"`);

/** The signs on controls. */
const signs = {
  settings: gear(),
  menu: [coral, sun, mint].map((colour, at) => piped(`M14 ${14 + 18 * at}H50`, colour, 8, 3.5)).join(''),
  mail: turned(
    -6,
    box(5, 13, 54, 39, 7, outlined(white, LINE)) +
      shape('M8 15Q9 13 12 13H52Q55 13 56 15L32 37z', sky) +
      disc(32, 36, 6, outlined(coral, 3)),
  ),
  board:
    box(5, 9, 54, 46, 8, outlined('#EBC08A', LINE)) +
    turned(-7, box(17, 18, 30, 29, 3, outlined(white, 3)) + stroke('M24 31H40M24 39H35', ink, 3)) +
    disc(30, 18, 5, outlined(coral, 3)),
  code: turned(
    -12,
    shape(
      'M11 15H53Q59 15 59 21V26A6 6 0 0 0 59 38V43Q59 49 53 49H11Q5 49 5 43V38A6 6 0 0 0 5 26V21Q5 15 11 15z',
      sun,
    ) + stroke('M21 21v3M21 30.5v3M21 40v3M31 27H46M31 37H41', ink, 3.5),
  ),
  channel:
    shape('M18 8H46Q58 8 58 20V35Q58 47 46 47H31L17 58L18 47Q6 47 6 35V20Q6 8 18 8z', sky) +
    stroke('M28 17L25 38M39 17L36 38M20 23H45M19 32H44', ink, 3.5),
  service:
    piped('M12 36V29A20 20 0 0 1 52 29V36', lilac, 5, 3.5) +
    stroke('M53 44Q51 56 36 56', ink, 3.5) +
    [4, 46].map((x) => box(x, 28, 14, 20, 6, outlined(coral, LINE))).join('') +
    box(26, 51, 13, 9, 4.5, outlined(sun, 3)),
  fun: turned(
    -8,
    shape('M20 16H44C55 16 60 32 60 43C60 53 50 54 45 48L41 43H23L19 48C14 54 4 53 4 43C4 32 9 16 20 16z', mint) +
      stroke('M15 30H25M20 25V35', ink, 4) +
      disc(41, 33, 3.5, outlined(sun, 2.5)) +
      disc(48, 27, 3.5, outlined(coral, 2.5)),
  ),
  undo: arrow('M22 23H37A14 14 0 0 1 37 51H24', 'M24 11L9 23L24 35z', white),
  shuffle: flipped(crossing(sun)) + crossing(white),
  'move-out':
    shape('M6 37H17V47H47V37H58V51Q58 59 50 59H14Q6 59 6 51z', sun) + arrow('M32 34V20', 'M21 20L32 7L43 20z', white),
  hint:
    box(24, 44, 16, 16, 6, outlined(white, LINE)) +
    shape('M23 47C23 39 13 36 13 24A19 19 0 0 1 51 24C51 36 41 39 41 47z', sun) +
    stroke('M20 23A12 12 0 0 1 29 12.5', white, 3.5) +
    stroke('M27 28L32 33L37 28M32 33V45', ink, 3),
  back: arrow('M52 32H26', 'M28 15L9 32L28 49z', white, 11),
  plus: piped('M32 13V51M13 32H51', white, 11),
  help: piped('M21 21C21 13 26 10 32 10C39 10 44 14 44 20C44 28 32 28 32 37M32 54v.1', white, 9),
  shake:
    turned(10, box(20, 7, 24, 50, 7, outlined(coral, LINE)) + box(25, 14, 14, 30, 3, `fill="${cream}"`)) +
    stroke('M11 19l-5 6l6 6l-5 6l4 5M53 22l4 5l-5 6l6 6l-5 6', ink, 3.5),
  sound:
    shape('M9 23H18L33 10Q36 9 36 12V52Q36 55 33 54L18 41H9Q5 41 5 37V27Q5 23 9 23z', sky) +
    stroke('M18 24V40M44 24Q50 32 44 40M51 16Q63 32 51 48', ink, LINE),
  music:
    stroke('M25 48V18M53 42V12', ink, 5) +
    shape('M24.5 13L53.5 6V18L24.5 25z', mint) +
    disc(16.5, 49, 9, outlined(mint, LINE)) +
    disc(44.5, 43, 9, outlined(mint, LINE)),
  night:
    shape('M28 7A25.5 25.5 0 1 0 57 38A20 20 0 0 1 28 7z', sun) +
    disc(19, 39, 3.5, `fill="${sunEdge}"`) +
    disc(30, 48, 2.5, `fill="${sunEdge}"`) +
    stroke('M48 9V21M42 15H54', lilacEdge, LINE),
  rank:
    box(4, 40, 20, 19, 3, outlined(sky, LINE)) +
    box(40, 46, 20, 13, 3, outlined(coral, LINE)) +
    box(21, 31, 22, 28, 3, outlined(sun, LINE)) +
    stroke('M29 41L33 38V52', ink, 3.5) +
    shape('M21 24L18 8L26 14L32 5L38 14L46 8L43 24z', sun),
  'auto-play':
    piped('M32 20V10', lilacEdge, 3, 3) +
    disc(32, 8, 5, outlined(coral, 3)) +
    box(3, 31, 58, 15, 5, outlined(sun, LINE)) +
    box(9, 19, 46, 39, 13, outlined(sky, LINE)) +
    disc(23, 35, 4, `fill="${ink}"`) +
    disc(41, 35, 4, `fill="${ink}"`) +
    stroke('M25 46Q32 51 39 46', ink, 3.5),
  crowd: fellow(15, 29, sky) + fellow(49, 29, sun) + fellow(32, 47, '#FFC4D6'),
};

/**
 * Follows the keys of `signs`, so adding an entry there is enough to make its name valid, and
 * removing one makes the compiler point at its users.
 */
export type Sign = keyof typeof signs;

/** One of our own signs, as large as asked for. */
export function sign(name: Sign, size: number): Drawing {
  return { width: size, height: size, svg: `<g transform="scale(${size / BOX})">${signs[name]}</g>` };
}
