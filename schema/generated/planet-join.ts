// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * Turns the messages for finding, founding and joining guilds into tagged binary fields and back.
 * Each class pairs its default values with a static write and a static read that share the same
 * tags. A tag is the field number times eight plus the wire type, as in Protocol Buffers: 10 is
 * field 1 with a length, 32 is field 4 as a varint. Write leaves out a plain field that is empty,
 * zero or false unless isSet reports it, and read fills the object it is given. PlanetBaseInfo is
 * the list entry of both GetPlanetListAck and SearchPlanetAck. Nothing here checks values or sends
 * anything.
 */
export class PlanetBaseInfo extends message({
  planetId: '',
  name: '',
  notice: '',
  level: 0,
  memberCount: 0,
}) {
  static override write(to: Writer, it: PlanetBaseInfo) {
    // A bare truth test would drop an empty string or a zero that isSet reports, so the second
    // half of the condition keeps it on the wire. If the tag is missing, the reader leaves the
    // field as it was.
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.notice || isSet(it, 'notice')) to.string(26, it.notice);
    if (it.level || isSet(it, 'level')) to.integer(32, it.level);
    if (it.memberCount || isSet(it, 'memberCount')) to.integer(40, it.memberCount);
  }
  static override read(from: Reader, it: PlanetBaseInfo) {
    // Ends at the first tag that is not positive. Each case has to consume its whole value, or the
    // following tag() would start inside the old one. If a plain field comes twice, the later
    // value wins.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.notice = from.string(); break;
        case 32: it.level = from.int32(); break;
        case 40: it.memberCount = from.int32(); break;
        // Unknown fields are passed over and not refused, so a sender may add fields without
        // breaking this reader. A known field with another wire type lands here too: a planetId
        // under tag 8 instead of 10 is skipped.
        default: from.skip(tag);
      }
  }
}

/** Which parts of the guilds are open. The games are numbered by PlanetGameType. */
export class GetPlanetOpenStatusAck extends message({
  code: 0,
  planetStatus: false,
  planetChatStatus: false,
  planetDressUpStatus: false,
  planetGameList: list<number>(),
}) {
  /**
   * Success equals the default of code, so an ack that arrives without a code reads as a success.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetPlanetOpenStatusAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.planetStatus || isSet(it, 'planetStatus')) to.bool(16, it.planetStatus);
    if (it.planetChatStatus || isSet(it, 'planetChatStatus')) to.bool(24, it.planetChatStatus);
    if (it.planetDressUpStatus || isSet(it, 'planetDressUpStatus')) to.bool(32, it.planetDressUpStatus);
    // Called without a condition, so integers gets an empty list as well. Tag 42 is field 5 with a
    // length (5 * 8 + 2), the packed form.
    to.integers(42, it.planetGameList);
  }
  static override read(from: Reader, it: GetPlanetOpenStatusAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.planetStatus = from.bool(); break;
        case 24: it.planetChatStatus = from.bool(); break;
        case 32: it.planetDressUpStatus = from.bool(); break;
        // Repeated numbers may come singly under tag 40 (5 * 8 + 0) or packed under 42. The tag is
        // passed on so that integers can tell which form follows.
        case 40: case 42: from.integers(tag, it.planetGameList); break;
        default: from.skip(tag);
      }
  }
}

export class GetPlanetAck extends message({
  code: 0,
  planetId: '',
  joinStatus: 0,
  /** in seconds, no guild founded before */
  createCD: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  /**
   * Agrees with JoinPlanetAck.JoinStatus on 0 to 2 but not on 3, which is ReadyToJoin here and
   * CreateAndJoined there. Read a joinStatus with the names of the class it came in.
   */
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, ReadyToJoin: 3 });
  static override write(to: Writer, it: GetPlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.planetId || isSet(it, 'planetId')) to.string(18, it.planetId);
    if (it.joinStatus || isSet(it, 'joinStatus')) to.integer(24, it.joinStatus);
    if (it.createCD || isSet(it, 'createCD')) to.integer(32, it.createCD);
  }
  static override read(from: Reader, it: GetPlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.planetId = from.string(); break;
        case 24: it.joinStatus = from.int32(); break;
        // The one int64 among int32 reads in this message. Write uses the same integer call for
        // both, so the width shows only here.
        case 32: it.createCD = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class GetPlanetList extends message({
  pageNo: 0,
  pageSize: 0,
}) {
  static override write(to: Writer, it: GetPlanetList) {
    if (it.pageNo || isSet(it, 'pageNo')) to.integer(8, it.pageNo);
    if (it.pageSize || isSet(it, 'pageSize')) to.integer(16, it.pageSize);
  }
  static override read(from: Reader, it: GetPlanetList) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.pageNo = from.int32(); break;
        case 16: it.pageSize = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class GetPlanetListAck extends message({
  code: 0,
  baseInfo: list(PlanetBaseInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: GetPlanetListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // One tag 18 for each guild, in list order. An empty list writes nothing and cannot be told
    // from a list that was not sent.
    for (const item of it.baseInfo) to.message(18, PlanetBaseInfo, item);
  }
  static override read(from: Reader, it: GetPlanetListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Adds to the list and does not replace it. Reading a second page into the same object
        // would put its guilds behind those of the first.
        case 18: it.baseInfo.push(from.message(PlanetBaseInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class SearchPlanet extends message({
  planetId: '',
}) {
  static override write(to: Writer, it: SearchPlanet) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
  }
  static override read(from: Reader, it: SearchPlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same fields and tags as GetPlanetListAck, so the bytes alone do not tell the two replies
 * apart. The caller must know which request was answered.
 */
export class SearchPlanetAck extends message({
  code: 0,
  baseInfo: list(PlanetBaseInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: SearchPlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.baseInfo) to.message(18, PlanetBaseInfo, item);
  }
  static override read(from: Reader, it: SearchPlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.baseInfo.push(from.message(PlanetBaseInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class CreatePlanet extends message({
  name: '',
  /** numbered as in the lobby's settings: 1 anyone, 2 with approval, 3 nobody */
  joinRestriction: 0,
  skinNumLimit: 0,
}) {
  /**
   * The opcode is not one of the encoded fields and write does not emit it, so whoever sends the
   * message has to supply it beside the body.
   */
  static readonly N = { zero: 0, OpCode: 20056 } as const;
  /**
   * Runs opposite to joinRestriction: there 1 lets anyone in and 3 nobody, here 1 is NOT_ALLOWED
   * and 3 is ALLOW_ANYONE. Only 2, with approval, means the same in both. Convert 1 to 3 with 4 -
   * n before comparing the two.
   */
  static readonly EJoinLimit = names({ Default: 0, NOT_ALLOWED: 1, NEEDS_APPROVAL: 2, ALLOW_ANYONE: 3 });
  static override write(to: Writer, it: CreatePlanet) {
    if (it.name || isSet(it, 'name')) to.string(10, it.name);
    if (it.joinRestriction || isSet(it, 'joinRestriction')) to.integer(16, it.joinRestriction);
    if (it.skinNumLimit || isSet(it, 'skinNumLimit')) to.integer(24, it.skinNumLimit);
  }
  static override read(from: Reader, it: CreatePlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.name = from.string(); break;
        case 16: it.joinRestriction = from.int32(); break;
        case 24: it.skinNumLimit = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CreatePlanetAck extends message({
  code: 0,
  planetId: '',
}) {
  /**
   * These numbers belong to this class: TodayLimitReached is 6 here and 7 in JoinPlanetAck.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, InvalidName: 2, CDNotReached: 3, PlanetExists: 4, WithoutPassed: 5, TodayLimitReached: 6 });
  static override write(to: Writer, it: CreatePlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.planetId || isSet(it, 'planetId')) to.string(18, it.planetId);
  }
  static override read(from: Reader, it: CreatePlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class JoinPlanet extends message({
  planetId: '',
}) {
  static readonly N = { zero: 0, OpCode: 20057 } as const;
  static override write(to: Writer, it: JoinPlanet) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
  }
  static override read(from: Reader, it: JoinPlanet) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class JoinPlanetAck extends message({
  code: 0,
  joinStatus: 0,
  planetId: '',
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, NoPermission: 2, Insufficient: 3, ApplicantFull: 4, PlanetFull: 5, UnderReview: 6, TodayLimitReached: 7, Exist: 8 });
  static readonly JoinStatus = names({ NotJoin: 0, Joined: 1, Joining: 2, CreateAndJoined: 3 });
  static override write(to: Writer, it: JoinPlanetAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.joinStatus || isSet(it, 'joinStatus')) to.integer(16, it.joinStatus);
    if (it.planetId || isSet(it, 'planetId')) to.string(26, it.planetId);
  }
  static override read(from: Reader, it: JoinPlanetAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.joinStatus = from.int32(); break;
        case 26: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * For the same planetId the body equals that of JoinPlanet. Only the opcode, 20058 against 20057,
 * separates withdrawing from joining.
 */
export class CancelApply extends message({
  planetId: '',
}) {
  static readonly N = { zero: 0, OpCode: 20058 } as const;
  static override write(to: Writer, it: CancelApply) {
    if (it.planetId || isSet(it, 'planetId')) to.string(10, it.planetId);
  }
  static override read(from: Reader, it: CancelApply) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.planetId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * An empty body is a valid reply: code 0 is left out unless isSet reports it, and it reads back as
 * Success.
 */
export class CancelApplyAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: CancelApplyAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CancelApplyAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
