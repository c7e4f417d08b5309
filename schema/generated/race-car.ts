// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum ERaceCarMissionType {
  ERaceCarInvalid = 0,
  ERaceCarDefaultGame = 1,
  ERaceCarWorldGame = 2,
  ERaceCarZandor = 3,
  ERaceCarMahjong = 4,
  ERaceCarFennix = 5,
  ERaceCarStackCard = 6,
}

export class RunWayUserInfo extends message({
  userId: one(1, string),
  friendId: one(2, string),
  name: one(3, string),
  avatar: one(4, string),
  skin: one(5, int32),
  /** fuel */
  score: one(6, int32),
  adCode: one(7, string),
}) {}

export class RaceCarRunWayInfo extends message({
  index: one(1, int32),
  /** who came first wins a tie */
  updateTime: one(2, int64),
  user: one(3, RunWayUserInfo),
}) {}

export class LS2C_GetRaceCarRoomInfoAck extends message({
  code: one(1, int32),
  runWays: list(2, RaceCarRunWayInfo),
  maxGasoline: one(3, int32),
  /** rewards claimed */
  claimedList: list(4, int32),
  isSettlement: one(5, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class RaceCarMission extends message({
  missionId: one(1, int32),
  progress: one(2, int32),
  currGasoline: one(3, int32),
  maxGasoline: one(4, int32),
}) {}

export class LS2C_GetRaceCarMissionInfoAck extends message({
  code: one(1, int32),
  missions: list(2, RaceCarMission),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_ClaimRaceCarMissionReward extends message({
  /** an ERaceCarMissionType */
  missionId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30139 } as const;
}

export class LS2C_ClaimRaceCarMissionRewardAck extends message({
  code: one(1, int32),
  missionId: one(2, int32),
  /** fuel */
  rewardCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Both answered by ClaimRewardAck. */
export class C2LS_ClaimRaceCarReward extends message({
  awardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30137 } as const;
}

export class C2LS_ClaimRaceCarRankReward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30138 } as const;
}
