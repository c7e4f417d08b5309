// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum ESpaceshipTaskType {
  ESpaceshipInvalid = 0,
  ESpaceshipMainGame = 1,
  ESpaceshipWorldGame = 2,
  ESpaceshipZandor = 3,
  ESpaceshipMahjong = 4,
  ESpaceshipFennix = 5,
  ESpaceshipStackCard = 6,
  ESpaceshipWheel = 7,
  ESpaceshipWorldHelp = 8,
  ESpaceshipCard = 9,
  ESpaceshipCardBox = 10,
}

export enum SpaceshipTaskAckCode {
  Fail = 0,
  Success = 1,
  NoRoom = 2,
  CountLimit = 3,
  TaskLimit = 4,
  NoAuth = 5,
  AbandonLimit = 6,
}

export class C2PS_GetSpaceshipRoomInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30213 } as const;
}

export class LevelSettleInfo extends message({
  oldLevel: one(1, int32),
  currLevel: one(2, int32),
  isLevelSettled: one(3, bool),
}) {}

export class SpaceshipUser extends message({
  UserId: one(1, string),
  Skin: one(2, int32),
  Name: one(3, string),
  Score: one(4, int32),
  Avatar: one(5, string),
  AdCode: one(6, string),
}) {}

export class SpaceshipTeam extends message({
  TeamId: one(1, int32),
  PlanetId: one(2, string),
  PlanetName: one(3, string),
  UpdateTime: one(4, int64),
  rank: one(5, int32),
  level: one(6, int32),
  Users: list(7, SpaceshipUser),
}) {}

export class PS2C_GetSpaceshipRoomInfo_Ack extends message({
  code: one(1, int32),
  isDoubleWeekNotified: one(2, bool),
  isGotRankReward: one(3, bool),
  /** chests claimed */
  gotScoreReward: list(4, int32),
  levelSettleInfo: one(5, LevelSettleInfo),
  teams: list(6, SpaceshipTeam),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoRoom: 2, NoPlanet: 3 });
}

export class C2PS_ClaimSpaceshipScoreReward extends message({
  /** the chest's number */
  rewardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30220 } as const;
}

export class PS2C_ClaimSpaceshipScoreReward_Ack extends message({
  code: one(1, int32),
  gotScoreReward: list(2, int32),
  item: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_ClaimSpaceshipRankReward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30221 } as const;
}

export class PS2C_ClaimSpaceshipRankReward_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The player saw his guild's new rank. */
export class C2PS_SpaceshipLevelSettle extends message({}) {
  static readonly N = { zero: 0, OpCode: 30223 } as const;
}

export class PS2C_SpaceshipLevelSettle_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The best guilds of one division. */
export class C2SS_GetSpaceshipRankInfo extends message({
  level: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30222 } as const;
}

export class SpaceshipRankTeam extends message({
  PlanetId: one(1, string),
  PlanetName: one(2, string),
  score: one(3, int32),
}) {}

export class SS2C_GetSpaceshipRankInfo_Ack extends message({
  code: one(1, int32),
  teams: list(2, SpaceshipRankTeam),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class SpaceshipTask extends message({
  /** 0 for an empty slot */
  TaskId: one(1, int32),
  TaskType: one(2, int32),
  /** an item, or a card's stars */
  ItemId: one(3, int32),
  Desc: one(4, string),
  MaxProgress: one(5, int32),
  Progress: one(6, int32),
  Score: one(7, int32),
  /** in seconds, when an empty slot fills */
  RefreshTime: one(8, int64),
  ReceiveUserId: one(9, string),
  /** in minutes, 0 for none */
  TimeLimit: one(10, int32),
  /** in seconds, 0 for none */
  ExpireTime: one(11, int64),
}) {}

export class TaskConfig extends message({
  TeamTaskMaxScore: one(1, int32),
  DailyRipCount: one(2, int32),
  DailyMaxRipCount: one(3, int32),
  SingleTaskCount: one(4, int32),
  SingleTaskMaxCount: one(5, int32),
  FinishCount: one(6, int32),
  FinishMaxCount: one(7, int32),
}) {}

export class C2PS_GetSpaceshipTaskInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30214 } as const;
}

export class PS2C_GetSpaceshipTaskInfo_Ack extends message({
  code: one(1, int32),
  /** accepted by members */
  tasks: list(2, SpaceshipTask),
  /** on offer, one for each slot */
  refreshTasks: list(3, SpaceshipTask),
  info: one(4, TaskConfig),
  isTeamManager: one(5, bool),
  finishedTask: one(6, SpaceshipTask),
}) {}

export class C2PS_AcceptSpaceshipTask extends message({
  taskId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30216 } as const;
}

export class PS2C_AcceptSpaceshipTask_Ack extends message({
  code: one(1, int32),
  counterInfo: one(2, TaskConfig),
  isFinished: one(3, bool),
  personalTask: one(4, SpaceshipTask),
  /** in seconds */
  refreshTime: one(5, int64),
}) {}

export class C2PS_AbandonSpaceshipTask extends message({
  taskId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30217 } as const;
}

export class PS2C_AbandonSpaceshipTask_Ack extends message({
  code: one(1, int32),
  counterInfo: one(2, TaskConfig),
}) {}

/** A manager tears up an offer. */
export class C2PS_AdminRevokeSpaceshipTask extends message({
  taskId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30218 } as const;
}

export class PS2C_AdminRevokeSpaceshipTask_Ack extends message({
  code: one(1, int32),
  counterInfo: one(2, TaskConfig),
  newTask: one(3, SpaceshipTask),
}) {}

export class C2PS_GetRefreshSlotInfo extends message({
  slotIndex: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30219 } as const;
}

export class PS2C_GetRefreshSlotInfo_Ack extends message({
  code: one(1, int32),
  taskInfo: one(2, SpaceshipTask),
}) {}

export class C2PS_GetSpaceshipMemberContributeList extends message({}) {
  static readonly N = { zero: 0, OpCode: 30215 } as const;
}

export class SpaceshipContribution extends message({
  UserId: one(1, string),
  TotalScore: one(2, int32),
}) {}

export class PS2C_GetSpaceshipMemberContributeList_Ack extends message({
  code: one(1, int32),
  members: list(2, SpaceshipContribution),
}) {}

export class C2LS_GachaMachineInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30232 } as const;
}

export class LS2C_GachaMachineInfo_Ack extends message({
  code: one(1, int32),
  gachaTicketNum: one(2, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_GachaMachine extends message({
  /** a GachaType */
  gachaType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30233 } as const;
  static readonly GachaType = names({ GachaType_Single: 0, GachaType_Ten: 1 });
}

export class GachaItem extends message({
  ItemUid: one(1, string),
  ItemId: one(2, int32),
  ItemCount: one(3, int32),
  CreateTime: one(4, int64),
  Reason: one(5, int32),
  ItemType: one(6, int32),
}) {}

export class LS2C_GachaMachine_Ack extends message({
  code: one(1, int32),
  gachaTicketNum: one(2, int32),
  items: list(3, GachaItem),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NotEnoughCoin: 2 });
}
