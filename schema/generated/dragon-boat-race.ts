// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * A reader that gets an empty body ends up with code 0, which is Success, both flags false and no
 * claimed goals. This is the same as the answer for a player who has not started, so it is not a
 * sign of an error.
 */
export class GetPlayerDragonBoatRaceInfoAck extends message({
  code: 0,
  isInRoom: false,
  isPlayed: false,
  /** goals claimed */
  redeemedList: list<number>(),
  totalZongZiCount: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetPlayerDragonBoatRaceInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A bool shares wire type 0 with the integers, so its tag is a multiple of 8 too, and true
    // under field 2 is 10 01. A false is left out unless isSet reports it.
    if (it.isInRoom || isSet(it, 'isInRoom')) to.bool(16, it.isInRoom);
    if (it.isPlayed || isSet(it, 'isPlayed')) to.bool(24, it.isPlayed);
    to.integers(34, it.redeemedList);
    if (it.totalZongZiCount || isSet(it, 'totalZongZiCount')) to.integer(40, it.totalZongZiCount);
  }
  static override read(from: Reader, it: GetPlayerDragonBoatRaceInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isInRoom = from.bool(); break;
        case 24: it.isPlayed = from.bool(); break;
        // Claimed goals are field 4: 32 is a single number, 34 a packed run. Both add to the list,
        // so a message that mixes the two forms still gives one list in the order of arrival.
        case 32: case 34: from.integers(tag, it.redeemedList); break;
        case 40: it.totalZongZiCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Stands above TeamInfo because list(TeamUserInfo) is evaluated when that class is defined. The
 * same order holds down the file, with the inner message before the one that contains it.
 */
export class TeamUserInfo extends message({
  UserId: '',
  Skin: 0,
  Name: '',
  Score: 0,
  Avatar: '',
  AdCode: '',
}) {
  static override write(to: Writer, it: TeamUserInfo) {
    if (it.UserId || isSet(it, 'UserId')) to.string(10, it.UserId);
    if (it.Skin || isSet(it, 'Skin')) to.integer(16, it.Skin);
    if (it.Name || isSet(it, 'Name')) to.string(26, it.Name);
    if (it.Score || isSet(it, 'Score')) to.integer(32, it.Score);
    if (it.Avatar || isSet(it, 'Avatar')) to.string(42, it.Avatar);
    if (it.AdCode || isSet(it, 'AdCode')) to.string(50, it.AdCode);
  }
  static override read(from: Reader, it: TeamUserInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.UserId = from.string(); break;
        case 16: it.Skin = from.int32(); break;
        case 26: it.Name = from.string(); break;
        case 32: it.Score = from.int32(); break;
        case 42: it.Avatar = from.string(); break;
        case 50: it.AdCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class TeamInfo extends message({
  TeamId: 0,
  Users: list(TeamUserInfo),
  Province: '',
  UpdateTime: 0,
  PlanetId: '',
  PlanetName: '',
  AwardNum: 0,
}) {
  static override write(to: Writer, it: TeamInfo) {
    if (it.TeamId || isSet(it, 'TeamId')) to.integer(8, it.TeamId);
    // Users are field 2 and so go out between TeamId and Province. The reader picks fields by tag
    // and does not depend on this order, apart from the order of the users among themselves.
    for (const item of it.Users) to.message(18, TeamUserInfo, item);
    if (it.Province || isSet(it, 'Province')) to.string(26, it.Province);
    if (it.UpdateTime || isSet(it, 'UpdateTime')) to.integer(32, it.UpdateTime);
    if (it.PlanetId || isSet(it, 'PlanetId')) to.string(42, it.PlanetId);
    if (it.PlanetName || isSet(it, 'PlanetName')) to.string(50, it.PlanetName);
    if (it.AwardNum || isSet(it, 'AwardNum')) to.integer(56, it.AwardNum);
  }
  static override read(from: Reader, it: TeamInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.TeamId = from.int32(); break;
        case 18: it.Users.push(from.message(TeamUserInfo)); break;
        case 26: it.Province = from.string(); break;
        // The one 64-bit number of a team. The other numbers are read as int32.
        case 32: it.UpdateTime = from.int64(); break;
        case 42: it.PlanetId = from.string(); break;
        case 50: it.PlanetName = from.string(); break;
        case 56: it.AwardNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetDragonBoatRoomInfoAck extends message({
  code: 0,
  isSettlement: false,
  teams: list(TeamInfo),
  rewardZongZiCount: 0,
  rewardFurnitureVoucherCount: 0,
}) {
  /**
   * NoRoom and NeedSyncRoom are results of their own beside Fail, so a caller that merely tests
   * for Fail would go on with an empty list of teams in those cases.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, NoRoom: 2, NeedSyncRoom: 3 });
  static override write(to: Writer, it: GetDragonBoatRoomInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isSettlement || isSet(it, 'isSettlement')) to.bool(16, it.isSettlement);
    for (const item of it.teams) to.message(26, TeamInfo, item);
    if (it.rewardZongZiCount || isSet(it, 'rewardZongZiCount')) to.integer(32, it.rewardZongZiCount);
    if (it.rewardFurnitureVoucherCount || isSet(it, 'rewardFurnitureVoucherCount')) to.integer(40, it.rewardFurnitureVoucherCount);
  }
  static override read(from: Reader, it: GetDragonBoatRoomInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isSettlement = from.bool(); break;
        // Reading is nested: this reads a TeamInfo, whose own read in turn collects its users. A
        // room with two teams therefore brings two entries under tag 26, each with its users
        // inside.
        case 26: it.teams.push(from.message(TeamInfo)); break;
        case 32: it.rewardZongZiCount = from.int32(); break;
        case 40: it.rewardFurnitureVoucherCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Claims a goal. Answered by ClaimRewardAck. */
export class ClaimRewardEx extends message({
  /** an EActivityType */
  activityType: 0,
  rankLevel: 0,
}) {
  /**
   * Kept beside the fields and not among them, so the encoded body is just the two numbers:
   * activity 3 with level 2 is 08 03 10 02.
   */
  static readonly N = { zero: 0, OpCode: 20048 } as const;
  static override write(to: Writer, it: ClaimRewardEx) {
    if (it.activityType || isSet(it, 'activityType')) to.integer(8, it.activityType);
    // Level 0 and a level that was not filled in look the same to the reader, so the sender has to
    // make sure that rankLevel was set before it claims.
    if (it.rankLevel || isSet(it, 'rankLevel')) to.integer(16, it.rankLevel);
  }
  static override read(from: Reader, it: ClaimRewardEx) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.activityType = from.int32(); break;
        case 16: it.rankLevel = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds much the same data as LitePlayerInfo and TeamUserInfo, but under other tags: skin is 32
 * here, 40 in the first and 16 in the second. Bytes written by one class must not be read with
 * another, and a copy between them has to go field by field, since the names differ as well.
 */
export class VoucherMember extends message({
  uid: '',
  name: '',
  avatar: '',
  skin: 0,
  adCode: '',
}) {
  static override write(to: Writer, it: VoucherMember) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(32, it.skin);
    if (it.adCode || isSet(it, 'adCode')) to.string(42, it.adCode);
  }
  static override read(from: Reader, it: VoucherMember) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.skin = from.int32(); break;
        case 42: it.adCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class VoucherPlanet extends message({
  planetId: '',
  name: '',
  level: 0,
  exp: 0,
  members: list(VoucherMember),
}) {
  static override write(to: Writer, it: VoucherPlanet) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.level || isSet(it, 'level')) to.integer(24, it.level);
    if (it.exp || isSet(it, 'exp')) to.integer(32, it.exp);
    // Members come last, as field 5 with tag 42 (5 * 8 + 2), and a guild without members adds no
    // bytes for them.
    for (const item of it.members) to.message(42, VoucherMember, item);
  }
  static override read(from: Reader, it: VoucherPlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        case 18: it.name = from.string(); break;
        case 24: it.level = from.int32(); break;
        case 32: it.exp = from.int32(); break;
        case 42: it.members.push(from.message(VoucherMember)); break;
        default: from.skip(tag);
      }
  }
}

/** The furniture for which the guild collects vouchers in the race. */
export class PS2C_DragonBoatFurnitureVoucher_Ack extends message({
  code: 0,
  num: 0,
  needNum: 0,
  furnitureId: 0,
  planetInfo: one(VoucherPlanet),
}) {
  /**
   * Unlike the other answers for the race, Fail is 0 and Success 1 here. An empty body thus reads
   * as a failure, where GetDragonBoatRoomInfoAck would report a success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: PS2C_DragonBoatFurnitureVoucher_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.num || isSet(it, 'num')) to.integer(16, it.num);
    if (it.needNum || isSet(it, 'needNum')) to.integer(24, it.needNum);
    if (it.furnitureId || isSet(it, 'furnitureId')) to.integer(32, it.furnitureId);
    // A plain test is enough, since an object is truthy even when its fields are zero or empty. A
    // planet that is present is written, and without one tag 42 is left out, so callers have to
    // check planetInfo before they use its members.
    if (it.planetInfo) to.message(42, VoucherPlanet, it.planetInfo);
  }
  static override read(from: Reader, it: PS2C_DragonBoatFurnitureVoucher_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.num = from.int32(); break;
        case 24: it.needNum = from.int32(); break;
        case 32: it.furnitureId = from.int32(); break;
        // Assigned and not pushed, because one() declares a single message. If tag 42 came twice,
        // the later planet would replace the earlier one together with its members.
        case 42: it.planetInfo = from.message(VoucherPlanet); break;
        default: from.skip(tag);
      }
  }
}
