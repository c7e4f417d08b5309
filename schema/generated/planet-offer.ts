// Made by `npm run schema`; change the .proto file.
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class OfferInfo extends message({
  OfferId: one(1, string),
  timestamps: one(2, int64),
  uid: one(3, string),
  name: one(4, string),
  avatar: one(5, string),
  /** the first one picks the text */
  wordsId: list(6, int32),
  /** fill the text */
  params: list(7, string),
  isInPlanet: one(8, bool),
}) {}

export class C2SS_GetPlanetOffers extends message({
  /** the newest post held, 0 for none */
  timestamps: one(1, int64),
}) {
  static readonly N = { zero: 0, OpCode: 30126 } as const;
}

export class SS2C_GetPlanetOfferInfoAck extends message({
  code: one(1, int32),
  /** newest first */
  list: list(2, OfferInfo),
  /** in ms, the player's own last post */
  lastTime: one(3, int64),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** What the player can offer himself. */
export class SS2C_GetPlanetOfferUserInfoAck extends message({
  code: one(1, int32),
  /** an EJob */
  job: one(2, int32),
  mainWinCount: one(3, int32),
  planetName: one(4, string),
  skinLimitType: one(5, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2SS_SendPlanetOfferRecruitment extends message({
  /** 0 looks for a guild, 1 for members */
  type: one(1, int32),
  wordsId: list(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30123 } as const;
}

export class SS2C_SendPlanetOfferRecruitmentAck extends message({
  code: one(1, int32),
  info: one(2, OfferInfo),
  /** in ms */
  lastTime: one(3, int64),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, InCD: 2, IsManager: 3, IsNotManager: 4 });
}

/** The guild behind a post, or behind an invitation in the mail. */
export class C2SS_GetPlanetOfferPlanetInfo extends message({
  id: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30124 } as const;
}

export class PlanetMemberInfo extends message({
  uid: one(1, string),
  fid: one(2, string),
  name: one(3, string),
  avatar: one(4, string),
  skin: one(5, int32),
  adCode: one(6, string),
}) {}

export class PlanetLiteInfo extends message({
  planetId: one(1, string),
  name: one(2, string),
  exp: one(3, int32),
  level: one(4, int32),
  members: list(5, PlanetMemberInfo),
  /** a PlanetBaseInfo.EJoinLimit */
  joinLimit: one(6, int32),
  skinLimitType: one(7, int32),
}) {}

export class PS2C_GetPlanetOfferPlanetInfoAck extends message({
  code: one(1, int32),
  planet: one(2, PlanetLiteInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, OfferEmpty: 2 });
}

/** The player behind a post. */
export class C2SS_GetPlanetOfferPlayerInfo extends message({
  id: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30125 } as const;
}

export class SS2C_GetPlanetOfferPlayerInfoAck extends message({
  code: one(1, int32),
  name: one(2, string),
  avatar: one(3, string),
  adCode: one(4, string),
  /** in seconds */
  lastLoginTimestamps: one(5, int64),
  skin: one(6, int32),
  skinNum: one(7, int32),
  mainWinCount: one(8, int32),
  worldWinCount: one(9, int32),
  planetName: one(10, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, OfferEmpty: 2 });
}

/** Invites the player behind a post. */
export class C2SS_SendPlanetOffer extends message({
  id: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30122 } as const;
}

export class SS2C_SendPlanetOfferAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadySendToUser: 2, IsNotManager: 3, OfferEmpty: 4, TooMany: 5 });
}
