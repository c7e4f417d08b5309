// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * Default is 0, the same number the job fields of MemberInfo and SetPlanetUserJob start with, so a
 * job left out of the bytes reads as Default and not as Member. Chief has the lowest number of the
 * three named jobs: a plain ascending sort puts it before Admin and Member, but after Default.
 */
export enum EJob {
  Default = 0,
  Chief = 1,
  Admin = 2,
  Member = 3,
}

/**
 * The object passed to message gives the field names and default values; write and read then tie
 * the same names to wire tags. The three places have to agree. This type has no OpCode, as it
 * travels inside UserPlanetHomePage and SetPlanetBaseInfoAck.
 */
export class PlanetBaseInfo extends message({
  id: '',
  name: '',
  notice: '',
  level: 0,
  exp: 0,
  joinLimit: 0,
  /** how many costumes a new member must own */
  skinLimitType: 0,
  /** in seconds, no new name before */
  nameChangeTime: 0,
  automaticKickOpen: false,
}) {
  /**
   * Names for the values of joinLimit. Default (0) is separate from ALLOW_ANYONE (1), so a missing
   * value does not read as an open guild. The read below does not check the range, so a number
   * outside 0 to 3 gets through.
   */
  static readonly EJoinLimit = names({ Default: 0, ALLOW_ANYONE: 1, NEEDS_APPROVAL: 2, NOT_ALLOWED: 3 });
  /**
   * A field goes out when its value is truthy or when isSet reports it. An untouched default thus
   * costs no bytes, while a 0, an empty string or false that isSet reports is still sent. Without
   * the second test, a notice cleared on purpose would look like one that was never mentioned.
   */
  static override write(to: Writer, it: PlanetBaseInfo) {
    // The first argument is the protobuf tag: field number times 8 plus wire type. Strings have
    // wire type 2 (length-delimited), so field 1 gives 1 * 8 + 2 = 10.
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.notice || isSet(it, 'notice')) to.string(26, it.notice);
    // Integers and bools have wire type 0, so field 4 gives 4 * 8 + 0 = 32. Changing a field from
    // integer to string changes its tag too, here to 34.
    if (it.level || isSet(it, 'level')) to.integer(32, it.level);
    if (it.exp || isSet(it, 'exp')) to.integer(40, it.exp);
    if (it.joinLimit || isSet(it, 'joinLimit')) to.integer(48, it.joinLimit);
    if (it.skinLimitType || isSet(it, 'skinLimitType')) to.integer(56, it.skinLimitType);
    if (it.nameChangeTime || isSet(it, 'nameChangeTime')) to.integer(64, it.nameChangeTime);
    if (it.automaticKickOpen || isSet(it, 'automaticKickOpen')) to.bool(72, it.automaticKickOpen);
  }
  /**
   * Fills the object it is given. A field absent from the input keeps the value it had before,
   * fields may come in any order because the switch goes by tag, and a scalar that occurs twice
   * ends with its later value.
   */
  static override read(from: Reader, it: PlanetBaseInfo) {
    // Field numbers start at 1, so 0 is no valid tag and can mark the end. Each case has to
    // consume its value completely, or the next tag() would start in the middle of it.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.notice = from.string(); break;
        case 32: it.level = from.int32(); break;
        case 40: it.exp = from.int32(); break;
        case 48: it.joinLimit = from.int32(); break;
        case 56: it.skinLimitType = from.int32(); break;
        // Read with int64 where the counts use int32. If the seconds are counted from 1970, they
        // pass the int32 limit of 2147483647 in January 2038.
        case 64: it.nameChangeTime = from.int64(); break;
        case 72: it.automaticKickOpen = from.bool(); break;
        // Steps over the value of an unknown tag, so input with an added field can still be read.
        // The low three bits of the tag tell how the value is laid out. Nothing is stored on the
        // object, so reading and then writing a message drops such a field.
        default: from.skip(tag);
      }
  }
}

/**
 * One guild member as nested in UserPlanetHomePage, UserPlanetMoveAck, UserChangeFlagAck and
 * SetPlanetUserJobAck. A changed tag here changes the bytes of those four messages as well.
 */
export class MemberInfo extends message({
  userId: '',
  name: '',
  fid: '',
  avatar: '',
  skin: 0,
  job: 0,
  tableId: 0,
  seatId: 0,
  adCode: '',
  areaId: 0,
  activation: 0,
  /** in seconds, like all times here */
  joinTime: 0,
  lastLoginGameTime: 0,
  /** 0 before the first visit */
  lastLoginTime: 0,
  LastUpdateJobTime: 0,
  canJoinMissions: false,
  flag: 0,
}) {
  /**
   * Insert is 0, which is also the default of flag. By its value alone, a member that arrives
   * without a flag can't be told from one marked Insert.
   */
  static readonly ChangeFlag = names({ Insert: 0, Update: 1, Delete: 2 });
  static override write(to: Writer, it: MemberInfo) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.fid || isSet(it, 'fid')) to.string(26, it.fid);
    if (it.avatar || isSet(it, 'avatar')) to.string(34, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(40, it.skin);
    if (it.job || isSet(it, 'job')) to.integer(48, it.job);
    if (it.tableId || isSet(it, 'tableId')) to.integer(56, it.tableId);
    if (it.seatId || isSet(it, 'seatId')) to.integer(64, it.seatId);
    // A string among integers, hence 9 * 8 + 2 = 74. With 72 the bytes would announce a plain
    // number, and the read below would no longer match its case.
    if (it.adCode || isSet(it, 'adCode')) to.string(74, it.adCode);
    if (it.areaId || isSet(it, 'areaId')) to.integer(80, it.areaId);
    if (it.activation || isSet(it, 'activation')) to.integer(88, it.activation);
    if (it.joinTime || isSet(it, 'joinTime')) to.integer(96, it.joinTime);
    if (it.lastLoginGameTime || isSet(it, 'lastLoginGameTime')) to.integer(104, it.lastLoginGameTime);
    if (it.lastLoginTime || isSet(it, 'lastLoginTime')) to.integer(112, it.lastLoginTime);
    if (it.LastUpdateJobTime || isSet(it, 'LastUpdateJobTime')) to.integer(120, it.LastUpdateJobTime);
    // Field 16 is the first here whose tag takes two bytes: a varint byte holds 7 bits, so 127 is
    // the largest one-byte tag and 16 * 8 = 128 is just above it. Numbers in use must stay as they
    // are, because both ends match on them.
    if (it.canJoinMissions || isSet(it, 'canJoinMissions')) to.bool(128, it.canJoinMissions);
    if (it.flag || isSet(it, 'flag')) to.integer(136, it.flag);
  }
  static override read(from: Reader, it: MemberInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.fid = from.string(); break;
        case 34: it.avatar = from.string(); break;
        case 40: it.skin = from.int32(); break;
        // Stored as it comes, without a check against EJob, so code that switches on job needs a
        // branch for numbers it doesn't know.
        case 48: it.job = from.int32(); break;
        case 56: it.tableId = from.int32(); break;
        case 64: it.seatId = from.int32(); break;
        case 74: it.adCode = from.string(); break;
        case 80: it.areaId = from.int32(); break;
        case 88: it.activation = from.int32(); break;
        // The four times are read as int64, though write sends them through the same integer call
        // as the int32 fields. Both are varints on the wire, so the width is chosen here, on the
        // reading side.
        case 96: it.joinTime = from.int64(); break;
        case 104: it.lastLoginGameTime = from.int64(); break;
        case 112: it.lastLoginTime = from.int64(); break;
        case 120: it.LastUpdateJobTime = from.int64(); break;
        case 128: it.canJoinMissions = from.bool(); break;
        case 136: it.flag = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The whole guild. An empty id: the player is in none any more. */
export class UserPlanetHomePage extends message({
  planetId: '',
  baseInfo: one(PlanetBaseInfo),
  members: list(MemberInfo),
  /** planet coins for a block-moving game */
  zandorCost: 0,
  /** today's chest waits */
  signInFlag: false,
}) {
  /**
   * The `as const` keeps the literal 1471 in the type, where a plain object would widen it to
   * number, and makes the properties read-only for the compiler. It does not freeze the object at
   * run time.
   */
  static readonly N = { zero: 0, OpCode: 1471 } as const;
  static override write(to: Writer, it: UserPlanetHomePage) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    // A nested message needs no isSet: null or undefined is left out, and an object is written
    // even if it holds only defaults, since an object is truthy. The receiver can tell "no info"
    // from "info with empty fields".
    if (it.baseInfo) to.message(18, PlanetBaseInfo, it.baseInfo);
    // A repeated field is written as one tag 26 per member, in array order. An empty list leaves
    // no bytes, so on the wire it looks the same as a list that was not sent.
    for (const item of it.members) to.message(26, MemberInfo, item);
    if (it.zandorCost || isSet(it, 'zandorCost')) to.integer(32, it.zandorCost);
    if (it.signInFlag || isSet(it, 'signInFlag')) to.bool(40, it.signInFlag);
  }
  static override read(from: Reader, it: UserPlanetHomePage) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        // Assigns the newly read object, so a second tag 18 in the same input would replace the
        // first info as a whole and not merge the two.
        case 18: it.baseInfo = from.message(PlanetBaseInfo); break;
        // Appends and never clears. On a fresh object three tags 26 give three members in order of
        // arrival; on an object that already holds members, the new ones are added behind them.
        // Use a new object when the input is meant to replace the list.
        case 26: it.members.push(from.message(MemberInfo)); break;
        case 32: it.zandorCost = from.int32(); break;
        case 40: it.signInFlag = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no fields, so it needs no write or read of its own and keeps those inherited from message.
 * The OpCode is all that tells this message from other empty ones.
 */
export class PlanetEnterScene extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1224 } as const;
}

/**
 * Here exp is field 2 and level field 3, while PlanetBaseInfo has level as field 4 and exp as
 * field 5. Copy the values by name, never by position or tag.
 */
export class PS2C_SyncPlanetExpAndLevel extends message({
  code: 0,
  exp: 0,
  level: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1472 } as const;
  /**
   * Success is 0, the default of code, so a good answer may come without any code and an empty
   * body reads as Success. PS2C_QRCodeToken_Ack numbers the two the other way round.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_SyncPlanetExpAndLevel) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.exp || isSet(it, 'exp')) to.integer(16, it.exp);
    if (it.level || isSet(it, 'level')) to.integer(24, it.level);
  }
  static override read(from: Reader, it: PS2C_SyncPlanetExpAndLevel) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.exp = from.int32(); break;
        case 24: it.level = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Since 0 stands for any seat and is also the default, leaving seatId alone is a valid request.
 * Table 3 with an untouched seat is written as the two bytes 08 03 and reads back as tableId 3,
 * seatId 0.
 */
export class UserPlanetMove extends message({
  tableId: 0,
  /** 0 for any */
  seatId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1473 } as const;
  static override write(to: Writer, it: UserPlanetMove) {
    if (it.tableId || isSet(it, 'tableId')) to.integer(8, it.tableId);
    if (it.seatId || isSet(it, 'seatId')) to.integer(16, it.seatId);
  }
  static override read(from: Reader, it: UserPlanetMove) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.tableId = from.int32(); break;
        case 16: it.seatId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * An answer can bring no member, one or several, so callers have to loop over the list and can't
 * assume that it holds just the player who moved.
 */
export class UserPlanetMoveAck extends message({
  code: 0,
  members: list(MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1474 } as const;
  /**
   * There is no general Fail here: 1 is ErrPos, though it means Fail in many other acks. Compare
   * code with the AckCode of its own class, and treat whatever is not Success as a refusal.
   */
  static readonly AckCode = names({ Success: 0, ErrPos: 1, TableFull: 2, TooFast: 3 });
  static override write(to: Writer, it: UserPlanetMoveAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.members) to.message(18, MemberInfo, item);
  }
  static override read(from: Reader, it: UserPlanetMoveAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.members.push(from.message(MemberInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The field is spelled Code, while the other acks with a result use code. Shared handling that
 * looks at ack.code would find undefined here. The spelling doesn't reach the wire, where only tag
 * 8 counts.
 */
export class UserChangeFlagAck extends message({
  Code: 0,
  member: one(MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1475 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: UserChangeFlagAck) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
    // Holds at most one member, so a plain test for an object is enough. Callers need the same
    // test before they use it, as an answer may come with Code alone.
    if (it.member) to.message(18, MemberInfo, it.member);
  }
  static override read(from: Reader, it: UserChangeFlagAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        case 18: it.member = from.message(MemberInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The message names the target and the new job, but not who asks for the change; the receiver has
 * to know the sender from elsewhere.
 */
export class SetPlanetUserJob extends message({
  uid: '',
  job: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1476 } as const;
  static override write(to: Writer, it: SetPlanetUserJob) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    // For uid "ab" and job 2 the body is 0A 02 61 62 10 02: tag 10, length 2, the two letters, tag
    // 16, then the job.
    if (it.job || isSet(it, 'job')) to.integer(16, it.job);
  }
  static override read(from: Reader, it: SetPlanetUserJob) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 16: it.job = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The field member is a list in spite of its singular name, whereas member in UserChangeFlagAck is
 * a single object. Both use tag 18, so with one entry the bytes look alike and only the class
 * decides the shape.
 */
export class SetPlanetUserJobAck extends message({
  code: 0,
  member: list(MemberInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1477 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: SetPlanetUserJobAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.member) to.message(18, MemberInfo, item);
  }
  static override read(from: Reader, it: SetPlanetUserJobAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.member.push(from.message(MemberInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The uid is the whole content. If it is empty and isSet does not report it, the body has no bytes
 * and the receiver can't tell whom to remove, so fill it in before sending.
 */
export class RemoveUserFromPlanet extends message({
  uid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1478 } as const;
  static override write(to: Writer, it: RemoveUserFromPlanet) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
  }
  static override read(from: Reader, it: RemoveUserFromPlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * As code takes field 1, uid has tag 18 here and not 10 as in RemoveUserFromPlanet. Bytes of the
 * request can't be read with this class: its tag 10 would be skipped.
 */
export class RemoveUserFromPlanetAck extends message({
  code: 0,
  uid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1479 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: RemoveUserFromPlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.uid || isSet(it, 'uid')) to.string(18, it.uid);
  }
  static override read(from: Reader, it: RemoveUserFromPlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.uid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** Switches the removal of idle members on or off. */
export class SetAutomaticKick extends message({
}) {
  /**
   * The message carries no wanted state, so it can't say "on" or "off" itself. The current state
   * is the automaticKickOpen field of PlanetBaseInfo.
   */
  static readonly N = { zero: 0, OpCode: 1288 } as const;
}

/**
 * Unlike RemoveUserFromPlanet this has no uid, so who leaves has to follow from the sender.
 */
export class QuitPlanet extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1164 } as const;
}

/**
 * With code 0 that isSet does not report, the body is zero bytes long. An empty body is therefore
 * a valid answer and means Success.
 */
export class QuitPlanetAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1480 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: QuitPlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: QuitPlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Takes no page or count, so a caller can't ask for just a part of the applicants.
 */
export class GetApplyList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1166 } as const;
}

/**
 * Shares several field names with MemberInfo but not the tags: avatar is 26 here and 34 there.
 * Reading these bytes as a MemberInfo would raise no mismatch on that tag and put the avatar into
 * fid, which is 26 there.
 */
export class PlanetApplicant extends message({
  userId: '',
  name: '',
  avatar: '',
  division: 0,
  skinCount: 0,
  adCode: '',
  areaId: 0,
}) {
  static override write(to: Writer, it: PlanetApplicant) {
    if (it.userId || isSet(it, 'userId')) to.string(10, it.userId);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.division || isSet(it, 'division')) to.integer(32, it.division);
    if (it.skinCount || isSet(it, 'skinCount')) to.integer(40, it.skinCount);
    if (it.adCode || isSet(it, 'adCode')) to.string(50, it.adCode);
    if (it.areaId || isSet(it, 'areaId')) to.integer(56, it.areaId);
  }
  static override read(from: Reader, it: PlanetApplicant) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.userId = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.division = from.int32(); break;
        case 40: it.skinCount = from.int32(); break;
        case 50: it.adCode = from.string(); break;
        case 56: it.areaId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The list is called member, as in SetPlanetUserJobAck, but its entries are PlanetApplicant
 * objects. They have no job, flag or joinTime, so they can't be put into a list of members as they
 * are.
 */
export class GetApplyListAck extends message({
  code: 0,
  member: list(PlanetApplicant),
}) {
  static readonly N = { zero: 0, OpCode: 1481 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetApplyListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.member) to.message(18, PlanetApplicant, item);
  }
  static override read(from: Reader, it: GetApplyListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.member.push(from.message(PlanetApplicant)); break;
        default: from.skip(tag);
      }
  }
}

export class ApplyForApproval extends message({
  uid: '',
  option: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1482 } as const;
  /**
   * Default is neither answer, so a request whose option was left out does not pass for Agree or
   * Refuse. The receiver has to handle 0 as no decision.
   */
  static readonly OptionType = names({ Default: 0, Agree: 1, Refuse: 2 });
  static override write(to: Writer, it: ApplyForApproval) {
    if (it.uid || isSet(it, 'uid')) to.string(10, it.uid);
    if (it.option || isSet(it, 'option')) to.integer(16, it.option);
  }
  static override read(from: Reader, it: ApplyForApproval) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.uid = from.string(); break;
        case 16: it.option = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class ApplyForApprovalAck extends message({
  code: 0,
  uid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1483 } as const;
  /**
   * Codes 2 to 5 are failures as well, so a test for Fail alone would miss a full guild or an
   * applicant who has joined elsewhere. Test for anything other than Success.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, JobDenied: 2, Joined: 3, JoinedOther: 4, MembersFull: 5 });
  static override write(to: Writer, it: ApplyForApprovalAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.uid || isSet(it, 'uid')) to.string(18, it.uid);
  }
  static override read(from: Reader, it: ApplyForApprovalAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.uid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Similar to PlanetBaseInfo in content but with its own names and tags: notice is 34 here and 26
 * there, and joinRestriction and skinNumLimit are not names that the other type knows. Convert
 * field by field.
 */
export class SetPlanetBaseInfo extends message({
  name: '',
  joinRestriction: 0,
  skinNumLimit: 0,
  notice: '',
}) {
  static readonly N = { zero: 0, OpCode: 1484 } as const;
  static override write(to: Writer, it: SetPlanetBaseInfo) {
    if (it.name || isSet(it, 'name')) to.string(10, it.name);
    if (it.joinRestriction || isSet(it, 'joinRestriction')) to.integer(16, it.joinRestriction);
    if (it.skinNumLimit || isSet(it, 'skinNumLimit')) to.integer(24, it.skinNumLimit);
    // An empty notice reaches the wire only if isSet reports it; then it is sent as tag 34 with
    // length 0. Otherwise the request says nothing about the notice.
    if (it.notice || isSet(it, 'notice')) to.string(34, it.notice);
  }
  static override read(from: Reader, it: SetPlanetBaseInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.name = from.string(); break;
        case 16: it.joinRestriction = from.int32(); break;
        case 24: it.skinNumLimit = from.int32(); break;
        case 34: it.notice = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SetPlanetBaseInfoAck extends message({
  code: 0,
  info: one(PlanetBaseInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1485 } as const;
  /**
   * Code 2 is JobDenied as in ApplyForApprovalAck, but 3 is a refused name here and Joined there,
   * so the two sets can't share one table of messages.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, JobDenied: 2, NameSensitiveErr: 3, NoticeSensitiveErr: 4 });
  static override write(to: Writer, it: SetPlanetBaseInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // An answer without info is valid: a refused name can go out as just 08 03. Check info for
    // null before using it to update what is displayed.
    if (it.info) to.message(18, PlanetBaseInfo, it.info);
  }
  static override read(from: Reader, it: SetPlanetBaseInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.info = from.message(PlanetBaseInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends no date, so which day the sign-in counts for is not up to this message.
 */
export class C2PS_UserSignIn extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1198 } as const;
}

/**
 * Coins come as a number of their own and not as an entry in items, so a caller that shows only
 * the list would leave them out. Item is defined in the common schema, and its tags there shape
 * these bytes too.
 */
export class PS2C_UserSignInAck extends message({
  code: 0,
  addCoinCount: 0,
  items: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 1486 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_UserSignInAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.addCoinCount || isSet(it, 'addCoinCount')) to.integer(16, it.addCoinCount);
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: PS2C_UserSignInAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.addCoinCount = from.int32(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetPlanetCoinNum extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1196 } as const;
}

/**
 * Look at code before coinCount. A failed answer that leaves the count out reads as 0, which is
 * also what a player without coins would get.
 */
export class PS2C_GetPlanetCoinNumAck extends message({
  code: 0,
  coinCount: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1487 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PS2C_GetPlanetCoinNumAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.coinCount || isSet(it, 'coinCount')) to.integer(16, it.coinCount);
  }
  static override read(from: Reader, it: PS2C_GetPlanetCoinNumAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.coinCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Coins that the server granted by itself. */
export class ClaimDefaultPlanetCoinNum extends message({
  num: 0,
  /** held before */
  oldNum: 0,
}) {
  /**
   * There is no code in this message. Tag 8, which holds the result in the acks, is num here, so
   * generic code must not take the first field for a result.
   */
  static readonly N = { zero: 0, OpCode: 1488 } as const;
  static override write(to: Writer, it: ClaimDefaultPlanetCoinNum) {
    if (it.num || isSet(it, 'num')) to.integer(8, it.num);
    if (it.oldNum || isSet(it, 'oldNum')) to.integer(16, it.oldNum);
  }
  static override read(from: Reader, it: ClaimDefaultPlanetCoinNum) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.num = from.int32(); break;
        case 16: it.oldNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same fields and tags as ClaimDefaultPlanetCoinNum, so equal values give equal bytes.
 * Only the OpCode, 1489 against 1488, tells which of the two has arrived.
 */
export class ClaimUpdatePlanetCoinNum extends message({
  num: 0,
  /** held before */
  oldNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1489 } as const;
  static override write(to: Writer, it: ClaimUpdatePlanetCoinNum) {
    if (it.num || isSet(it, 'num')) to.integer(8, it.num);
    if (it.oldNum || isSet(it, 'oldNum')) to.integer(16, it.oldNum);
  }
  static override read(from: Reader, it: ClaimUpdatePlanetCoinNum) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.num = from.int32(); break;
        case 16: it.oldNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetPlanetGuided extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1236 } as const;
}

export class GetPlanetGuidedAck extends message({
  code: 0,
  /** a bit for each hint seen */
  guideMask: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1490 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetPlanetGuidedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // With one bit to a hint, 5 (binary 101) means that two hints were seen. The mask is read as
    // int32, so bit 31 would come out as the sign and make the number negative.
    if (it.guideMask || isSet(it, 'guideMask')) to.integer(16, it.guideMask);
  }
  static override read(from: Reader, it: GetPlanetGuidedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.guideMask = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PlanetGuided extends message({
  /** one bit */
  guideId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1491 } as const;
  static override write(to: Writer, it: PlanetGuided) {
    // As guideId is one bit, it can be joined to a mask with |: 5 | 2 gives 7, and doing it again
    // still gives 7, so a repeated hint does no harm.
    if (it.guideId || isSet(it, 'guideId')) to.integer(8, it.guideId);
  }
  static override read(from: Reader, it: PlanetGuided) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.guideId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Check code before replacing a known mask with this one: a failed answer without guideMask reads
 * as 0, as if no hint had been seen.
 */
export class PlanetGuidedAck extends message({
  code: 0,
  guideMask: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1492 } as const;
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: PlanetGuidedAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.guideMask || isSet(it, 'guideMask')) to.integer(16, it.guideMask);
  }
  static override read(from: Reader, it: PlanetGuidedAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.guideMask = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_QRCodeInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30206 } as const;
}

/**
 * Has no result code, so an empty body simply reads as both times 0 and todayCanUpload false. It
 * has no N either, so code that picks a class by OpCode can't find this one.
 */
export class PS2C_QRCodeInfo_Ack extends message({
  /** in seconds */
  uploadTime: 0,
  /** in seconds */
  expireTime: 0,
  todayCanUpload: false,
}) {
  static override write(to: Writer, it: PS2C_QRCodeInfo_Ack) {
    if (it.uploadTime || isSet(it, 'uploadTime')) to.integer(8, it.uploadTime);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(16, it.expireTime);
    if (it.todayCanUpload || isSet(it, 'todayCanUpload')) to.bool(24, it.todayCanUpload);
  }
  static override read(from: Reader, it: PS2C_QRCodeInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.uploadTime = from.int64(); break;
        case 16: it.expireTime = from.int64(); break;
        case 24: it.todayCanUpload = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_QRCodeToken extends message({
  type: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30207 } as const;
  /**
   * Read is 0 and thus what a request without a type asks for; Write has to be set on purpose.
   */
  static readonly Type = names({ Read: 0, Write: 1 });
  static override write(to: Writer, it: C2PS_QRCodeToken) {
    if (it.type || isSet(it, 'type')) to.integer(8, it.type);
  }
  static override read(from: Reader, it: C2PS_QRCodeToken) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.type = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_QRCodeToken_Ack extends message({
  code: 0,
  token: '',
}) {
  /**
   * Here Fail is 0 and Success is 1, the reverse of the other acks above. An answer without a code
   * reads as Fail, and a shared test for code 0 would take failures for successes.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, NoQRCode: 3 });
  static override write(to: Writer, it: PS2C_QRCodeToken_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.token || isSet(it, 'token')) to.string(18, it.token);
  }
  static override read(from: Reader, it: PS2C_QRCodeToken_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.token = from.string(); break;
        default: from.skip(tag);
      }
  }
}
