/*
 * Draws the festive ornaments and the five looks of a mibo that gets richer. Each ornament is
 * drawn around 0, 0 and then moved and scaled by `at`, so the looks can reuse it in any size. A
 * look is plain SVG text joined with `+`, and what comes later in the sum covers what comes
 * before.
 */
import { box, colours, outlined } from '../drawing';
import { lettering } from '../lettering';
import { at, curve, INK, oval, shape } from '../mascot/pen';
import { miboAt } from '../mascot/portrait';
import { many } from '../planet/pen';
import { aCoin } from '../shop/wares';
import { festive, thingAt, twice } from '../sign-in/pen';

const { red, deep, gold } = festive;

/** A sign of luck on its red square, around a point. */
export const luck = (x: number, y: number, size: number, sign = '福'): string =>
  at(
    x,
    y,
    at(
      0,
      0,
      box(-34, -34, 68, 68, 8, outlined(red, 4.5)) +
        box(-27, -27, 54, 54, 4, `fill="none" stroke="${gold}" stroke-width="2.5"`),
      45,
    ) + lettering(sign, { size: 48, fill: gold }),
    0,
    size / 100,
  );

/** It hangs from a point, and is 100 long at size 1. */
export const lantern = (x: number, y: number, size = 1): string =>
  at(
    x,
    y,
    curve('M0,0V78', INK, 3.5) +
      shape('M-4,76h8l4,24h-16z', gold, 3) +
      box(-13, 12, 26, 62, 4, outlined(gold, 3.5)) +
      shape(oval(0, 43, 32, 24), red, 4) +
      curve(oval(0, 43, 15, 22), deep, 2.5) +
      curve('M-23,38q2,-8 8,-11', '#FFB0A0', 3.5),
    0,
    size,
  );

/**
 * The point is near the foot of the ingot: the body reaches from 38 left to 38 right and down to
 * 16 below it at size 1. The pale dome comes first, so that the golden boat hides its lower half.
 */
export const ingot = (x: number, y: number, size = 1): string =>
  at(
    x,
    y,
    shape(oval(0, -12, 17, 15), '#FFE7A3', 3.5) +
      shape('M-38,-18Q0,4 38,-18Q34,16 0,16T-38,-18z', gold, 4) +
      curve('M-20,0Q-12,7 -2,7', colours.white, 3),
    0,
    size,
  );

const mibo = (colour: string, isProud = false) => miboAt(0, 2, 170, colour, isProud ? 'shining' : 'happy');
/**
 * The two golden wings come first, so their inner ends at x 30 disappear behind the red cap.
 */
const hat =
  twice(shape('M30,-122Q72,-146 80,-124T32,-112z', gold, 3.5)) +
  shape('M-38,-108Q-40,-148 0,-148T38,-108Q0,-118 -38,-108z', red, 4) +
  shape(oval(0, -128, 8), festive.jade, 3);
/**
 * Only the right heap is placed here, and `twice` makes the pair.
 */
const hoard = twice(ingot(62, -12, 0.7) + aCoin(88, -10, 26) + ingot(76, -34, 0.55));
/**
 * Twelve rays, 30 degrees apart, close the circle around 0, -78. Their feet lie 66 from that
 * point, so the disc of radius 72, painted afterwards, covers them.
 */
const halo =
  many(12, (ray) => at(0, -78, shape('M-12,-66L0,-92L12,-66z', gold, 3), ray * 30)) +
  shape(oval(0, -78, 72), '#FFE7A3', 3.5);

/** The bringer of luck, who stands on 0, 0 and grows richer with every stage. */
export const looks = [
  mibo('#FFC2C2') + thingAt('red-envelope', 56, -42, 54, 14),
  mibo('#FFB3A0') + twice(lantern(70, -62, 0.6)),
  mibo('#FF9F8F') + hat + luck(0, -16, 52),
  mibo('#FFC98A') + hat + hoard + ingot(0, -16),
  halo + mibo('#FFD970', true) + hat + hoard + luck(0, -16, 56, '财'),
];
