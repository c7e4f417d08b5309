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

/** A row of the published table. The last row has only a name: it is for players who win none of the others. */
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
