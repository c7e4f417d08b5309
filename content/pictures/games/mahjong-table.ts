/*
 * Draws the parts of a mahjong table as SVG text and gathers them by name in one exported table.
 * Everything is computed once, when the module loads: small helpers return markup drawn around 0,
 * 0, and the table places that markup in a picture of fixed size. Pictures with borders are meant
 * to be stretched between their corners, the others are used whole. Ready drawings from the
 * pavilion, the tile faces and the guide are taken over, so a change there shows up here too.
 */
import { box, colours, type Drawing, outlined, type Pictures, slab } from '../../drawing';
import { JADE, LACQUER, pavilion } from '../../mahjong/pavilion';
import { tileFaces } from '../../mahjong/tile-faces';
import { at, curve, light, oval, patch, shade, shape } from '../../mascot/pen';
import { blossom, centred, glow, many, tones } from '../../planet/pen';
import { pictures as guide } from '../guide';

const { cream, mint, mintEdge, sun, sunEdge, coral, coralEdge, white, ink } = colours;

/** A tile is scaled as a whole, so it has no borders. */
function tile(face: string, edge: string, detail = ''): Drawing {
  const { width, height, svg } = slab({ width: 115, height: 130, radius: 20, face, edge, thick: 16, detail });
  return { width, height, svg };
}

/**
 * The stem's foot is at 22 and both leaves spread from the middle, so the same path can be placed
 * on the back of a tile and on an empty place of the tray, in another colour each time.
 */
const sprout = (colour: string): string => patch('M0,22V2Q-26,4 -26,-20Q-2,-22 0,0Q4,-26 28,-22Q28,2 4,4V22z', colour);

/** One petal of the dial, pointing down from its middle. */
const PETAL = 'M0,0C-30,14 -52,38 -38,64Q-28,82 0,86Q28,82 38,64C52,38 30,14 0,0z';

/** A round button like a blossom. */
function rosette(face: string, edge: string): Drawing {
  // Eight ovals, one every 45 degrees, with their centres 40 from the middle. A line of 0 picks
  // the variant without an outline.
  const petals = (y: number, paint: string, line: number) =>
    at(
      0,
      y,
      many(8, (petal) =>
        at(0, 0, line ? shape(oval(0, -40, 22), paint, line) : patch(oval(0, -40, 22), paint), petal * 45),
      ),
    );
  // The thick ink petals come first and the plain ones cover them, so ink remains only around the
  // whole blossom and not between its petals. The disc of 42 closes the middle. A petal reaches 40
  // + 22 = 62, and 66.5 with half of the line; the two layers lie 4 below and 4 above the middle,
  // so the height is 2 × 70.5 = 141 and just fits into 144.
  const layer = (y: number, paint: string) => petals(y, ink, 9) + petals(y, paint, 0) + patch(oval(0, y, 42), paint);
  return centred(136, 144, layer(4, edge) + layer(-4, face) + curve(oval(0, -4, 47), light(face, 0.55), 3));
}

/**
 * The kind in the key comes straight from the key in tileFaces, so renaming a kind there renames
 * its picture.
 */
const faces = Object.entries(tileFaces).map(([kind, svg]): [string, Drawing] => [
  `mahjong/face/${kind}`,
  { width: 108, height: 108, svg: at(4, 4, svg) },
]);

/**
 * Later entries replace earlier ones of the same name, so those written out here win over the
 * pavilion and the faces. In the tray's glow, ring n is inset by 4n and its corner radius is 44 −
 * 4n, so the corners of the four rings end together at 44, within the borders of 46. Their
 * opacities add up inwards, from .35 at the rim to about .82 in the middle.
 */
export const pictures: Pictures = {
  ...pavilion,
  ...Object.fromEntries(faces),
  'mahjong/tile': tile(cream, mint),
  'mahjong/tile-back': tile(mint, cream, box(15, 15, 85, 84, 12, `fill="${mintEdge}"`) + at(57, 58, sprout(mint))),
  'mahjong/tile-light': {
    width: 124,
    height: 136,
    svg: box(0, 0, 124, 136, 30, `fill="${tones.glow}" opacity=".45"`) + box(8, 8, 108, 120, 24, `fill="${sun}"`),
  },
  'mahjong/shadow': {
    width: 40,
    height: 40,
    svg: box(0, 0, 40, 40, 12, `fill="${shade(JADE, 0.5)}" opacity=".7"`),
    borders: [14, 14, 14, 14],
  },
  'mahjong/tray': slab({
    width: 120,
    height: 128,
    radius: 30,
    face: tones.wood,
    edge: tones.woodEdge,
    thick: 8,
    detail: box(16, 28, 88, 80, 16, outlined('#8A5F58', 4)),
  }),
  'mahjong/tray-place': centred(
    86,
    90,
    box(-43, -45, 86, 90, 18, 'fill="#6F4A46"') + box(-43, -39, 86, 84, 18, 'fill="#7E554E"') + sprout('#8F655C'),
  ),
  'mahjong/tray-glow': {
    width: 120,
    height: 120,
    svg: many(4, (ring) =>
      box(ring * 4, ring * 4, 120 - ring * 8, 120 - ring * 8, 44 - ring * 4, `fill="${tones.glow}" opacity=".35"`),
    ),
    borders: [46, 46, 46, 46],
  },
  'mahjong/bar-frame': slab({ width: 24, height: 20, radius: 8, face: colours.plum, line: 3 }),
  'mahjong/bar': { width: 12, height: 14, svg: box(0, 0, 12, 14, 2, `fill="${coral}"`), borders: [2, 2, 2, 2] },
  'mahjong/cushion': centred(
    112,
    44,
    shape(oval(0, 3, 52, 16), shade(LACQUER, 0.3), 4) +
      shape(oval(0, -3, 52, 16), LACQUER, 4) +
      curve(oval(0, -3, 41, 10), sun, 2),
  ),

  'mahjong/dial': centred(
    180,
    180,
    many(4, (petal) => at(0, 0, shape(PETAL, cream, 4), petal * 90)),
  ),
  'mahjong/dial-light': centred(230, 230, glow(0, 56, 66, 58, tones.glow, 0.9) + shape(PETAL, sun, 4)),
  'mahjong/dial-heart': centred(76, 76, shape(oval(0, 0, 35), colours.plum, 4)),
  'mahjong/dial-time': centred(66, 66, patch(oval(0, 0, 33), coral)),
  'mahjong/dial-face': centred(54, 54, shape(oval(0, 0, 25), white, 3)),
  'mahjong/arrow': centred(40, 40, shape('M0,16L-16,-6H-7V-16H7V-6H16z', sun, 4)),
  'mahjong/finger': guide['guide/hand']!,

  'mahjong/peng': rosette(sun, sunEdge),
  'mahjong/hu': rosette(coral, coralEdge),
  'mahjong/speak': centred(
    80,
    84,
    shape(oval(0, 3, 36), colours.lilacEdge, 4) +
      shape(oval(0, -3, 36), colours.lilac, 4) +
      shape('M-14,-20H14Q23,-20 23,-11V0Q23,9 14,9H0L-11,18V9H-14Q-23,9 -23,0V-11Q-23,-20 -14,-20z', white, 3.5) +
      many(3, (nth) => patch(oval(nth * 11 - 11, -5, 3.2), ink)),
  ),
  'mahjong/shout': {
    width: 240,
    height: 104,
    svg:
      shape('M54,4H204Q236,4 236,36V68Q236,100 204,100H54Q26,100 23,74L4,66L22,50V36Q22,4 54,4z', sun, 5) +
      at(222, 18, blossom(tones.pink), 10, 1.2),
  },
};
