/*
 * Builds the pieces of a car as SVG text, each in a frame of its own size. The upper and lower
 * body take a livery, so one set of paths serves any pair of train colours, while the door and the
 * tyre are fixed pictures. Pieces are joined in painting order, so a later one covers an earlier
 * one.
 */
import { box, colours, type Drawing, disc, outlined } from '../drawing';
import { at, curve, INK, light, oval, patch, shape } from '../mascot/pen';
import type { Livery } from './train';

const { sun, cream, sky, white } = colours;

/** The long car with an apple for a bonnet. It is stretched between its tail and the apple. */
export const carTop = ({ body, trim }: Livery): Drawing => ({
  width: 368,
  height: 170,
  borders: [110, 0, 170, 0],
  svg:
    shape('M10,96Q10,66 40,66Q76,66 90,100H250V160H36Q10,160 10,134z', body, 4) +
    curve('M14,146H250', trim, 7) +
    disc(14, 110, 8, outlined(sun, 3)) +
    shape('M222,100L236,40Q252,38 254,56L250,100z', light(sky), 4) +
    curve('M292,66Q290,44 300,34', INK, 6) +
    shape('M298,50Q304,20 338,24Q332,54 298,50z', '#8FD07A', 4) +
    shape(
      'M292,68C330,44 362,72 360,108C358,146 330,166 292,159C254,166 224,146 222,108C220,72 254,44 292,68z',
      body,
      4,
    ) +
    curve('M240,98Q242,80 260,76', light(body, 0.6), 7) +
    shape(oval(338, 106, 12, 14), cream, 3.5) +
    patch(oval(341, 106, 5, 7), INK) +
    curve('M318,132q14,12 28,0', INK, 3.5),
});

/**
 * The round corners reach 17 units in (3 plus the radius of 14), within the 20 that are kept from
 * stretching at each end.
 */
export const carBottom = ({ deep }: Livery): Drawing => ({
  width: 242,
  height: 40,
  borders: [20, 0, 20, 0],
  svg: box(3, 3, 236, 34, 14, outlined(deep, 4)),
});

export const carDoor: Drawing = {
  width: 96,
  height: 44,
  svg:
    box(3, 3, 90, 36, 10, `fill="${white}" fill-opacity=".3" stroke="${INK}" stroke-width="3"`) +
    curve('M64,15H80', INK, 4),
};

/**
 * The other shapes are circles around the centre, so the cross is what makes a turn visible.
 */
export const tyre: Drawing = {
  width: 64,
  height: 64,
  svg: at(
    32,
    32,
    shape(oval(0, 0, 29), '#6A5A78', 4) + shape(oval(0, 0, 15), cream, 3.5) + curve('M-8,0H8M0,-8V8', INK, 3),
  ),
};
