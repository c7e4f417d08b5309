/** One racer on the board of a day. */
export interface RaceRankEntry {
  uid: string;
  /** The seat, from 0. */
  index: number;
  /** The place, from 1. */
  rank: number;
  /** 100 for players who have passed the day's challenge. */
  percent: number;
  /** Carrots won. */
  exp: number;
  award_list: { id: number; type: number; count: number }[];
  avatar: string;
  skin_id?: number;
}

/** The room of a day's race. */
export interface RaceBoard {
  /** The day is over, and the list final. */
  over: boolean;
  list: RaceRankEntry[];
  /** The day as yyyymmdd. */
  race_id: string;
  /** The room's number follows `ROOM_NUMBER_AT` other signs. */
  race_uid: string;
  /** In seconds. The client asks for a new list after this time. */
  expire?: number;
}

export interface RaceSeasonRank {
  season_id: number;
  /** A step of that season's ladder, from 1. */
  division: number;
  exp: number;
  /** In seconds. */
  end_time: number;
}

export interface RaceSeasonInfo {
  current_season_id: number;
  current_rank: RaceSeasonRank;
  /** The rank before the last race was counted. */
  last_rank: RaceSeasonRank;
  /** 1 from a season's end until the player's next race. */
  end_state: number;
  /** The step at which the player begins the new season. */
  end_division: number;
}

/** A step of a season's ladder: a row of `gd_segment_data`. */
export interface RaceRankCfg {
  id: number;
  season: number;
  /** The step, from 1. */
  rankLevel: number;
  /** The division that it belongs to, and how many of its stars it lights. */
  rank: number;
  level: number;
  rankName: string;
  /** The drop at the season's end. */
  awardId: number;
  /** The number of its trophy. */
  icon: number;
}

export const SEATS = 10;
export const ROOM_NUMBER_AT = 17;
export const CARROTS_A_STAGE = 5;
export const SEASON_DAYS = 30;
/** The tables end with this season. All later ones are like it. */
export const LAST_LISTED_SEASON = 37;
/** From this season on a ladder has 58 steps in 18 divisions, and carrots fill stages. */
export const FIRST_LONG_SEASON = 15;

/** What a day's race pays for a place. Players who passed the challenge get more instead. */
export function dailyPrize(place: number, isPassed: boolean): { carrots: number; propCards: number; blocks: number } {
  if (isPassed) return { carrots: 10, propCards: 1, blocks: 1 };
  return { carrots: Math.max(0, 9 - place), propCards: place <= 3 ? 1 : 0, blocks: 0 };
}

export const SPRINT_DAYS = 8;
/** The percents at which a day of the sprint gives its two blocks. */
export const SPRINT_GOALS = [60, 80] as const;

/** The costume at the end of the carrots' stages. */
export const CARROT_CHAMPION = 2690;
