/*
 * Composes one scooter picture, whose parts overlap in painting order: the packet and wheels come
 * first, so the blue body covers parts of them.
 */
import type { Pictures } from '../../drawing';
import { packet, SCOOTER_BLUE } from '../../linkage/parts';
import { at, curve, INK, oval, shape } from '../../mascot/pen';

/**
 * Both wheels stand at y 80, so only x varies.
 */
const wheel = (x: number) => shape(oval(x, 80, 11), INK, 3) + shape(oval(x, 80, 5), '#FFFFFF', 0);

/** What the hall shows of the delivery partner. */
export const pictures: Pictures = {
  'takeaway/entrance': {
    width: 100,
    height: 94,
    svg:
      at(30, 30, packet(7), -10, 0.5) +
      wheel(26) +
      wheel(80) +
      curve('M76,30L72,16H60', INK, 6) +
      shape('M6,76C4,48 30,50 46,54L50,64H60Q70,56 68,30H82L86,58Q98,62 96,76z', SCOOTER_BLUE, 4) +
      shape(oval(86, 34, 7), '#FFD166', 3.5),
  },
};
