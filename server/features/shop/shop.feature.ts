import type { Feature } from '../../services/feature';
import { exchanges } from './exchanges';
import { freeCoins } from './free-coins';

/** What the store offers beside diamonds. */
export const shop: Feature = (ground) => {
  for (const part of [exchanges, freeCoins]) part(ground);
};
