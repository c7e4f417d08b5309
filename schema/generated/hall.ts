// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/** One level of the map: all provinces, the cities of one, or the districts of a city. */
export class C2SS_GetRankInfo extends message({
  level: 0,
  /** the area inside which to rank, "0" for the country */
  adCode: '',
}) {
  /**
   * Province is 0, so asking for the provinces may send no level at all. The reader's default of 0
   * leads to the same result.
   */
  static readonly EAreaLevel = names({ Province: 0, City: 1, District: 2 });
  static override write(to: Writer, it: C2SS_GetRankInfo) {
    if (it.level || isSet(it, 'level')) to.integer(8, it.level);
    // The country's "0" is a string of one character and therefore truthy in JavaScript, so it is
    // written. Only '' depends on `isSet`.
    if (it.adCode || isSet(it, 'adCode')) to.string(18, it.adCode);
  }
  static override read(from: Reader, it: C2SS_GetRankInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.level = from.int32(); break;
        case 18: it.adCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One player in the ranking. It is used twice: in the rows of a CityInfo and for the asking player
 * in GetRankInfoResp.
 */
export class RankUser extends message({
  /** 1 for the player himself */
  uid: 0,
  /** opens the player's card */
  fid: '',
  avatar: '',
  skin: 0,
  /** 1 passed, 2 failed */
  state: 0,
  fail: 0,
  ts: 0,
}) {
  static override write(to: Writer, it: RankUser) {
    if (it.uid || isSet(it, 'uid')) to.integer(8, it.uid);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(32, it.skin);
    // A `state` of 0 is neither passed nor failed. It is also what the reader sees when the field
    // isn't sent.
    if (it.state || isSet(it, 'state')) to.integer(40, it.state);
    if (it.fail || isSet(it, 'fail')) to.integer(48, it.fail);
    if (it.ts || isSet(it, 'ts')) to.integer(56, it.ts);
  }
  static override read(from: Reader, it: RankUser) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // `uid` and `ts` are read as int64, the other numbers as int32. The writer uses `integer`
        // for both widths, so the difference shows only here.
        case 8: it.uid = from.int64(); break;
        case 18: it.fid = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.skin = from.int32(); break;
        case 40: it.state = from.int32(); break;
        case 48: it.fail = from.int32(); break;
        case 56: it.ts = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The property `list` has the same name as the imported function. A key in an object literal
 * declares no variable, so `list(RankUser)` still calls the import.
 */
export class CityInfo extends message({
  /** "0" for players without a known area */
  adCode: '',
  winScore: 0,
  failScore: 0,
  allScore: 0,
  list: list(RankUser),
}) {
  static override write(to: Writer, it: CityInfo) {
    if (it.adCode || isSet(it, 'adCode')) to.string(10, it.adCode);
    if (it.winScore || isSet(it, 'winScore')) to.integer(16, it.winScore);
    if (it.failScore || isSet(it, 'failScore')) to.integer(24, it.failScore);
    // Sent as a value of its own. Nothing here checks it against `winScore` and `failScore`, so
    // whoever fills the message must keep the three consistent.
    if (it.allScore || isSet(it, 'allScore')) to.integer(32, it.allScore);
    for (const item of it.list) to.message(42, RankUser, item);
  }
  static override read(from: Reader, it: CityInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.adCode = from.string(); break;
        case 16: it.winScore = from.int32(); break;
        case 24: it.failScore = from.int32(); break;
        case 32: it.allScore = from.int32(); break;
        // The innermost step of three levels: the response holds areas, an area holds players.
        // RankUser and CityInfo must be declared before the types that name them.
        case 42: it.list.push(from.message(RankUser)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no result code. An empty body decodes to no areas and no `user`, so a failure can't be seen
 * from this message.
 */
export class GetRankInfoResp extends message({
  list: list(CityInfo),
  /** the asking player's own row */
  user: one(RankUser),
}) {
  static override write(to: Writer, it: GetRankInfoResp) {
    for (const item of it.list) to.message(10, CityInfo, item);
    // The player's own row travels apart from the areas, so it can be there even if none of the
    // lists contains him.
    if (it.user) to.message(18, RankUser, it.user);
  }
  static override read(from: Reader, it: GetRankInfoResp) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.list.push(from.message(CityInfo)); break;
        case 18: it.user = from.message(RankUser); break;
        default: from.skip(tag);
      }
  }
}

/** The player chose another home area. */
export class C2SS_UserUpdateAdCode extends message({
  adCode: '',
}) {
  static override write(to: Writer, it: C2SS_UserUpdateAdCode) {
    if (it.adCode || isSet(it, 'adCode')) to.string(10, it.adCode);
  }
  static override read(from: Reader, it: C2SS_UserUpdateAdCode) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.adCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_UserUpdateAdCodeAck extends message({
  code: 0,
}) {
  /**
   * Success is 0 here, unlike in the redeem ack below, where 0 is Fail. An empty body therefore
   * reads as success.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, ConfigErr: 2 });
  static override write(to: Writer, it: SS2C_UserUpdateAdCodeAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: SS2C_UserUpdateAdCodeAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * `code` is the text the player typed, hence a string with tag 10. In the ack the same name is a
 * number with tag 8.
 */
export class C2SS_SubmitRedeemCode extends message({
  code: '',
}) {
  static readonly N = { zero: 0, OpCode: 30160 } as const;
  static override write(to: Writer, it: C2SS_SubmitRedeemCode) {
    if (it.code || isSet(it, 'code')) to.string(10, it.code);
  }
  static override read(from: Reader, it: C2SS_SubmitRedeemCode) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.code = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_SubmitRedeemCodeAck extends message({
  code: 0,
  items: list(Item),
}) {
  /**
   * Success is just the 1. The codes from 2 up each name a reason for refusal, so testing for a
   * truthy code would take CodeInvalid for success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, CodeInvalid: 2, CodeExpired: 3, CodeNotStart: 4, CodeUsed: 5, ChannelError: 6, GameError: 7, OrleansError: 8, RedeemCodeNotInService: 9, UserUseLimit: 10, WaitAMoment: 11 });
  static override write(to: Writer, it: SS2C_SubmitRedeemCodeAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // What was won, one tag 18 per item. With a refusal the list can simply stay empty, and
    // nothing is written.
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: SS2C_SubmitRedeemCodeAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
