import type { ERaceCarMissionType } from '#messages/race-car';

/** A row of `gd_racecar_award_data`: a reward at the side of the road. */
export interface RaceCarAward {
  id: number;
  rankLevel: number;
  fuelNum: number;
  /** Its drop. */
  levelAwardId: number;
  /** The item whose picture is shown for the reward. With 0 the content of the drop is shown. */
  icon: number;
  /** The count that is shown. */
  digital: number;
}

/** A row of `gd_racecar_rank_data`: what a place in the room pays. */
export interface RaceCarRankAward {
  id: number;
  racecarRank: number;
  dropId: number;
}

/** A row of `gd_racecar_mission_data`: what one kind of game pays on one day. */
export interface RaceCarMissionCfg {
  id: number;
  activityId: number;
  type: ERaceCarMissionType;
  /** The day of the race, from 1. */
  missionIndex: number;
  desc: string;
  /** Steps of progress, each with its drop. */
  param: number[];
  dropId: number[];
}
