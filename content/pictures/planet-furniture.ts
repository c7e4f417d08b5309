import type { Pictures } from '../drawing';
import { curve, light, oval, patch, shade } from '../mascot/pen';
import { roundTable } from '../planet/garden';
import { around, sparkle } from '../planet/pen';

const BLUE = '#B4CDF7';

const hollow = (x: number, y: number, size: number): string =>
  patch(oval(x, y + 2, size, size * 0.42), light(BLUE, 0.35)) + patch(oval(x, y, size, size * 0.42), shade(BLUE, 0.1));

const ground =
  patch('M0,0H250V250H0z', BLUE) +
  hollow(58, 52, 26) +
  hollow(190, 168, 19) +
  hollow(96, 214, 10) +
  curve('M168,64l-4,-8M174,64l2,-11M36,158l-3,-9M42,158l4,-8', shade(BLUE, 0.16), 3) +
  patch(sparkle(124, 122, 8) + sparkle(226, 22, 5) + sparkle(222, 232, 5), light(BLUE, 0.6));

/** What every guild begins with. A piece's foot is 28 above its lower edge; a floor is a tile, or 750 wide and whole. */
export const pictures: Pictures = {
  'planet-furniture/Tab_1': around(172, 148, 86, 120, roundTable()),
  'planet-furniture/Flo_1': { width: 250, height: 250, svg: ground },
};
