import type { Drawing, Pictures } from '../../drawing';
import { market } from '../../fennix/pen';
import { garland, houses, paving, stallBack, stallFront, stars } from '../../fennix/street';
import { around } from '../../planet/pen';

/** A strip that goes from one colour down to another, to be stretched. */
const wash = (from: string, to: string): Drawing => ({
  width: 8,
  height: 200,
  svg:
    `<linearGradient id="wash${from.slice(1)}" x2="0" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>` +
    `<rect width="8" height="200" fill="url(#wash${from.slice(1)})"/>`,
});

/** The street of the night market, and the stall in it. */
export const pictures: Pictures = {
  'fennix-market/sky': wash(market.deep, '#B8739E'),
  'fennix-market/ground': wash('#6A559A', market.dusk),
  'fennix-market/stars': { width: 750, height: 420, svg: stars },
  'fennix-market/houses': around(750, 384, 375, 381, houses),
  'fennix-market/paving': { width: 750, height: 700, svg: paving },
  'fennix-market/garland': { width: 750, height: 160, svg: garland },
  'fennix-market/stall': around(730, 670, 365, 666, stallBack),
  'fennix-market/counter': around(730, 416, 365, 390, stallFront),
};
