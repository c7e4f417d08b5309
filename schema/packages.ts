import { ItemId } from './items';

/** The `skuType` of the package that has a dialog of its own. */
export const LIMITED_TIME_PACKAGE = 5;

/** Becomes a block that the player lacks. */
export const RANDOM_BLOCK = 40001;

const prize = (name: string, id: number, count: number, percent: number) => ({ name, id, count, percent });

/** What the random chest holds. Its notice shows the same table that the server draws from. */
export const randomChest = [
  prize('星球币', ItemId.PlanetCoin, 500, 20),
  prize('传送券', ItemId.WorldMoveCard, 1, 20),
  prize('随机砖块', RANDOM_BLOCK, 1, 15),
  prize('免广告卡', ItemId.AdCard, 1, 15),
  prize('星球币', ItemId.PlanetCoin, 1000, 10),
  prize('中级卡包', ItemId.AdvancedCardBox, 1, 10),
  prize('钻石', ItemId.Diamond, 10, 3),
  prize('传送券', ItemId.WorldMoveCard, 5, 3),
  prize('免广告卡', ItemId.AdCard, 5, 2),
  prize('随机砖块', RANDOM_BLOCK, 5, 1),
  prize('高级卡包', ItemId.RareCardBox, 1, 1),
];
