import { ItemId } from './items';

/** The `skuType` of the package that has a dialog of its own. */
export const LIMITED_TIME_PACKAGE = 5;

/** An item that becomes a block that the player lacks. */
export const RANDOM_BLOCK = 40001;

const prize = (id: number, count: number, percent: number) => ({ id, count, percent });

/** What the random chest holds. Its notice shows the same table that the server draws from. */
export const randomChest = [
  prize(ItemId.PlanetCoin, 500, 20),
  prize(ItemId.WorldMoveCard, 1, 20),
  prize(RANDOM_BLOCK, 1, 15),
  prize(ItemId.AdCard, 1, 15),
  prize(ItemId.PlanetCoin, 1000, 10),
  prize(ItemId.AdvancedCardBox, 1, 10),
  prize(ItemId.Diamond, 10, 3),
  prize(ItemId.WorldMoveCard, 5, 3),
  prize(ItemId.AdCard, 5, 2),
  prize(RANDOM_BLOCK, 5, 1),
  prize(ItemId.RareCardBox, 1, 1),
];
