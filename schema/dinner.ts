export enum preNewYearMissionId {
  liveMisiion = 1,
  shareMission,
  playMission,
}

export enum PreNewYearRewardType {
  Code = 1,
  Goods,
  Items,
}

export const DINNER_PRIZES = 'data/gd_dinner_prize_data';

/** A row of the published table. The last one has a name only: it is what all others get. */
export interface DinnerPrize {
  name: string;
  quantity?: string;
  /** In percent, with four decimals. */
  chance?: string;
  type?: PreNewYearRewardType;
  shop?: string;
}

/** How many characters the fields of a delivery hold. */
export const DELIVERY = { name: 20, phone: 11, address: 100 };

/** For how many days a dinner is served. */
export const DINNER_DAYS = 14;
