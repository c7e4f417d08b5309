import type { Ground } from '../../services/ground';
import type { Albums } from './albums';
import type { GiftBoxes } from './gift-boxes';
import type { Seasons } from './seasons';

/** What the parts of this feature stand on. */
export interface Collection extends Ground {
  seasons: Seasons;
  albums: Albums;
  giftBoxes: GiftBoxes;
}
