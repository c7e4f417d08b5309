/*
 * Puts together the tea garden's ornaments as strings of SVG and hands them out by key, with the
 * size of each picture. The strings are joined with +, and SVG paints in that order: the plaza's
 * ring and star come after the big middle stone and so lie on it. Both are flattened, the star by
 * a scale of .55, to look as if seen from a slant. The bed's oval is 144 by 68 and its picture 152
 * by 76, which leaves 4 on each side for the line.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { at, curve, oval, patch, shade, shape } from '../../mascot/pen';
import { blossomTree, foreground, rim, stone, teaHouse } from '../../planet/garden';
import { around, blossom, centred, lantern, many, star, tones } from '../../planet/pen';

/**
 * The lanterns take their numbers from the place of coral, sun and lilac in the list below:
 * lantern-0 is coral, lantern-2 lilac. Another order there puts another colour under the same key.
 */
const { ink, white, cream, coral, sun, lilac } = colours;

/** The round place in the middle, and the stones that lead to it from all sides. */
const plaza =
  [-1, 1].map((side) => stone(side * 140, 8, 22) + stone(side * 190, -2, 18)).join('') +
  stone(4, -84, 20) +
  stone(-6, -122, 16) +
  stone(-4, 82, 21) +
  stone(0, 0, 100) +
  curve(oval(0, 0, 82, 43), colours.edge, 3) +
  `<g transform="scale(1 .55)">${patch(star(0, 4, 56), colours.sand)}</g>`;

/** A bed of grass for an ornament. */
const bed =
  patch(oval(0, 0, 72, 34), colours.mint) +
  curve(oval(0, 0, 72, 34), colours.mintEdge, 3) +
  curve('M-12,-6l-4,-9M-6,-6v-12M30,14l-3,-8M36,14l3,-9', colours.mintEdge, 3) +
  many(3, (index) =>
    at([-44, 40, -8][index]!, [2, -12, 16][index]!, blossom([white, tones.pink, sun][index]!), 0, 0.7),
  );

/** The tea garden, in the lobby and on a visit. */
export const pictures: Pictures = {
  'planet-room/rim': around(760, 190, 380, 28, rim()),
  'planet-room/foreground': around(760, 150, 380, 150, foreground()),
  'planet-room/tree': around(184, 192, 92, 190, blossomTree()),
  'planet-room/tea-house': around(176, 176, 88, 174, teaHouse()),
  'planet-room/post': { width: 32, height: 80, svg: box(3, -10, 26, 100, 0, outlined(tones.woodEdge, 4)) },
  'planet-room/cord': { width: 200, height: 60, svg: curve('M2,40Q90,74 198,4', cream, 3) },
  ...Object.fromEntries(
    [coral, sun, lilac].map((colour, index) => [
      `planet-room/lantern-${index}`,
      around(96, 86, 48, 2, lantern(colour)),
    ]),
  ),
  'planet-room/plaza': centred(424, 272, plaza),
  'planet-room/bed': centred(152, 76, bed),
  'planet-room/mat': centred(184, 140, patch(oval(0, 0, 90, 68), white, 0.26) + curve(oval(0, 0, 84, 63), white, 1.2)),
  'planet-room/cushion': centred(
    76,
    48,
    shape(oval(0, 4, 33, 16), shade(cream, 0.2), 3) +
      shape(oval(0, -2, 33, 16), cream, 3) +
      patch(oval(0, -2, 5, 2.6), ink, 0.3),
  ),
};
