// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { int32, int64, list, message, names, one, string } from '../message';

/** One level of the map: all provinces, the cities of one, or the districts of a city. */
export class C2SS_GetRankInfo extends message({
  level: one(1, int32),
  /** the area inside which to rank, "0" for the country */
  adCode: one(2, string),
}) {
  static readonly EAreaLevel = names({ Province: 0, City: 1, District: 2 });
}

export class RankUser extends message({
  /** 1 for the player himself */
  uid: one(1, int64),
  /** opens the player's card */
  fid: one(2, string),
  avatar: one(3, string),
  skin: one(4, int32),
  /** 1 passed, 2 failed */
  state: one(5, int32),
  fail: one(6, int32),
  ts: one(7, int64),
}) {}

export class CityInfo extends message({
  /** "0" for players without a known area */
  adCode: one(1, string),
  winScore: one(2, int32),
  failScore: one(3, int32),
  allScore: one(4, int32),
  list: list(5, RankUser),
}) {}

export class GetRankInfoResp extends message({
  list: list(1, CityInfo),
  /** the asking player's own row */
  user: one(2, RankUser),
}) {}

/** The player chose another home area. */
export class C2SS_UserUpdateAdCode extends message({
  adCode: one(1, string),
}) {}

export class SS2C_UserUpdateAdCodeAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, ConfigErr: 2 });
}

export class C2SS_SubmitRedeemCode extends message({
  code: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30160 } as const;
}

export class SS2C_SubmitRedeemCodeAck extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, CodeInvalid: 2, CodeExpired: 3, CodeNotStart: 4, CodeUsed: 5, ChannelError: 6, GameError: 7, OrleansError: 8, RedeemCodeNotInService: 9, UserUseLimit: 10, WaitAMoment: 11 });
}
