/*
 * Starts the cards, the exchanges and the free coins, handing each the same services.
 */
import type { Feature } from '../../services/feature';
import { cards } from './cards';
import { exchanges } from './exchanges';
import { freeCoins } from './free-coins';

/** What the store offers beside diamonds. */
export const shop: Feature = (services) => {
  for (const part of [cards, exchanges, freeCoins]) part(services);
};
