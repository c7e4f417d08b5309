/*
 * Collects the map's small pictures under the ids by which they are looked up, and the luggage tag
 * as a drawing of its own. Most are drawn around 0, 0 and `centred` in the size given before them,
 * so a drawing may reach half that size to each side. The post uses `around` instead, with its
 * origin at 45, 112 of a picture of 90 by 130, which puts 0, 0 at its foot. The line is written
 * straight in picture coordinates, from 6 to 294 of its 300. Where a wreath grows its dots, the
 * index sets the size: the twelve of `walking` go from 5 to 10.5.
 */
import { colours, type Pictures, slab } from '../../drawing';
import { at, curve, oval, patch, scallops, shape } from '../../mascot/pen';
import { block, emblem, poly } from '../../mascot/wear/tailor';
import { around, centred } from '../../planet/pen';
import { stitch, sweet, sweets, wreath } from './pen';

const { ink, white, cream, coral, sun, plum } = colours;
const { wafer, cocoa, leaf } = sweets;

/** The small things that stand and float on the map. */
export const signs: Pictures = {
  'mibo-move/badge': slab({ width: 80, height: 46, radius: 20, face: plum, line: 4 }),
  'mibo-move/city-board': slab({ width: 90, height: 56, radius: 10, face: cream, edge: wafer, thick: 6, line: 4 }),
  'mibo-move/city-post': around(
    90,
    130,
    45,
    112,
    patch(oval(0, 2, 38, 12), ink, 0.16) +
      sweet(block(-9, -106, 9, 4, 7), cocoa) +
      shape('M-24,6Q-26,-10 -30,-16Q-16,-12 -13,-2Q-10,-12 -4,-14L0,6z', leaf, 3),
  ),
  'mibo-move/check-pin': centred(
    120,
    140,
    sweet('M0,64C-20,40 -52,20 -52,-12A52,52 0 0 1 52,-12C52,20 20,40 0,64z', coral) +
      shape(oval(0, -12, 38), cream, 3.5) +
      emblem('camera', 0, -16, 54),
  ),
  'mibo-move/arrow': centred(40, 40, shape(poly('-14,-15 16,0 -14,15', 4), sun, 3.5)),
  'mibo-move/walking': centred(
    220,
    220,
    wreath(12, 96, (index) => shape(oval(0, 0, 5 + index * 0.5), white, 3)),
  ),
  'mibo-move/line': { width: 300, height: 12, svg: stitch('M6,6H294', white, 7, 14) },
  'mibo-move/line-end': centred(28, 28, shape(oval(0, 0, 10), sun, 3.5)),
  'mibo-move/balloon-tail': centred(24, 24, shape(poly('-9,-9 9,-9 0,9', 2), ink, 2)),
  'mibo-move/splash': centred(
    130,
    130,
    patch(scallops(0, 0, 40, 38, 7, 10, 1), white) +
      wreath(5, 56, (index) => patch(oval(0, 0, 4 + (index % 3) * 2), white), 24),
  ),
  'mibo-move/shadow': centred(120, 40, patch(oval(0, 0, 56, 17), ink, 0.13)),
  'mibo-move/canvas': centred(150, 150, patch(oval(0, 0, 74), white)),
  'mibo-move/peaches': centred(120, 60, emblem('peach', -28, 0, 50) + emblem('peach', 28, 0, 50, 14)),
};

/** A luggage tag on its string, for the name of a region. */
export const regionTag = centred(
  620,
  130,
  sweet(poly('-300,0 -256,-48 300,-48 300,48 -256,48', 14), cream) +
    stitch(poly('-240,-35 286,-35 286,35 -240,35', 8), wafer, 3.5, 9) +
    at(-268, 0, shape(oval(0, 0, 13), coral, 3.5) + shape(oval(0, 0, 5), white, 3)) +
    curve('M-268,0Q-300,-20 -290,-62', ink, 4),
);
