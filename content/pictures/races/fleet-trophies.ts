import type { Pictures } from '../../drawing';
import { bigTrophies } from '../../star-fleet/trophies';

/** They are seen once a week, so the race doesn't bring them. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(bigTrophies).map(([name, drawing]) => [`star-fleet/rank-ladder/${name}`, drawing]),
);
