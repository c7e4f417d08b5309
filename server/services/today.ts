import type { Clock } from '../frame/clock';
import { Daily } from '../frame/daily';
import type { Store } from '../frame/store';

/** How the players fared today. */
export const resultsOfToday = (store: Store, clock: Clock) =>
  new Daily(store, clock, 'results', { state: 0, fail: 0, skin: 1, time: 0, played: {} as Record<string, number> });
