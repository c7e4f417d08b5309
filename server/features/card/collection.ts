import type { Services } from '../../services/services';
import type { Albums } from './albums';
import type { GiftBoxes } from './gift-boxes';
import type { Seasons } from './seasons';

/** What all parts of this feature use. */
export interface Collection extends Services {
  seasons: Seasons;
  albums: Albums;
  giftBoxes: GiftBoxes;
}
