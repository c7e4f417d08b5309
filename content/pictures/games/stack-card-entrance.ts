import type { Pictures } from '../../drawing';
import { animals, portrait } from '../../stack-card/animals';
import { centred } from '../../stack-card/poolside';
import { looks, swimRing } from '../../stack-card/rings';

/** A duck in a lifebuoy. The hall needs no more of that game. */
export const pictures: Pictures = {
  'stack-card-entrance/duck': centred(76, 76, swimRing(looks[0]!) + portrait(animals[4]!), 0.49),
};
