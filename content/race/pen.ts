/*
 * Makes small ornaments for the race pictures as SVG strings. Mirroring, turning and repeating a
 * single piece does most of the work, and outlines are often scaled with the size or line they are
 * given.
 */
import { colours } from '../drawing';
import { at, curve, light, mirrored, patch, shape } from '../mascot/pen';
import { many, star, tones } from '../planet/pen';

export const CARROT = '#FF9A4D';

/** A drawing and its mirror image. */
export const both = (svg: string): string => svg + mirrored(svg);

/** Three leaves that grow from 0, 0. */
export const greens = (line = 4): string =>
  [-34, 34, 0]
    .map((turn) =>
      at(0, 0, shape('M0,0C-11,-10 -10,-24 0,-29C10,-24 11,-10 0,0z', turn ? tones.leafEdge : tones.leaf, line), turn),
    )
    .join('');

/** Upright around 0, 0, and 84 long with its leaves. */
export const carrot = (colour = CARROT, line = 4): string =>
  at(0, -13, greens(line)) +
  shape('M0,-17C13,-17 17,-9 15,0C13,13 7,32 3,39Q0,43 -3,39C-7,32 -13,13 -15,0C-17,-9 -13,-17 0,-17z', colour, line) +
  curve('M14,2h-8M-11,13h7M8,23h-5', colours.ink, line * 0.65) +
  curve('M-8,-7Q-10,-1 -8,4', light(colour, 0.65), line * 0.8);

export const litStar = (size: number): string =>
  shape(star(0, 0, size), colours.sun, size / 7) + patch(star(-size * 0.06, -size * 0.06, size * 0.5), tones.glow);

const flagColours = [colours.coral, colours.sun, colours.mint, colours.white, colours.lilacEdge];

/** A string of pennants between two nails at one height. */
export function bunting(from: number, to: number, y: number, sag: number, count: number): string {
  const flag = (index: number): string => {
    // The middle of the flag's share of the string, so none hangs on a nail: four flags sit at
    // 0.125, 0.375, 0.625 and 0.875.
    const part = (index + 0.5) / count;
    // The slope of the string at that place, in degrees. From 0 to 400 with a sag of 50, the first
    // of four flags tilts by about 20.6 and hangs about 21.9 below the nails.
    const tilt = (Math.atan((4 * sag * (1 - 2 * part)) / (to - from)) * 180) / Math.PI;
    const cloth = shape('M-15,0H15L0,33z', flagColours[index % flagColours.length]!, 3.5);
    return at(from + (to - from) * part, y + 4 * sag * part * (1 - part), cloth, tilt);
  };
  // A quadratic curve sinks half as far as its control point, hence twice the sag. This is the
  // same parabola that `flag` follows, so change both together.
  return curve(`M${from},${y}Q${(from + to) / 2},${y + 2 * sag} ${to},${y}`, colours.ink, 3.5) + many(count, flag);
}

/** Two columns of squares from 0, 0 down. */
export const chequers = (side: number, rows: number): string =>
  many(2 * rows, (index) => {
    const [column, row] = [index % 2, Math.floor(index / 2)];
    const colour = (column + row) % 2 ? colours.ink : colours.white;
    return patch(`M${column * side},${row * side}h${side}v${side}h${-side}z`, colour);
  });
