/*
 * Draws a sweet jar of a fixed size, with a heap inside and some pieces beside it. The shape of
 * the glass is used three times: as the ground, to clip the heap, and as an outline over the
 * clipped edge. Without a piece to draw, heap and spill stay empty, since join turns undefined
 * into nothing.
 */
import { colours, type Drawing, stroke } from '../drawing';
import { inside, light, oval, patch, rounded, shape } from '../mascot/pen';
import { glint, type Piece } from './wares';

const { ink, white } = colours;
const [WIDTH, HEIGHT] = [216, 196];
const MIDDLE = WIDTH / 2;
/**
 * The 5 units below leave room for the shadow, which reaches from its middle at 190 down to 196,
 * the full height.
 */
const FOOT = HEIGHT - 5;

export interface Filling {
  piece?: Piece;
  /** How many lie in each layer, from the bottom. */
  layers?: readonly number[];
  size?: number;
  /** Half the width of the glass. */
  belly: number;
  /** How many have rolled out. */
  spilt?: number;
}

/** Where spilt pieces lie: the side, and how far out and up. */
const spills = [
  [1, 82, 20],
  [-1, 84, 20],
  [1, 52, 17],
  [-1, 86, 50],
  [1, 86, 52],
  [-1, 52, 17],
] as const;

/** A sweet jar. Its lid has room for a word. */
export function jar(lid: string, { piece, layers = [], size = 46, belly, spilt = 0 }: Filling): Drawing {
  // At most 52, so that the cap, which is 60 to each side, covers the neck. A slim jar with a
  // belly of 50 gets a neck of 42.
  const neck = Math.min(52, belly - 8);
  const [left, right] = [MIDDLE - belly, MIDDLE + belly];
  const glass =
    `M${MIDDLE - neck} 44V58Q${left} 62 ${left} 96V${FOOT - 28}Q${left} ${FOOT} ${left + 28} ${FOOT}` +
    `H${right - 28}Q${right} ${FOOT} ${right} ${FOOT - 28}V96Q${right} 62 ${MIDDLE + neck} 58V44z`;
  const pitch = size * 0.8;
  // Each layer is centred by itself: three pieces of size 46 lie 36.8 apart, at 71.2, 108 and
  // 144.8. The layers are reversed when joined, so that the lower ones are painted in front.
  const heap = layers.map((count, layer) =>
    Array.from({ length: count }, (_, index) => {
      const x = MIDDLE + (index - (count - 1) / 2) * pitch;
      // Looks random but is the same on every drawing, from -30 to 29 degrees. The first three of
      // the bottom layer get -19, 28 and 15.
      const turn = ((index * 47 + layer * 83 + 11) % 60) - 30;
      return piece?.(x, FOOT - size * 0.5 - layer * size * 0.58, size, turn);
    }).join(''),
  );
  // There are six places, so a higher number adds nothing.
  const outside = spills
    .slice(0, spilt)
    .map(([side, out, up]) => piece?.(MIDDLE + side * out, FOOT - up, 44, side * up));
  const cap = rounded(MIDDLE - 60, 6, 120, 42, 14);
  return {
    width: WIDTH,
    height: HEIGHT,
    svg:
      patch(oval(MIDDLE, FOOT - 1, belly + 8, 6), ink, 0.2) +
      patch(glass, '#E4F6FF') +
      inside(
        glass,
        patch(`M${right - 22} 50H${right}V${FOOT}H${left}v-12H${right - 22}z`, '#BFE0F5') + heap.reverse().join(''),
      ) +
      stroke(glass, ink, 5) +
      `<g opacity=".85">${stroke(`M${left + 13} 128V100Q${left + 13} 82 ${left + 26} 76M${left + 13} 142v2`, white, 7)}</g>` +
      shape(cap, light(lid, 0.25), 5) +
      inside(cap, patch(`M0 40H${WIDTH}v10H0z`, lid)) +
      stroke(cap, ink, 5) +
      outside.reverse().join('') +
      (spilt > 2 ? glint(MIDDLE - 86, 70, 30) + glint(MIDDLE + 90, 92, 22) : ''),
  };
}
