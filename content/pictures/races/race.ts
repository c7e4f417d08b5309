import { colours, type Pictures } from '../../drawing';
import { at, curve, oval, patch, shape } from '../../mascot/pen';
import { centred } from '../../planet/pen';
import { carrot } from '../../race/pen';

/** What all views of the race have. */
export const pictures: Pictures = {
  'race/carrot': centred(72, 80, at(-1, 0, carrot(undefined, 4.5), 30, 0.92)),
  'race/help': centred(
    76,
    76,
    shape(oval(0, 0, 35), colours.mint, 5) +
      curve('M-11,-9C-11,-24 12,-24 12,-9C12,0 0,-1 0,8', colours.white, 8) +
      patch(oval(0, 20, 5), colours.white),
  ),
};
