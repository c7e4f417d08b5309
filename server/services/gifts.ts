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

/** Lists each kind of thing once, with its whole count. */
export function merged(gifts: readonly Gift[]): Gift[] {
  const kinds = new Map<string, Gift>();
  for (const { count = 1, ...gift } of gifts) {
    const kind = `${gift.type} ${gift.id}`;
    kinds.set(kind, { ...gift, count: (kinds.get(kind)?.count ?? 0) + count });
  }
  return [...kinds.values()];
}
