/*
 * Builds SVG markup for things worn over the face, from glasses and masks to a clown nose.
 * Spectacles mostly go through glass, which draws one lens, and pair, which adds its mirror image
 * and the bridge; the rest hand their parts straight to overEyes. Coordinates have x = 0 in the
 * middle of the face and y growing more negative upwards, and markup that comes later covers what
 * came before.
 */
import { coal, lime, pine, red, silver, sky, violet, white } from '../dyes';
import { at, curve, INK, mirrored, oval, patch, shape, stroke } from '../pen';
import { bead, block, dots, gleam, overEyes, seam, solid, tube, twin } from './tailor';

/**
 * clear goes straight into fill-opacity, so a higher number is less see-through: 0.25 in
 * roundGlasses, 0.94 in sunglasses. The outline is a second path laid over the tint, so the full
 * width of the INK line stays on top.
 */
const glass = (path: string, tint: string, clear: number) =>
  `<path d="${path}" fill="${tint}" fill-opacity="${clear}"/><path d="${path}" fill="none" ${stroke(INK, 5.5)}/>`;

/**
 * Pass only the lens on the positive x side. The bridge is added after mirroring because it
 * already spans the middle, from -7 to 7, and would otherwise be drawn twice.
 */
const pair = (right: string) => overEyes(right + mirrored(right) + curve('M-7,-112Q0,-117 7,-112', INK, 5.5));

export const roundGlasses = () => pair(glass(oval(27, -109, 21), '#FFFFFF', 0.25) + curve('M48,-112L59,-116', INK, 5));
export const heartGlasses = (colour: string) =>
  pair(
    at(
      28,
      -110,
      glass('M0,22C-32,2 -22,-27 0,-12C22,-27 32,2 0,22z', colour, 0.8) + curve('M-12,-8q2,-5 7,-5', '#FFFFFF', 4),
    ),
  );
export const starGlasses = (colour: string) =>
  pair(
    at(
      28,
      -110,
      glass('M0,-27L8,-9L27,-7L13,6L17,25L0,15L-17,25L-13,6L-27,-7L-8,-9z', colour, 0.85) +
        curve('M-8,-3q2,-4 6,-4', '#FFFFFF', 4),
    ),
  );
export const sunglasses = (colour = '#5B5480') =>
  pair(
    glass('M6,-126H50C54,-104 42,-90 28,-90C14,-90 4,-104 6,-126z', colour, 0.94) +
      curve('M17,-117L28,-106M29,-118L34,-113', '#FFFFFF', 4),
  );

export const goggles = (colour: string) => {
  const frame =
    'M-52,-134C-30,-142 30,-142 52,-134C62,-118 58,-92 44,-88C26,-84 14,-90 0,-98C-14,-90 -26,-84 -44,-88C-58,-92 -62,-118 -52,-134z';
  return overEyes(
    curve('M-60,-118H-84M60,-118H84', INK, 15) +
      curve('M-60,-118H-82M60,-118H82', colour, 6) +
      `<path d="${frame}" fill="#9FE3FF" fill-opacity="0.45"/><path d="${frame}" fill="none" ${stroke(INK, 13)}/><path d="${frame}" fill="none" ${stroke(colour, 5)}/>` +
      curve('M-40,-122L-30,-128M-38,-110L-20,-124', '#FFFFFF', 4.5),
  );
};

export const heroMask = (colour: string) => {
  const mask = `M-58,-128C-34,-140 -14,-130 0,-124C14,-130 34,-140 58,-128C60,-100 44,-88 28,-88C12,-88 6,-98 0,-100C-6,-98 -12,-88 -28,-88C-44,-88 -60,-100 -58,-128z`;
  // The holes must share one path element with the mask: under evenodd a point inside an oval is
  // within two outlines and stays unfilled. As separate paths they would just be painted on top.
  const holes = `${oval(25, -110, 15, 18)}${oval(-25, -110, 15, 18)}`;
  return overEyes(`<path d="${mask}${holes}" fill="${colour}" fill-rule="evenodd" ${stroke(INK, 4.5)}/>`);
};

/**
 * The cord starts at 26 + 21 = 47, on the right edge of the lens, because the relative m21,3
 * follows a move to the lens centre.
 */
export const monocle = () =>
  overEyes(glass(oval(26, -109, 21), '#FFFFFF', 0.3) + curve('M26,-109m21,3C60,-84 58,-66 50,-54', '#D9A441', 3.5));

export const squareGlasses = (colour = INK) =>
  pair(patch(block(6, -128, 52, -92, 8), white, 0.25) + curve(block(6, -128, 52, -92, 8), colour, 6.5));

export const eyePatch = () => overEyes(seam('M-56,-138L62,-100'), shape(oval(26, -110, 18, 17), coal, 4));

export const cyberVisor = (colour: string) =>
  overEyes(
    glass(block(-68, -132, 68, -98, 14), colour, 0.6),
    gleam('M-52,-122H-30', 4),
    twin(bead(70, -115, 9, silver)),
  );

/**
 * The tube comes first so that the visor covers it where they cross. The 3-wide colour line runs
 * along the middle of the 5.5-wide INK outline from glass, leaving 1.25 of ink on either side.
 */
export const snorkel = (colour: string) =>
  overEyes(
    tube('M-20,-76Q-78,-64 -80,-120V-206', colour, 8),
    glass(block(-54, -136, 54, -94, 20), sky, 0.35),
    curve(block(-54, -136, 54, -94, 20), colour, 3),
  );

export const clownNose = () => overEyes(solid(oval(0, -101, 9), red, '', 4));

export const cucumbers = () =>
  overEyes(
    twin(
      solid(oval(27, -110, 19), lime, seam(oval(27, -110, 15), pine) + dots('27,-116 21,-106 33,-106', white, 2.5), 4),
    ),
  );

export const tiredEyes = () => overEyes(twin(patch(oval(27, -106, 18, 19), violet, 0.4)));
