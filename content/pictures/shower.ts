/*
 * Draws the pieces of a shower of winnings, nearly all on a square of 100 with its middle at 50,
 * 50. The helpers rely on that middle: dice and clover are one side and one leaf, repeated at even
 * angles around it. The coin and its edge share a radius of 44, so that one can take the other's
 * place.
 */
import { colours, type Drawing, disc, outlined, type Pictures, piped, stroke } from '../drawing';
import { planet } from '../items/drawings';

const { ink, white, cream, sand, edge, sun, sunEdge, coralEdge, mint, mintEdge } = colours;

const drawn = (svg: string): Drawing => ({ width: 100, height: 100, svg });
const shape = (path: string, paint: string): string => `<path d="${path}" ${paint}/>`;
const turned = (degrees: number, svg: string): string => `<g transform="rotate(${degrees} 50 50)">${svg}</g>`;

const coin =
  disc(50, 50, 44, outlined(sun)) +
  disc(50, 50, 34, `fill="none" stroke="${sunEdge}" stroke-width="4"`) +
  planet(50, 50) +
  stroke('M17 38A35 35 0 0 1 36 18', white, 5);

/**
 * Painted twice, as the ground below the facets and as the outline over them, so that only the
 * outer edge has a line of ink.
 */
const GEM = 'M27 16H73L94 41L50 91L6 41Z';
const diamond =
  shape(GEM, 'fill="#7FD0F5"') +
  shape('M27 16L33 41H6ZM50 16L67 41H33Z', 'fill="#DDF5FF"') +
  shape('M33 41H67L50 91Z', 'fill="#AEE4FB"') +
  shape('M73 16L94 41L50 91L67 41Z', 'fill="#55AEE6"') +
  shape(GEM, outlined('none'));

/** Where the pips of a side are, on a square from −1 to 1. */
const PIPS: Record<number, number[][]> = {
  1: [[0, 0]],
  2: [
    [-1, -1],
    [1, 1],
  ],
  3: [
    [-1, -1],
    [0, 0],
    [1, 1],
  ],
  4: [
    [-1, -1],
    [-1, 1],
    [1, -1],
    [1, 1],
  ],
  5: [
    [-1, -1],
    [-1, 1],
    [0, 0],
    [1, -1],
    [1, 1],
  ],
};

/** A die seen over a corner: its three sides are one rhombus, turned by thirds. */
function dice(...counts: number[]): Drawing {
  // The index picks both the paint and the turn, so there is room for three sides. Each count must
  // be a key of PIPS, from 1 to 5.
  const side = (count: number, index: number): string => {
    const pips = PIPS[count]!.map(([x, y]) =>
      count === 1 ? disc(0, 0, 0.42, `fill="${coralEdge}"`) : disc(x! * 0.48, y! * 0.48, 0.21, `fill="${ink}"`),
    );
    // The ink in the paint is swapped for the edge colour, which leaves the ink to the outline of
    // the whole die, added last.
    const face = shape('M50 6L88 28L50 50L12 28Z', outlined([white, sand, cream][index]!, 3).replace(ink, edge));
    // The matrix lays the square of the pips on the rhombus: -1, -1 goes to the corner 50, 6, then
    // 1, -1 goes to 88, 28, and 0, 0 to the middle at 50, 28. Face and pips are turned together.
    return turned(120 * index, `${face}<g transform="matrix(19 11 -19 11 50 28)">${pips.join('')}</g>`);
  };
  return drawn(counts.map(side).join('') + shape('M50 6L88 28V72L50 94L12 72V28Z', outlined('none')));
}

const leaf = (colour: string): string =>
  shape('M50 50C38 40 28 32 29 20C30 8 45 6 50 17C55 6 70 8 71 20C72 32 62 40 50 50Z', outlined(colour, 4.5)) +
  stroke('M50 41V27', white, 3.5);
/**
 * The stem comes first, so that the leaves cover its upper end. Each leaf has its tip at the
 * middle, which is why turning it is enough to place it.
 */
const clover =
  piped('M50 50Q56 76 44 92', mintEdge, 5) +
  [45, 135, 225, 315].map((turn, index) => turned(turn, leaf(index % 2 ? mint : '#8FD99A'))).join('');

/** The pieces that spring up when players win something. */
export const pictures: Pictures = {
  'shower/coin': drawn(coin),
  'shower/coin-edge': drawn(disc(50, 50, 44, outlined(sunEdge))),
  'shower/diamond': drawn(diamond),
  'shower/glint': {
    width: 44,
    height: 44,
    svg: shape('M22 3Q24 20 41 22Q24 24 22 41Q20 24 3 22Q20 20 22 3Z', outlined(white, 2.5)),
  },
  'shower/dice-1': dice(1, 2, 3),
  'shower/dice-2': dice(5, 3, 1),
  'shower/dice-3': dice(4, 1, 2),
  'shower/clover': drawn(clover),
};
