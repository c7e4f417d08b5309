// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class GetPlayerDragonBoatRaceInfoAck extends message({
  code: one(1, int32),
  isInRoom: one(2, bool),
  isPlayed: one(3, bool),
  /** goals claimed */
  redeemedList: list(4, int32),
  totalZongZiCount: one(5, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class TeamUserInfo extends message({
  UserId: one(1, string),
  Skin: one(2, int32),
  Name: one(3, string),
  Score: one(4, int32),
  Avatar: one(5, string),
  AdCode: one(6, string),
}) {}

export class TeamInfo extends message({
  TeamId: one(1, int32),
  Users: list(2, TeamUserInfo),
  Province: one(3, string),
  UpdateTime: one(4, int64),
  PlanetId: one(5, string),
  PlanetName: one(6, string),
  AwardNum: one(7, int32),
}) {}

export class GetDragonBoatRoomInfoAck extends message({
  code: one(1, int32),
  isSettlement: one(2, bool),
  teams: list(3, TeamInfo),
  rewardZongZiCount: one(4, int32),
  rewardFurnitureVoucherCount: one(5, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, NoRoom: 2, NeedSyncRoom: 3 });
}

/** Claims a goal. Answered by ClaimRewardAck. */
export class ClaimRewardEx extends message({
  /** an EActivityType */
  activityType: one(1, int32),
  rankLevel: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20048 } as const;
}

export class VoucherMember extends message({
  uid: one(1, string),
  name: one(2, string),
  avatar: one(3, string),
  skin: one(4, int32),
  adCode: one(5, string),
}) {}

export class VoucherPlanet extends message({
  planetId: one(1, string),
  name: one(2, string),
  level: one(3, int32),
  exp: one(4, int32),
  members: list(5, VoucherMember),
}) {}

/** The furniture for which the guild collects vouchers in the race. */
export class PS2C_DragonBoatFurnitureVoucher_Ack extends message({
  code: one(1, int32),
  num: one(2, int32),
  needNum: one(3, int32),
  furnitureId: one(4, int32),
  planetInfo: one(5, VoucherPlanet),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
