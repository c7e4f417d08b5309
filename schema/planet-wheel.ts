import type { ItemType } from './items';

/** What a turn of the lucky wheel can be multiplied by, in the order of the request's `Ratio`. */
export const BETS = [1, 2, 3, 5, 10, 20] as const;

/** A cell of the wheel. It has a weight for each bet: `weight`, `weight2`… */
export interface RollerCfg {
  id: number;
  itemId: number;
  itemType: ItemType;
  itemValue: number;
  [weight: `weight${string}`]: number;
}

/** Something to collect on the wheel, in stages. */
export interface RollerMissionCfg {
  id: number;
  itemId: number;
  desc: string;
  /** For each stage the total that completes it, and its reward. */
  param: number[];
  dropId: number[];
}
