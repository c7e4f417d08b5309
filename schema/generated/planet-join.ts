// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class PlanetBaseInfo extends message({
  planetId: one(1, string),
  name: one(2, string),
  notice: one(3, string),
  level: one(4, int32),
  memberCount: one(5, int32),
}) {}

/** Which parts of the guilds are open. The games are numbered by PlanetGameType. */
export class GetPlanetOpenStatusAck extends message({
  code: one(1, int32),
  planetStatus: one(2, bool),
  planetChatStatus: one(3, bool),
  planetDressUpStatus: one(4, bool),
  planetGameList: list(5, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class GetPlanetAck extends message({
  code: one(1, int32),
  planetId: one(2, string),
  joinStatus: one(3, int32),
  /** in seconds, no guild founded before */
  createCD: one(4, int64),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, ReadyToJoin: 3 });
}

export class GetPlanetList extends message({
  pageNo: one(1, int32),
  pageSize: one(2, int32),
}) {}

export class GetPlanetListAck extends message({
  code: one(1, int32),
  baseInfo: list(2, PlanetBaseInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class SearchPlanet extends message({
  planetId: one(1, string),
}) {}

export class SearchPlanetAck extends message({
  code: one(1, int32),
  baseInfo: list(2, PlanetBaseInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class CreatePlanet extends message({
  name: one(1, string),
  /** numbered as in the lobby's settings: 1 anyone, 2 with approval, 3 nobody */
  joinRestriction: one(2, int32),
  skinNumLimit: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20056 } as const;
  static readonly EJoinLimit = names({ Default: 0, NOT_ALLOWED: 1, NEEDS_APPROVAL: 2, ALLOW_ANYONE: 3 });
}

export class CreatePlanetAck extends message({
  code: one(1, int32),
  planetId: one(2, string),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, InvalidName: 2, CDNotReached: 3, PlanetExists: 4, WithoutPassed: 5, TodayLimitReached: 6 });
}

export class JoinPlanet extends message({
  planetId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 20057 } as const;
}

export class JoinPlanetAck extends message({
  code: one(1, int32),
  joinStatus: one(2, int32),
  planetId: one(3, string),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, NoPermission: 2, Insufficient: 3, ApplicantFull: 4, PlanetFull: 5, UnderReview: 6, TodayLimitReached: 7, Exist: 8 });
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, CreateAndJoined: 3 });
}

export class CancelApply extends message({
  planetId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 20058 } as const;
}

export class CancelApplyAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}
