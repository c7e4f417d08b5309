/*
 * Builds the toy slot machine as strings of SVG. What is added later is painted over what came
 * before, so the order of the sum is the order of depth: feet and sprout first, knobs and stars
 * last. The machine and its lever are built once, when the module loads, while a lamp is drawn on
 * request because it may be on or off. The places of the 22 lamps run clockwise from the upper
 * left.
 */
import { box, colours, disc, outlined, piped, stroke } from '../drawing';
import { star } from '../items/drawings';
import { at, curve, oval, patch, shape } from '../mascot/pen';

const { ink, white, cream, sun, sunEdge, coral, coralEdge, mint, mintEdge, lilac, lilacEdge, nightEdge } = colours;

/** A lamp of a marquee. */
export const bulb = (x: number, y: number, isOn: boolean): string =>
  isOn
    ? disc(x, y, 17, `fill="${white}" opacity=".55"`) + disc(x, y, 10, outlined(white, 3.5))
    : disc(x, y, 10, outlined(sunEdge, 3.5));

/** Around the sign, which has its middle at 0, 0. */
export const SIGN_LAMPS: readonly (readonly [number, number])[] = [
  ...Array.from({ length: 9 }, (_, index) => [(index - 4) * 56, -68] as const),
  [262, -26],
  [262, 26],
  ...Array.from({ length: 9 }, (_, index) => [(4 - index) * 56, 68] as const),
  [-262, 26],
  [-262, -26],
];

/**
 * Its stem ends at 0, 0, and the machine sets that at -362, a little below the sign's top edge at
 * -366. The sign is painted later and so hides the cut end.
 */
const sprout =
  piped('M0 0V-34', '#7FCF7A', 5, 4) +
  shape('M0 -32Q6 -68 56 -62Q50 -26 0 -32z', '#B5E86E', 5) +
  shape('M0 -32Q-6 -68 -56 -62Q-50 -26 0 -32z', '#8FD99A', 5);

/**
 * The two ovals lie 8 apart, so the lower one shows as the thickness of the button. The height of
 * the row is fixed here, and callers choose only x.
 */
const knob = (x: number, face: string, edge: string): string =>
  shape(oval(x, 268, 25, 22), edge, 5) +
  shape(oval(x, 260, 25, 22), face, 5) +
  curve(`M${x - 13} 256q3 -8 12 -9`, white, 5);

/** The toy slot machine, around 0, 0. Its window is 580 by 320, around 0, 20. */
export const machine =
  [-220, 220].map((x) => box(x - 52, 330, 104, 66, 22, outlined(lilacEdge, 6))).join('') +
  box(300, -4, 56, 92, 22, outlined(sunEdge, 6)) +
  at(0, -362, sprout) +
  box(-326, -226, 652, 596, 64, outlined(coralEdge, 6)) +
  box(-326, -236, 652, 584, 64, outlined(coral, 6)) +
  stroke('M-304 -120V-160Q-304 -206 -270 -214', '#ffffff8c', 8) +
  box(-284, -366, 568, 190, 72, outlined(sunEdge, 6)) +
  box(-284, -366, 568, 180, 72, outlined(sun, 6)) +
  box(-240, -325, 480, 98, 46, outlined(lilacEdge, 5)) +
  box(-308, -158, 616, 356, 44, outlined(cream, 6)) +
  box(-292, -142, 584, 324, 30, outlined(nightEdge, 5)) +
  patch('M-262 -139H262q27 0 27 27v10q0 -20 -27 -20H-262q-27 0 -27 20v-10q0 -27 27 -27z', ink, 0.4) +
  box(-140, 228, 280, 68, 34, outlined(cream, 5)) +
  knob(190, mint, mintEdge) +
  knob(258, sun, sunEdge) +
  knob(-190, lilac, lilacEdge) +
  [-60, 0, 60].map((x) => star(x, 322, 12, `fill="${cream}" opacity=".85"`)).join('');

/** It turns about its lower end, at 0, 0. */
export const lever =
  piped('M0 0V-170', colours.haze, 12, 5) +
  shape(oval(0, -192, 31), colours.alarm, 6) +
  curve('M-17 -198q3 -11 14 -13', white, 6);
