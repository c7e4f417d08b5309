import { ItemId, ItemType } from '#schema/items';

/** Something to give or to pay. */
export interface Gift {
  id: number;
  /** 1 when left out. */
  count?: number;
  /** What the table of items says when left out. */
  type?: ItemType;
}

/** Coins, guild coins and planet coins are all this one currency. */
export const coins = (count: number): Gift => ({ id: ItemId.PlanetCoin, count });
export const diamonds = (count: number): Gift => ({ id: ItemId.Diamond, count });
export const propCards = (count: number): Gift => ({ id: ItemId.AdCard, count });
export const aCostume = (id: number): Gift => ({ id, type: ItemType.skin });
export const aBlock = (id: number): Gift => ({ id, type: ItemType.block });
/** Exchange cards, which the wallet pays as blocks that the player lacks. */
export const lackingBlocks = (count: number): Gift => ({ id: ItemId.LimitBlockCard, count });
