/*
 * Holds the shared colours, path makers and small drawings from which the travel pictures are put
 * together. Functions such as card return only a path, for the caller to fill or outline, while
 * the things themselves are finished SVG. The constants are drawn at load, so the colours they use
 * must stand above them.
 */
import { colours } from '../../drawing';
import { at, curve, inside, oval, patch, scallops, shape } from '../../mascot/pen';
import { globe } from '../../planet/pen';

/** What a traveller has and sees. Each thing is drawn around its middle. */

const { ink, white, cream, coral, sun, mint, mintEdge, lilac, sky } = colours;

export const wood = { face: '#E9BE8B', edge: '#C4915E', dark: '#7A5A63', darkEdge: '#5C4454' };
export const lawn = '#B9E592';
export const sea = '#9CD6F5';

/** A rectangle with round corners. */
export const card = (width: number, height: number, radius: number, y = 0): string => {
  // What is left of the straight sides once the corners are taken off. The radius may be at most
  // half of the shorter side: at 360 by 98 with 49, down is 0 and the ends are half circles, while
  // more would make it negative and fold the path over itself.
  const [across, down] = [width - 2 * radius, height - 2 * radius];
  // One quarter turn, with dx and dy as the signs of its direction. The path goes round clockwise,
  // hence the sweep flag of 1.
  const turn = (dx: number, dy: number) => `a${radius},${radius} 0 0 1 ${dx * radius},${dy * radius}`;
  return `M${-across / 2},${y - height / 2}h${across}${turn(1, 1)}v${down}${turn(-1, 1)}h${-across}${turn(-1, -1)}v${-down}${turn(1, -1)}z`;
};

/**
 * Dashes and gaps are both three widths long, but the round caps add half a width at each end. At
 * width 3 a stitch looks 12 long with 6 between.
 */
export const stitches = (path: string, colour: string, width = 3): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-dasharray="${3 * width} ${3 * width}" stroke-linecap="round"/>`;

/** A little world of islands that are no real ones, 60 across. */
export const earth = globe(
  30,
  sea,
  shape('M-34,-10Q-20,-30 -4,-18Q4,-8 -8,-2Q-12,12 -24,6Q-34,4 -34,-10z', lawn, 2.5) +
    shape('M6,8Q14,-4 26,2Q36,14 22,26Q6,28 6,8z', lawn, 2.5) +
    shape(oval(15, -18, 6, 4), sun, 2.5),
);

/** It flies to the right, and is 80 long. */
export const plane =
  shape('M-36,-22H-26L-14,-6H-32z', coral, 4) +
  shape('M2,-8L-8,-26H2L18,-8z', coral, 4) +
  shape('M-36,-6H18Q40,-6 40,6Q38,15 18,15H-14Q-30,12 -36,-6z', white, 4) +
  patch('M24,-3Q34,-2 36,4H24z', sky) +
  [-10, 1, 12].map((x) => patch(oval(x, 1, 2.8), ink)).join('') +
  shape('M0,8L-12,30H0L18,8z', coral, 4);

/**
 * The tip is at 0, 0, so the place given to it is the spot it marks.
 */
export const pin =
  shape('M0,0Q-13,-15 -13,-23A13,13 0 0 1 13,-23Q13,-15 0,0z', coral, 3.5) + patch(oval(0, -23, 4.5), white);

export const saucer =
  shape('M-17,-4Q-17,-25 0,-25Q17,-25 17,-4z', '#DDF4FF', 3.5) +
  shape(oval(0, 2, 35, 12), lilac, 3.5) +
  [-19, 0, 19].map((x) => patch(oval(x, x ? 3 : 6, 3.4), sun)).join('');

export const cloud = shape(scallops(0, 0, 44, 20, 7), white, 3.5);

/** Its foot is at 0, 0. */
export const lolly = (colour: string): string =>
  shape('M-4,0V-40H4V0z', cream, 3.5) +
  shape(oval(0, -60, 28), colour, 4) +
  curve('M0,-60q8,-8 10,2q-2,14 -18,6q-10,-16 6,-25', white, 4);

export const tuft = curve('M-8,0L-11,-9M0,0V-13M8,0L11,-9', mintEdge, 4);

export function bubble(radius: number): string {
  const round = oval(0, 0, radius);
  // The glints are drawn for a radius of 100 and scaled from there. Their arcs of 84 lie at about
  // 97 in a bubble of 116, so they stay just inside the rim.
  const sheen = (path: string, colour: string) => at(0, 0, curve(path, colour, 7), 0, radius / 100);
  return (
    patch(round, white, 0.78) +
    inside(round, patch(oval(radius * 0.3, radius * 0.9, radius, radius * 0.5), lilac, 0.35)) +
    sheen('M-80,-26A84,84 0 0 1 -34,-77', sky) +
    sheen('M82,20A84,84 0 0 1 56,62', mint) +
    curve(round, ink, 4)
  );
}
