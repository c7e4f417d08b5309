/*
 * Draws one suit emblem for each bag, keyed by the bag's id.
 */
import { bags } from '../../album/bags';
import { emblemOf } from '../../album/stationery';
import type { Pictures } from '../../drawing';

export const pictures: Pictures = Object.fromEntries(
  bags.map((bag) => [`card/image/suit/suit-${bag.id}`, emblemOf(bag)]),
);
