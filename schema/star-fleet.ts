/** The rows of the star fleet's tables. */

export interface DatedRow {
  id: number;
  /** The id of the one week for which the row holds; empty for all. */
  newDate: string;
}

export interface StarFleetSegmentConfig extends DatedRow {
  rankLevel: number;
  /** The score at the end of the track. */
  highPoint: number;
  rankName: string;
  /** How many tasks a week has for a member, and for a guild. */
  missionNum: number;
  planetNumMax: number;
  /** In the highest segment: where the first five of a room go, and the other five. */
  worldRank5: number;
  worldRank10: number;
  /** How many segments each place goes up. */
  groupRank1: number;
  groupRank2: number;
  groupRank3: number;
  groupRank4: number;
  groupRank5: number;
}

export interface StarFleetPointRewardConfig extends DatedRow {
  box: number;
  pointNum: number;
  dropId: number;
}

export interface StarFleetRoomRankRewardConfig extends DatedRow {
  rankLevel: number;
  groupRank: number;
  dropId: number;
}

/** A costume that only the capsule machine gives. */
export interface GachaSkinConfig {
  id: number;
  clothesId: number;
  weight: number;
}

export const fleetTables = {
  segments: 'data/gd_airship_segment_data',
  pointRewards: 'data/gd_airship_point_award_data',
  rankRewards: 'data/gd_airship_rank_award_data',
  gachaSkins: 'data/gd_gacha_machine_skin_data',
} as const;

export const SEGMENT_NAMES = ['青铜', '白银', '黄金', '铂金', '钻石', '大师', '超凡', '王者'] as const;
export const TOP_SEGMENT = SEGMENT_NAMES.length;

/** What the capsule machine gives, in percent: the server draws by the table that players are shown. */
export const gachaChances = [
  { prize: 'costume', name: '随机装扮', percent: 1 },
  { prize: 'limited', name: '扭蛋机限定装扮', percent: 5 },
  { prize: 'bestPack', name: '高级卡包', percent: 6 },
  { prize: 'betterPack', name: '中级卡包', percent: 17 },
  { prize: 'block', name: '随机砖块', percent: 21 },
  { prize: 'plainPack', name: '初级卡包', percent: 25 },
  { prize: 'coins', name: '星球币', percent: 25 },
] as const;

export type GachaPrize = (typeof gachaChances)[number]['prize'];

/** How many capsules each `GachaType` draws. Each costs a coin. */
export const GACHA_DRAWS: readonly number[] = [1, 10];
