/*
 * Draws the parts of a street of booths: paving, a gate with bulbs, booths, a frame, awnings and
 * wolves, plus three emoji under another screen's paths.
 */
import { box, colours, type Drawing, disc, emoji, outlined, type Pictures, slab, stroke } from '../../drawing';
import { at, curve, inside, patch } from '../../mascot/pen';
import { wolves } from '../../toys/dogs';

const { cream, edge, white, coral, coralEdge, mint, lilac, sun, night, nightEdge, ink } = colours;

/**
 * Twelve scallops of 52.5 lead back from 635 to 5 along the hem. The coloured stripes start at 5
 * and stand 105 apart, so every second scallop stays white, and the cloth's outline trims them at
 * the slanted sides.
 */
function awning(colour: string): Drawing {
  const STRIPE = 52.5;
  const cloth = `M22,4H618L635,40${`a${STRIPE / 2},18 0 0 1 ${-STRIPE},0`.repeat(12)}z`;
  const stripes = Array.from({ length: 6 }, (_, place) =>
    box(5 + place * 2 * STRIPE, 0, STRIPE, 70, 0, `fill="${colour}"`),
  );
  return {
    width: 640,
    height: 64,
    svg: patch(cloth, white) + inside(cloth, stripes.join('')) + curve(cloth, ink, 4.5),
  };
}

/**
 * Each column yields a pair of bulbs. Without flat, joining the list would put a comma between the
 * two.
 */
const bulbs = Array.from({ length: 11 }, (_, place) =>
  [14, 94].map((y) => disc(40 + place * 44, y, 6.5, outlined(place % 2 ? white : sun, 2.5))),
).flat();

/**
 * The gate's undefined borders must follow the spread to override what slab returns. Awnings are
 * numbered from 0, wolves from 1.
 */
export const pictures: Pictures = {
  'promotion-wall/street': slab({ width: 140, height: 140, radius: 40, face: night, edge: nightEdge, thick: 14 }),
  'promotion-wall/gate': {
    ...slab({ width: 520, height: 118, radius: 30, face: coral, edge: coralEdge, thick: 10, detail: bulbs.join('') }),
    borders: undefined,
  },
  'promotion-wall/booth': slab({ width: 90, height: 90, radius: 20, face: cream, edge, thick: 10, line: 4.5 }),
  'promotion-wall/frame': {
    width: 120,
    height: 120,
    svg:
      stroke('M4 4H116V116H4z', cream, 8) +
      box(5, 5, 110, 110, 20, `fill="none" stroke="${cream}" stroke-width="10"`) +
      box(7, 7, 106, 106, 18, `fill="none" stroke="${ink}" stroke-width="4"`),
  },
  ...Object.fromEntries(
    [coral, mint, lilac].map((colour, place) => [`promotion-wall/awning-${place}`, awning(colour)]),
  ),
  ...Object.fromEntries(
    wolves.map((svg, place) => [
      `promotion-wall/wolf-${place + 1}`,
      { width: 140, height: 160, svg: at(70, 134, svg) },
    ]),
  ),
  'pop-dialog/dialog-play-play/image/play_fire': emoji('fire', 50),
  'pop-dialog/dialog-play-play/image/play_hot': emoji('hot-pepper', 50),
  'pop-dialog/dialog-play-play/image/play_new': emoji('new-button', 50),
};
