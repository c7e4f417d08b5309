/*
 * Builds snowy scenery as SVG strings, with heights as negative y. The snow on peaks and firs is
 * cut larger than the outline beneath it, and `inside` trims it to fit, so only its lower edge
 * needs shaping.
 */
import { times, wash } from '../backdrops';
import { colours } from '../drawing';
import { curve, INK, inside, oval, patch, shape } from '../mascot/pen';

/** What the winter road and its posters are made of. Things stand on 0, 0. */

export const SNOW = '#FBF8FF';
export const DRIFT = '#E6E4FF';
export const ASPHALT = '#66599E';

export const dusk = (width: number, height: number): string =>
  wash('dusk', width, height, ['#4E4494', '#7F6FC9', '#D69BD6', '#FFB9A8', '#FFE0B0']);

export function peak(width: number, height: number, colour: string): string {
  const [half, cap] = [width / 2, -height * 0.6];
  // The top is rounded between two shoulders at 22 to either side: for a height of 200 they lie at
  // -184, the control point at -208, and the summit at -196.
  const hill = `M${-half},0L-22,${16 - height}Q0,${-height - 8} 22,${16 - height}L${half},0z`;
  // The snow line runs from right to left in six waves around `cap`, bending by turns down and up.
  // With width 600 and height 200 the first goes from 300 to 200 at -120, with its control point
  // at 250, -82.
  const snow = `M${-half},${-height - 20}H${half}V${cap}${times(6, (step) => `Q${half - (step + 0.5) * (width / 6)},${cap + (step % 2 ? -22 : 38)} ${half - (step + 1) * (width / 6)},${cap}`)}z`;
  const shadow = `M0,${-height - 10}L${half},0H${half * 0.2}Q${half * 0.3},${-height / 2} 0,${-height - 10}z`;
  return patch(hill, colour) + inside(hill, patch(snow, '#FFF0F0') + patch(shadow, '#5A4CA8', 0.22));
}

export function fir(colour: string, line = 4.5): string {
  const tier = (y: number, half: number) => {
    const path = `M0,${y - 58}Q${half * 0.4},${y - 20} ${half},${y}Q0,${y + 18} ${-half},${y}Q${-half * 0.4},${y - 20} 0,${y - 58}z`;
    const snow = `M-70,${y - 70}H70V${y - 22}Q22,${y - 6} 10,${y - 20}Q-4,${y - 4} -14,${y - 20}Q-30,${y - 8} -70,${y - 26}z`;
    return patch(path, colour) + inside(path, patch(snow, SNOW)) + curve(path, INK, line);
  };
  // The lowest tier comes first, so that each higher one overlaps the tip of the one below.
  return shape('M-8,0V-24H8V0z', '#B58A6A', line) + tier(-22, 54) + tier(-54, 42) + tier(-84, 30);
}

export const snowman =
  shape(oval(0, -28, 34, 30), SNOW, 4.5) +
  shape(oval(0, -74, 24, 22), SNOW, 4.5) +
  shape('M-22,-58Q0,-46 22,-58L24,-48Q0,-36 -24,-48z', colours.coral, 4) +
  shape('M-18,-90L-12,-114H12L18,-90z', colours.lilacEdge, 4) +
  patch(oval(-8, -78, 3) + oval(9, -78, 3) + oval(0, -26, 3) + oval(0, -14, 3), INK) +
  shape('M0,-73L20,-68L0,-65z', '#FFA45E', 2.5);

export const lamp =
  patch(oval(0, -104, 38), '#FFE9A8', 0.3) +
  patch(oval(0, -104, 26), '#FFE9A8', 0.45) +
  curve('M0,0V-90', INK, 7) +
  shape(oval(0, -104, 14), '#FFF3C4', 4) +
  shape('M-16,-112Q0,-134 16,-112z', SNOW, 4);

/** A bank of snow across a width, whose ends fit each other. Its edge is at `y`, and it reaches to `to`. */
export function bank(width: number, y: number, to: number, colour: string, bumps = 8): string {
  const step = width / bumps;
  // One extra bump lies beyond either end. The modulo gives it the height of the bump at the
  // opposite end: with 8 bumps, index 0 equals index 8 and index 9 equals index 1. Without this,
  // neighbouring banks would not join. A bump rises half as far as its control point, so 14 gives
  // 7.
  const edge = `M${-step},${y}${times(bumps + 2, (index) => `q${step / 2},${-14 - 9 * (((index + bumps - 1) % bumps) % 3)} ${step},0`)}`;
  return patch(`${edge}V${to}H${-step}z`, colour) + curve(edge, INK, 4);
}
