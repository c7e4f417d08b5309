import { stagesFor } from '#rules/stack-card/pool-map';
import type { Source } from '../source';
import { pools } from '../stack-card/pools';

export const files: Source['files'] = {
  /** Stages as a map of 200 rings would have them. Maps bring their own. */
  'data/gd_map_pattern_data.json': stagesFor(200, 1),
  /** The server makes map files of these. */
  'data/stack_card_pools.json': Object.entries(pools).map(([title, pool]) => ({ title, ...pool })),
};
