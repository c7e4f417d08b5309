/** Turns the part of a time that has passed into the part of the way that is done; both go from 0 to 1. */
export type Curve = (ratio: number) => number;

type Family = 'sine' | 'quad' | 'cubic' | 'quart' | 'quint' | 'expo' | 'circ' | 'back' | 'elastic' | 'bounce';

export type EasingName = 'linear' | 'smooth' | 'fade' | `${Family}${'In' | 'Out' | 'InOut'}`;

/** The name of a curve, or a curve of your own. */
export type Easing = EasingName | Curve;

const OVERSHOOT = 1.70158;
const SWING = 0.3;

/** How each family speeds up. Slowing down is the same curve turned round. */
const speedingUp: Record<Family, Curve> = {
  sine: (ratio) => 1 - Math.cos((ratio * Math.PI) / 2),
  quad: (ratio) => ratio ** 2,
  cubic: (ratio) => ratio ** 3,
  quart: (ratio) => ratio ** 4,
  quint: (ratio) => ratio ** 5,
  expo: (ratio) => 2 ** (10 * (ratio - 1)),
  circ: (ratio) => 1 - Math.sqrt(1 - ratio ** 2),
  back: (ratio) => ratio ** 2 * ((OVERSHOOT + 1) * ratio - OVERSHOOT),
  elastic: (ratio) => 2 ** (10 * (ratio - 1)) * Math.cos(((1 - ratio) * 2 * Math.PI) / SWING),
  bounce: (ratio) => 1 - bounced(1 - ratio),
};

/** A ball that falls and jumps up three times, each time lower. */
function bounced(ratio: number): number {
  if (ratio < 1 / 2.75) return 7.5625 * ratio ** 2;
  if (ratio < 2 / 2.75) return 7.5625 * (ratio - 1.5 / 2.75) ** 2 + 0.75;
  if (ratio < 2.5 / 2.75) return 7.5625 * (ratio - 2.25 / 2.75) ** 2 + 0.9375;
  return 7.5625 * (ratio - 2.625 / 2.75) ** 2 + 0.984375;
}

/** All named curves. */
export const easings = {
  linear: (ratio: number) => ratio,
  smooth: (ratio: number) => ratio ** 2 * (3 - 2 * ratio),
  fade: (ratio: number) => ratio ** 3 * (ratio * (6 * ratio - 15) + 10),
} as Record<EasingName, Curve>;

for (const family of Object.keys(speedingUp) as Family[]) {
  // Exactly 0 and 1 at the ends, so that a move ends exactly at its goal.
  const up: Curve = (ratio) => (ratio === 0 || ratio === 1 ? ratio : speedingUp[family](ratio));
  easings[`${family}In`] = up;
  easings[`${family}Out`] = (ratio) => 1 - up(1 - ratio);
  easings[`${family}InOut`] = (ratio) => (ratio < 0.5 ? up(2 * ratio) / 2 : 1 - up(2 - 2 * ratio) / 2);
}

/** A cubic Bézier curve in one direction, from one number past two control points to another. */
export function bezier(ratio: number, from: number, first: number, second: number, to: number): number {
  const rest = 1 - ratio;
  return rest * rest * (rest * from + 3 * ratio * first) + ratio * ratio * (3 * rest * second + ratio * to);
}

export const curveOf = (easing: Easing): Curve => (typeof easing === 'string' ? easings[easing] : easing);
