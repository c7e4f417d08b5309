import { box, colours, type Drawing, disc, outlined, type Pictures, slab, stroke } from '../drawing';

const { ink, white, mint, mintEdge } = colours;

/** A picture postcard: a bit of sky over a hill, for something to stand on. */
function card(): Drawing {
  const [width, height] = [440, 260];
  const view = (paint: string) => box(20, 20, width - 40, height - 50, 24, paint);
  const stars = [
    [70, 62, 5],
    [124, 104, 3],
    [330, 54, 4],
    [376, 110, 5],
  ].map(([x, y, radius]) => disc(x!, y!, radius!, `fill="${white}"`));
  const detail = `<clipPath id="view">${view('')}</clipPath>${view(`fill="${colours.sky}"`)}
    <g clip-path="url(#view)">${stars.join('')}${disc(width / 2, 650, 490, outlined(mint, 4))}</g>
    ${view(outlined('none', 4))}`;
  const paper = slab({ width, height, radius: 40, face: colours.cream, edge: colours.edge, thick: 10, detail });
  return { ...paper, borders: undefined };
}

/** A caterpillar from above: its head, one ring that repeats, and its tail. */
function band(): Drawing {
  const body = 'M6 32A26 29 0 0 1 58 32V108Q58 140 32 156Q6 140 6 108Z';
  const eye = (x: number) => disc(x, 26, 7, outlined(white, 3)) + disc(x, 24, 3, `fill="${ink}"`);
  const ring = stroke('M10 66Q32 80 54 66', mintEdge, 8) + disc(32, 91, 6, `fill="${colours.sun}"`);
  return {
    width: 64,
    height: 160,
    svg: `<path d="${body}" fill="${mint}"/>${ring}${stroke(body, ink, 5)}${eye(22)}${eye(42)}`,
    borders: [0, 56, 0, 56],
  };
}

/** For widgets that few screens have. */
export const pictures: Pictures = { 'widgets/card': card(), 'widgets/band': band() };
