import type { EPlanetFurnitureType } from '#messages/planet-furniture';
import type { MissionBox } from '#messages/planet-task';

// The guilds' tables, and the records of their tasks.

/** One of a member's tasks of today. It is finished when `progress` has reached `target`. */
export interface PlanetDailyTask {
  id: number;
  /** In stars. */
  reward: number;
  progress: number;
  target: number;
  addExp: number;
  addContribution: number;
  type: EPlanetTaskType;
  title: string;
  tips: string;
  desc: string;
}

/** Today's tasks, and the chests that their stars open, the lowest first. */
export interface PlanetDailyTaskInfo {
  curTodayPlanetStarAmount: number;
  chestStarConfig: number[];
  chestRewardConfig: MissionBox[];
  alreadyOpenChestIdArray: number[];
  taskList: PlanetDailyTask[];
}

export interface PlanetLevelCfg {
  id: number;
  planetLevel: number;
  maxMember: number;
  /** The experience that it takes to leave the level. 0 for the highest. */
  levelExp: number;
}

/** How many costumes a guild can ask of new members. */
export interface SkinRequireCfg {
  id: number;
  memberRequire: number;
}

export interface FurnitureCfg {
  id: number;
  furnitureId: number;
  activityTemplateId: number;
  type: EPlanetFurnitureType;
  /** Its picture, below "planet-furniture/". */
  res: string;
  name: string;
  obtainType: number;
  donateCoin: number;
  voucherNum: number;
}

export { PlanetGameType as EPlanetSubGame } from '#messages/planet-game';

/** What a task, or a row of the list of games, leads to. */
export enum EPlanetTaskType {
  none = 0,
  daily = 1,
  worldChallenge = 2,
  zandor = 3,
  mahjong = 4,
  fennix = 5,
  stackCard = 6,
  dragon = 1000,
}

/** The maker's other games. */
export enum EPlanetCpsType {
  zandor = 0,
  fennix = 1,
  pulvo = 2,
  orrim = 3,
}
