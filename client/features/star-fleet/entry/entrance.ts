import { figureEntrancePrefab } from '#live/entrance/figure-sticker';
import { FLEET_DOT } from '../rank-data-manager';

/** One of the league's two entrances, which differ in their figure. */
export const entrance = (figure: 'hall' | 'lobby') =>
  figureEntrancePrefab({ name: '飞船赛', paint: 'lilac', dot: FLEET_DOT }, `star-fleet/entrance/${figure}`, 'default');
