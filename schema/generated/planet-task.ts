// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, list, message, names, one, string } from '../message';

export class C2PS_GetMemberMissionInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1269 } as const;
}

export class MissionBox extends message({
  boxId: one(1, int32),
  /** stars needed */
  starUnlock: one(2, int32),
  itemId: one(3, int32),
  itemNum: one(4, int32),
}) {}

export class MemberMission extends message({
  missionId: one(1, int32),
  star: one(2, int32),
  process: one(3, int32),
  target: one(4, int32),
  exp: one(5, int32),
  contribution: one(6, int32),
  type: one(7, int32),
  title: one(8, string),
  tips: one(9, string),
  desc: one(10, string),
}) {}

export class PS2C_GetMemberMissionInfo_Ack extends message({
  code: one(1, int32),
  totalStar: one(2, int32),
  /** chests opened */
  redeemedList: list(3, int32),
  boxes: list(4, MissionBox),
  missions: list(5, MemberMission),
}) {
  static readonly N = { zero: 0, OpCode: 1465 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_ClaimMemberMissionReward extends message({
  boxId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1466 } as const;
}

export class PS2C_ClaimMemberMissionReward_Ack extends message({
  code: one(1, int32),
  boxId: one(2, int32),
  items: list(3, Item),
}) {
  static readonly N = { zero: 0, OpCode: 1467 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_GetPlanetMissionInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 1273 } as const;
}

export class PlanetMissionReward extends message({
  exp: one(1, int32),
  furnitureVoucher: one(2, int32),
  contribution: one(3, int32),
}) {}

export class MissionMember extends message({
  uid: one(1, string),
  process: one(2, int32),
}) {}

export class PS2C_GetPlanetMissionInfo_Ack extends message({
  code: one(1, int32),
  missionId: one(2, int32),
  type: one(3, int32),
  desc: one(4, string),
  process: one(5, int32),
  target: one(6, int32),
  reward: one(7, PlanetMissionReward),
  round: one(8, int32),
  maxRound: one(9, int32),
  /** a reward waits while this is behind the round */
  settledRound: one(10, int32),
  members: list(11, MissionMember),
}) {
  static readonly N = { zero: 0, OpCode: 1468 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, NoMission: 2 });
}

export class C2PS_PlanetMissionSettleRound extends message({
  settledRound: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1469 } as const;
}

export class PS2C_PlanetMissionSettleRound_Ack extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1470 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_PlanetShipLuckyWheel extends message({
  /** a Ratio */
  ratio: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30210 } as const;
  static readonly Ratio = names({ X1: 0, X2: 1, X3: 2, X5: 3, X10: 4, X20: 5 });
}

export class LuckyWheelMissionInfo extends message({
  missionId: one(1, int32),
  /** from 0 */
  stageId: one(2, int32),
  progress: one(3, int32),
  /** completes the present stage */
  maxProgress: one(4, int32),
}) {}

export class PS2C_PlanetShipLuckyWheel_Ack extends message({
  code: one(1, int32),
  wheelResultId: one(2, int32),
  /** the prize first */
  item: list(3, Item),
  /** from stages that the turn completed */
  missionItem: list(4, Item),
  missionInfo: list(5, LuckyWheelMissionInfo),
  /** a block became planet coins */
  blockTrans: one(6, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, CoinNotEnough: 2 });
}

export class C2PS_PlanetShipLuckyWheelMissionData extends message({}) {
  static readonly N = { zero: 0, OpCode: 30211 } as const;
}

export class PS2C_PlanetShipLuckyWheelMissionData_Ack extends message({
  code: one(1, int32),
  coinNum: one(2, int32),
  missionInfo: list(3, LuckyWheelMissionInfo),
  singlePrice: one(4, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
