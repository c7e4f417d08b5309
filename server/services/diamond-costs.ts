import { EDiamondCostType } from '#messages/shop';

/** How many diamonds pay for something in place of a video. */
export const diamondCosts: ReadonlyMap<EDiamondCostType, number> = new Map([
  [EDiamondCostType.MatchItem, 10],
  [EDiamondCostType.LoginAct, 3],
]);
