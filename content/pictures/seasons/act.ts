/*
 * Draws the round stickers and the ribbon for the entrances of activities, with one sticker for
 * each named paint.
 */
import { colours, type Drawing, disc, outlined, type Pictures } from '../../drawing';

const { cream, edge, white } = colours;
const paints = { coral: colours.coral, sun: colours.sun, mint: colours.mint, lilac: colours.lilac, white };

/** A coloured dot with rays, in a thick cream rim. */
function sticker(paint: string): Drawing {
  // The wedge starts at the middle of the dot, and its outer corners are about 36.7 away, just
  // inside the radius of 37.
  const ray = (turn: number) =>
    `<path d="M50 49L43 13H57Z" fill="${white}" opacity=".3" transform="rotate(${turn * 45} 50 49)"/>`;
  const rays = Array.from({ length: 8 }, (_, turn) => ray(turn)).join('');
  // The darker disc lies 4 lower and shows as the rim's thickness.
  const rim = disc(50, 53, 47, outlined(edge, 4)) + disc(50, 49, 47, outlined(cream, 4));
  return { width: 100, height: 104, svg: rim + disc(50, 49, 37, `fill="${paint}"`) + rays };
}

/** The entrances of activities. */
export const pictures: Pictures = {
  ...Object.fromEntries(Object.entries(paints).map(([name, paint]) => [`act/sticker-${name}`, sticker(paint)])),
  'act/ribbon': { width: 148, height: 36, svg: `<path d="M2 2H146L142 18L146 34H2L6 18Z" ${outlined(cream, 3)}/>` },
};
