import { colours } from './drawing';
import type { Eyes, Mouth } from './mascot/motion';
import { at, curve, INK, light, oval, patch, scallops, shaded, shape } from './mascot/pen';
import { miboAt } from './mascot/portrait';

/** What grows and stands on the ground in many places. */

export const bush = (x: number, y: number, rx: number, ry: number, colour = '#8CCFAE'): string =>
  shaded(scallops(x, y, rx, ry, Math.round(rx / 6), 0, 1.2), colour, '', 4);

/** A flat cloud, far away. */
export const cloud = (x: number, y: number, size: number, opacity = 0.8): string =>
  at(
    x,
    y,
    patch('M-60,20a18,18 0 0 1 4,-35a30,30 0 0 1 54,-14a24,24 0 0 1 42,14a18,18 0 0 1 16,35z', colours.white, opacity),
    0,
    size,
  );

/** A stalk of lavender that stands on 0, 0. */
export const lavender = (height: number, turn = 0, colour: string = colours.lilacEdge): string =>
  at(
    0,
    0,
    curve(`M0,0V${-height}`, INK, 8) +
      curve(`M0,0V${-height}`, '#7CC49A', 3) +
      shape(
        `M0,${-height - 34}C12,${-height - 24} 12,${-height} 0,${-height + 8}C-12,${-height} -12,${-height - 24} 0,${-height - 34}z`,
        colour,
        4,
      ) +
      curve(
        `M-4,${-height - 16}L0,${-height - 12}L4,${-height - 16}M-5,${-height - 4}L0,${-height}L5,${-height - 4}`,
        light(colour, 0.5),
        2.5,
      ),
    turn,
  );

/** A mibo with its shadow, whose feet stand on a point. */
export const villager = (x: number, y: number, height: number, colour: string, looks?: Eyes, says?: Mouth): string =>
  patch(oval(x, y - 2, height * 0.34, height * 0.06), INK, 0.16) + miboAt(x, y, height, colour, looks, says);
