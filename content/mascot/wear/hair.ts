/*
 * Draws wigs and beards as SVG strings. Styles that sit wholly on top of the head go through
 * onHead, while those with hair hanging behind it return a Wear with separate back and hat parts.
 * Three shared fronts, fringe, parting and sweep, supply the hairline for most of them, and the
 * facial hair goes through overEyes instead.
 */
import { brown, gold, mint, pink, red, sky, steel, sun, white } from '../dyes';
import { at, light, oval, scallops, shade } from '../pen';
import {
  bead,
  block,
  dots,
  each,
  even,
  fanned,
  gleam,
  onHead,
  overEyes,
  poly,
  seam,
  solid,
  spikes,
  tube,
  twin,
  type Wear,
} from './tailor';

// Wigs and beards. A fringe ends above the eyes.

const crop = 'M-88,-116C-104,-182 -52,-210 0,-210S104,-182 88,-116';
const sheen = gleam('M-58,-178Q-44,-194 -22,-197', 6);
/**
 * crop is an open path that stops at 88,-116. The fronts built on it each add their own lower edge
 * leading back to -88,-116, and must close it with z; here that edge is nearly level at about -142
 * to -132.
 */
const fringe = (colour: string) =>
  solid(
    `${crop}Q70,-122 62,-142Q0,-132 -62,-142Q-70,-122 -88,-116z`,
    colour,
    sheen + seam('M-24,-156v18M26,-156v18', shade(colour, 0.4)),
  );
const parting = (colour: string) =>
  solid(`${crop}Q30,-126 0,-168Q-30,-126 -88,-116z`, colour, sheen + seam('M0,-168V-208', shade(colour, 0.4)));
const sweep = (colour: string) => solid(`${crop}Q56,-128 44,-162Q0,-130 -88,-116z`, colour, sheen);

export const shortHair = (colour: string) => onHead(sweep(colour));

/**
 * Both parts take the same colour but have different lengths: the back falls to about -44, while
 * the hat part stops near -92 at the sides and -138 over the forehead.
 */
export const bob = (colour: string): Wear => ({
  back: solid(even('M0,-206C100,-210 126,-130 116,-62Q90,-44 60,-56L0,-56'), colour),
  hat: solid(even('M0,-210C70,-212 106,-170 102,-100Q80,-92 66,-104L62,-140L0,-138'), colour, sheen),
});

export const longHair = (colour: string): Wear => ({
  back: solid(
    even('M0,-206C96,-210 112,-150 114,-110C116,-70 142,-56 128,-22Q110,-4 84,-18L0,-30'),
    colour,
    twin(seam('M106,-76Q120,-50 110,-28', shade(colour, 0.4))),
  ),
  hat: parting(colour),
});

/**
 * The ties belong to the hat part although the tails are in back, so they are drawn with the
 * fringe and not behind the head.
 */
export const pigtails = (colour: string, ties = red): Wear => ({
  back: twin(solid('M76,-180C130,-226 156,-150 130,-104Q122,-130 88,-140z', colour)),
  hat: fringe(colour) + twin(bead(82, -174, 11, ties)),
});

export const hairBuns = (colour: string, ribbons = red) =>
  onHead(
    twin(solid(oval(68, -200, 29), colour, seam('M56,-206q14,-16 26,2', shade(colour, 0.4)))),
    parting(colour),
    twin(tube('M50,-188Q66,-170 88,-176Q108,-166 106,-142', ribbons, 4)),
  );

export const topknot = (colour: string, band = red) =>
  onHead(bead(0, -218, 23, colour), parting(colour), tube('M-40,-226L42,-214', gold, 3), tube('M-16,-204H16', band, 6));

export const ponytail = (colour: string, band = red): Wear => ({
  back: solid('M-50,-196C-100,-256 -150,-190 -128,-130Q-124,-110 -138,-96C-96,-100 -96,-150 -76,-170z', colour),
  hat: sweep(colour) + bead(-64, -194, 11, band),
});

/**
 * The locks are listed from the lowest upwards, so each overlaps the one beneath it, and the
 * parting then covers the root at -90,-136.
 */
export const plait = (colour: string) =>
  onHead(
    each('-104,-26 -112,-52 -110,-80 -102,-108 -90,-136', solid(oval(0, 0, 19, 18), colour, '', 5)),
    parting(colour),
    each('-106,-40 -104,-96 -62,-178', solid(scallops(0, 0, 8, 8, 5), pink, dots('0,0', white, 3), 4)),
  );

export const curls = (colour: string): Wear => ({
  back: solid(
    scallops(0, -150, 118, 82, 13),
    colour,
    each('-84,-176 -40,-210 50,-206 92,-166', seam('M-8,2a8,8 0 0 1 16,0', light(colour, 0.4))),
  ),
  hat: each('-58,-160 58,-160 -30,-172 30,-172 0,-176', solid(oval(0, 0, 21), colour, '', 5)),
});

/**
 * The curlers follow the curve of the head: x ** 2 / 190 lowers those at ±64 by about 21.6 and
 * those at ±24 by 3, and x / 2 tilts them by 32 and 12 degrees. The colour list is read by index,
 * so it needs an entry for each position; the ! only quiets the type checker.
 */
export const curlers = (colour: string) =>
  onHead(
    solid(scallops(0, -174, 82, 32, 11), colour),
    ...[-64, -24, 24, 64].map((x, index) =>
      at(
        x,
        -204 + x ** 2 / 190,
        solid(block(-17, -13, 17, 13, 9), [pink, sky, sun, mint][index]!, seam('M-6,-12V12M6,-12V12', white, 3), 5),
        x / 2,
      ),
    ),
  );

/**
 * The spikes go from the outer angles to 0, which leaves the upright one in front.
 */
export const mohawk = (colour: string) =>
  onHead(fanned(0, -128, [-50, 50, -25, 25, 0], solid(poly('-20,-44 0,-118 20,-44', 4), colour)));

export const quiff = (colour: string) =>
  onHead(
    sweep(colour),
    solid(
      'M-56,-176C-66,-232 40,-244 96,-216C122,-196 100,-158 60,-164C20,-150 -30,-152 -56,-176z',
      colour,
      gleam('M-24,-204Q20,-222 70,-208', 6),
    ),
  );

export const wildHair = (colour: string): Wear => ({
  back: solid(spikes(0, -142, 112, 82, 11, 4), colour),
  hat: solid(poly('-74,-150 -60,-196 0,-206 60,-196 74,-150 44,-162 30,-144 10,-164 -16,-146 -34,-164'), colour),
});

export const periwig = () =>
  onHead(
    parting(white),
    twin(
      each(
        '92,-112 88,-138 78,-164',
        solid(block(-24, -14, 24, 14, 14), white, seam('M12,0a4,4 0 1 1 -4,-4', steel, 3), 5),
      ),
    ),
  );

export const moustache = (colour = brown) =>
  overEyes(twin(solid('M0,-100C14,-108 22,-92 42,-102C40,-80 10,-82 0,-94z', colour, '', 4)));

/**
 * The strokes on the beard start at x = ±18 and are written out for both sides, since the details
 * are not passed through twin.
 */
export const beard = (colour = white) =>
  overEyes(
    solid(
      even('M0,-74Q30,-74 58,-94C74,-60 40,-34 22,-28Q10,-14 0,-8'),
      colour,
      seam('M-18,-58q0,12 6,18M18,-58q0,12 -6,18', shade(colour, 0.3)),
      5,
    ),
  );
