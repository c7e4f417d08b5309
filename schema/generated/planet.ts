// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export enum EJob {
  Default = 0,
  Chief = 1,
  Admin = 2,
  Member = 3,
}

export class PlanetBaseInfo extends message({
  id: one(1, string),
  name: one(2, string),
  notice: one(3, string),
  level: one(4, int32),
  exp: one(5, int32),
  joinLimit: one(6, int32),
  /** how many costumes a new member must own */
  skinLimitType: one(7, int32),
  /** in seconds, no new name before */
  nameChangeTime: one(8, int64),
  automaticKickOpen: one(9, bool),
}) {
  static readonly EJoinLimit = names({ Default: 0, ALLOW_ANYONE: 1, NEEDS_APPROVAL: 2, NOT_ALLOWED: 3 });
}

export class MemberInfo extends message({
  userId: one(1, string),
  name: one(2, string),
  fid: one(3, string),
  avatar: one(4, string),
  skin: one(5, int32),
  job: one(6, int32),
  tableId: one(7, int32),
  seatId: one(8, int32),
  adCode: one(9, string),
  areaId: one(10, int32),
  activation: one(11, int32),
  /** in seconds, like all times here */
  joinTime: one(12, int64),
  lastLoginGameTime: one(13, int64),
  /** 0 before the first visit */
  lastLoginTime: one(14, int64),
  LastUpdateJobTime: one(15, int64),
  canJoinMissions: one(16, bool),
  flag: one(17, int32),
}) {
  static readonly ChangeFlag = names({ Insert: 0, Update: 1, Delete: 2 });
}

/** The whole guild. An empty id: the player is in none any more. */
export class UserPlanetHomePage extends message({
  planetId: one(1, string),
  baseInfo: one(2, PlanetBaseInfo),
  members: list(3, MemberInfo),
  /** planet coins for a block-moving game */
  zandorCost: one(4, int32),
  /** today's chest waits */
  signInFlag: one(5, bool),
}) {
  static readonly N = { zero: 0, OpCode: 1471 } as const;
}

export class PlanetEnterScene extends message({}) {
  static readonly N = { zero: 0, OpCode: 1224 } as const;
}

export class PS2C_SyncPlanetExpAndLevel extends message({
  code: one(1, int32),
  exp: one(2, int32),
  level: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1472 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class UserPlanetMove extends message({
  tableId: one(1, int32),
  /** 0 for any */
  seatId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1473 } as const;
}

export class UserPlanetMoveAck extends message({
  code: one(1, int32),
  members: list(2, MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1474 } as const;
  static readonly AckCode = names({ Success: 0, ErrPos: 1, TableFull: 2, TooFast: 3 });
}

export class UserChangeFlagAck extends message({
  Code: one(1, int32),
  member: one(2, MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1475 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class SetPlanetUserJob extends message({
  uid: one(1, string),
  job: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1476 } as const;
}

export class SetPlanetUserJobAck extends message({
  code: one(1, int32),
  member: list(2, MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1477 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class RemoveUserFromPlanet extends message({
  uid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1478 } as const;
}

export class RemoveUserFromPlanetAck extends message({
  code: one(1, int32),
  uid: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1479 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

/** Switches the removal of idle members on or off. */
export class SetAutomaticKick extends message({}) {
  static readonly N = { zero: 0, OpCode: 1288 } as const;
}

export class QuitPlanet extends message({}) {
  static readonly N = { zero: 0, OpCode: 1164 } as const;
}

export class QuitPlanetAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1480 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class GetApplyList extends message({}) {
  static readonly N = { zero: 0, OpCode: 1166 } as const;
}

export class PlanetApplicant extends message({
  userId: one(1, string),
  name: one(2, string),
  avatar: one(3, string),
  division: one(4, int32),
  skinCount: one(5, int32),
  adCode: one(6, string),
  areaId: one(7, int32),
}) {}

export class GetApplyListAck extends message({
  code: one(1, int32),
  member: list(2, PlanetApplicant),
}) {
  static readonly N = { zero: 0, OpCode: 1481 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class ApplyForApproval extends message({
  uid: one(1, string),
  option: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1482 } as const;
  static readonly OptionType = names({ Default: 0, Agree: 1, Refuse: 2 });
}

export class ApplyForApprovalAck extends message({
  code: one(1, int32),
  uid: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1483 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, JobDenied: 2, Joined: 3, JoinedOther: 4, MembersFull: 5 });
}

export class SetPlanetBaseInfo extends message({
  name: one(1, string),
  joinRestriction: one(2, int32),
  skinNumLimit: one(3, int32),
  notice: one(4, string),
}) {
  static readonly N = { zero: 0, OpCode: 1484 } as const;
}

export class SetPlanetBaseInfoAck extends message({
  code: one(1, int32),
  info: one(2, PlanetBaseInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1485 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1, JobDenied: 2, NameSensitiveErr: 3, NoticeSensitiveErr: 4 });
}

export class C2PS_UserSignIn extends message({}) {
  static readonly N = { zero: 0, OpCode: 1198 } as const;
}

export class PS2C_UserSignInAck extends message({
  code: one(1, int32),
  addCoinCount: one(2, int32),
  items: list(3, Item),
}) {
  static readonly N = { zero: 0, OpCode: 1486 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_GetPlanetCoinNum extends message({}) {
  static readonly N = { zero: 0, OpCode: 1196 } as const;
}

export class PS2C_GetPlanetCoinNumAck extends message({
  code: one(1, int32),
  coinCount: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1487 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

/** Coins that the server granted by itself. */
export class ClaimDefaultPlanetCoinNum extends message({
  num: one(1, int32),
  /** held before */
  oldNum: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1488 } as const;
}

export class ClaimUpdatePlanetCoinNum extends message({
  num: one(1, int32),
  /** held before */
  oldNum: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1489 } as const;
}

export class GetPlanetGuided extends message({}) {
  static readonly N = { zero: 0, OpCode: 1236 } as const;
}

export class GetPlanetGuidedAck extends message({
  code: one(1, int32),
  /** a bit for each hint seen */
  guideMask: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1490 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class PlanetGuided extends message({
  /** one bit */
  guideId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1491 } as const;
}

export class PlanetGuidedAck extends message({
  code: one(1, int32),
  guideMask: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1492 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2PS_QRCodeInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30206 } as const;
}

export class PS2C_QRCodeInfo_Ack extends message({
  /** in seconds */
  uploadTime: one(1, int64),
  /** in seconds */
  expireTime: one(2, int64),
  todayCanUpload: one(3, bool),
}) {}

export class C2PS_QRCodeToken extends message({
  type: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30207 } as const;
  static readonly Type = names({ Read: 0, Write: 1 });
}

export class PS2C_QRCodeToken_Ack extends message({
  code: one(1, int32),
  token: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, NoQRCode: 3 });
}
