import type { Pictures } from '../../drawing';
import { bigTrophies } from '../../star-fleet/trophies';

/** The large trophies are shown once a week, so they have an atlas of their own: the race needn't load them. */
export const pictures: Pictures = Object.fromEntries(
  Object.entries(bigTrophies).map(([name, drawing]) => [`star-fleet/rank-ladder/${name}`, drawing]),
);
