// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names, one } from '../message';

/**
 * Encodes and decodes the messages for the friend list, friend applications, player search and
 * unread private messages. `message` builds a base class from default values; classes with fields
 * override `write`, which puts them out in field order, and `read`, which fills an instance it is
 * handed. A tag is the field number times 8 plus the wire type, so 10 is field 1 with a length in
 * front and 16 is field 2 as a varint. Requests carry an `OpCode`, the acks here just an `AckCode`
 * table. FriendUserInfo comes first because `list(FriendUserInfo)` already runs while later
 * classes are being defined.
 */
export class FriendUserInfo extends message({
  fid: '',
  name: '',
  avatar: '',
  skin: 0,
  skinCount: 0,
  adCode: '',
  /** in seconds */
  lastLoginTime: 0,
  /** in seconds, 0 when not pinned */
  toppingTime: 0,
  planetName: '',
  division: 0,
  winCount: 0,
  topicCount: 0,
}) {
  /**
   * A truthy value goes out without asking `isSet`. An empty string or a 0 goes out only if
   * `isSet` reports the field as set, so an untouched field takes no bytes and the reader keeps
   * its default.
   */
  static override write(to: Writer, it: FriendUserInfo) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.name || isSet(it, 'name')) to.string(18, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(26, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(32, it.skin);
    if (it.skinCount || isSet(it, 'skinCount')) to.integer(40, it.skinCount);
    if (it.adCode || isSet(it, 'adCode')) to.string(50, it.adCode);
    if (it.lastLoginTime || isSet(it, 'lastLoginTime')) to.integer(56, it.lastLoginTime);
    // An untouched 0 sends nothing, and the reader's default of 0 again means not pinned.
    if (it.toppingTime || isSet(it, 'toppingTime')) to.integer(64, it.toppingTime);
    if (it.planetName || isSet(it, 'planetName')) to.string(74, it.planetName);
    if (it.division || isSet(it, 'division')) to.integer(80, it.division);
    if (it.winCount || isSet(it, 'winCount')) to.integer(88, it.winCount);
    if (it.topicCount || isSet(it, 'topicCount')) to.integer(96, it.topicCount);
  }
  /**
   * Fills `it` in place and returns nothing. Fields whose tag doesn't come keep what they held,
   * and if a tag comes twice the later value wins.
   */
  static override read(from: Reader, it: FriendUserInfo) {
    // The next tag is fetched right after each field, so a case must consume exactly its own
    // value; a leftover byte would be taken for a tag. A tag of 0 ends the loop.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The wire type is part of the tag: 1 * 8 + 2 = 10. The same field sent as a varint would
        // arrive as 8 and be skipped.
        case 10: it.fid = from.string(); break;
        case 18: it.name = from.string(); break;
        case 26: it.avatar = from.string(); break;
        case 32: it.skin = from.int32(); break;
        case 40: it.skinCount = from.int32(); break;
        case 50: it.adCode = from.string(); break;
        // Read as int64, since seconds since 1970 outgrow an int32 (at most 2147483647) in 2038.
        // The counts and the skin stay int32.
        case 56: it.lastLoginTime = from.int64(); break;
        case 64: it.toppingTime = from.int64(); break;
        case 74: it.planetName = from.string(); break;
        case 80: it.division = from.int32(); break;
        case 88: it.winCount = from.int32(); break;
        case 96: it.topicCount = from.int32(); break;
        // `skip` needs the tag, because its low three bits say how the value is laid out. Without
        // the skip the next `tag()` would begin inside the unknown value, so this is what lets the
        // schema gain fields.
        default: from.skip(tag);
      }
  }
}

/**
 * Has no fields, so the inherited `write` and `read` are enough and the op code carries the whole
 * meaning.
 */
export class C2FS_GetFriendList extends message({
}) {
  /**
   * `as const` gives `OpCode` the literal type 30132 instead of number and makes it readonly to
   * the compiler.
   */
  static readonly N = { zero: 0, OpCode: 30132 } as const;
}

/**
 * `code` starts at 0, which is Fail in this ack, so a body without a code reads as a failure and
 * not as an empty friend list.
 */
export class FS2C_FriendList_Ack extends message({
  code: 0,
  userInfo: list(FriendUserInfo),
}) {
  /**
   * These numbers travel on the wire, so they have to match the other side. Mind the order: here 0
   * is Fail, while the acks in mahjong.ts use 0 for Success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_FriendList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Each friend becomes a nested message with its own tag 18, in array order: three friends give
    // three 18s. An empty list writes nothing, so the reader can't tell it from a missing one.
    for (const item of it.userInfo) to.message(18, FriendUserInfo, item);
  }
  static override read(from: Reader, it: FS2C_FriendList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Appends in wire order. Reading into an instance that already has friends would add to
        // them, so start from a fresh one.
        case 18: it.userInfo.push(from.message(FriendUserInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** Who wants to become a friend. */
export class C2FS_GetApplyList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30129 } as const;
}

/**
 * Uses the same tags as FS2C_FriendList_Ack, 8 and 18 with the same nested type. The bytes alone
 * don't tell the two apart; the caller has to know which answer it is decoding.
 */
export class FS2C_ApproveList_Ack extends message({
  code: 0,
  userInfo: list(FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_ApproveList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.userInfo) to.message(18, FriendUserInfo, item);
  }
  static override read(from: Reader, it: FS2C_ApproveList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.userInfo.push(from.message(FriendUserInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The status is field 1 here, which moves `fid` to field 2 and tag 18. In the requests to add,
 * remove or pin a friend `fid` has tag 10.
 */
export class C2FS_HandleApply extends message({
  /** an ApproveEnum */
  approvalStatus: 0,
  fid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30130 } as const;
  /**
   * Default is neither answer. A status that was never filled in reads as 0 and so isn't mistaken
   * for DisAgree, which is 2.
   */
  static readonly ApproveEnum = names({ Default: 0, Agree: 1, DisAgree: 2 });
  static override write(to: Writer, it: C2FS_HandleApply) {
    if (it.approvalStatus || isSet(it, 'approvalStatus')) to.integer(8, it.approvalStatus);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
  }
  static override read(from: Reader, it: C2FS_HandleApply) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.approvalStatus = from.int32(); break;
        case 18: it.fid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_HandleApply_Ack extends message({
  code: 0,
}) {
  /**
   * Look a code up in the table of its own ack: OwnFriendFull is 3 here but 7 in
   * FS2C_AddFriend_Ack.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, OwnFriendFull: 3 });
  static override write(to: Writer, it: FS2C_HandleApply_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: FS2C_HandleApply_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2FS_RecommendFriends extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30131 } as const;
}

/**
 * The players have the same shape as friends, so fields such as `toppingTime` exist here too and
 * stay 0 when not sent.
 */
export class FS2C_RecommendFriends_Ack extends message({
  code: 0,
  userInfo: list(FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_RecommendFriends_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.userInfo) to.message(18, FriendUserInfo, item);
  }
  static override read(from: Reader, it: FS2C_RecommendFriends_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.userInfo.push(from.message(FriendUserInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class C2FS_AddFriend extends message({
  fid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30133 } as const;
  static override write(to: Writer, it: C2FS_AddFriend) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
  }
  static override read(from: Reader, it: C2FS_AddFriend) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_AddFriend_Ack extends message({
  code: 0,
}) {
  /**
   * Repeated is 8 here and 2 in FS2C_RemoveFriend_Ack, so a shared lookup for both acks would give
   * wrong names.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ApplyLimit: 2, FidErr: 3, FidNull: 4, FriendCountLimit: 5, IsMyFriend: 6, OwnFriendFull: 7, Repeated: 8 });
  static override write(to: Writer, it: FS2C_AddFriend_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: FS2C_AddFriend_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2FS_RemoveFriend extends message({
  fid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30134 } as const;
  static override write(to: Writer, it: C2FS_RemoveFriend) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
  }
  static override read(from: Reader, it: C2FS_RemoveFriend) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_RemoveFriend_Ack extends message({
  code: 0,
}) {
  /**
   * Just 0 to 2 have names. `read` takes whatever int32 arrives, so a caller should be ready for a
   * code outside the table.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Repeated: 2 });
  static override write(to: Writer, it: FS2C_RemoveFriend_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: FS2C_RemoveFriend_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Pins a friend to the top, or lets him go again. */
export class C2FS_TopSettingFriend extends message({
  fid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30128 } as const;
  /**
   * The friend's id is all that is sent. The message doesn't say whether to pin or to let go, so
   * the receiver has to decide that from the present state.
   */
  static override write(to: Writer, it: C2FS_TopSettingFriend) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
  }
  static override read(from: Reader, it: C2FS_TopSettingFriend) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_TopSettingFriend_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_TopSettingFriend_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: FS2C_TopSettingFriend_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Finds a player by his friend number. */
export class C2SS_SearchFriends extends message({
  serialNumber: '',
}) {
  static readonly N = { zero: 0, OpCode: 30127 } as const;
  static override write(to: Writer, it: C2SS_SearchFriends) {
    // The number is kept as text, so leading zeros survive: '0042' is sent as four characters.
    if (it.serialNumber || isSet(it, 'serialNumber')) to.string(10, it.serialNumber);
  }
  static override read(from: Reader, it: C2SS_SearchFriends) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.serialNumber = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds at most one player, through `one` instead of `list`, so check `userInfo` before using it.
 */
export class SS2C_SearchFriends_Ack extends message({
  code: 0,
  userInfo: one(FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoExists: 2, Oneself: 3 });
  static override write(to: Writer, it: SS2C_SearchFriends_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // No `isSet` is needed: an object is truthy even if all its fields are at their defaults, so a
    // player who is there is written and a missing one is left out.
    if (it.userInfo) to.message(18, FriendUserInfo, it.userInfo);
  }
  static override read(from: Reader, it: SS2C_SearchFriends_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Assigns instead of pushing: if tag 18 came twice, the second player would replace the
        // first entirely, without merging fields.
        case 18: it.userInfo = from.message(FriendUserInfo); break;
        default: from.skip(tag);
      }
  }
}

export class C2FS_SeenPrivateMsg extends message({
  fid: '',
  /** in ms */
  seenTime: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30172 } as const;
  static override write(to: Writer, it: C2FS_SeenPrivateMsg) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.seenTime || isSet(it, 'seenTime')) to.integer(16, it.seenTime);
  }
  static override read(from: Reader, it: C2FS_SeenPrivateMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        // Must stay int64. Counted from 1970, milliseconds pass the int32 limit after about 25
        // days.
        case 16: it.seenTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_SeenPrivateMsg_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_SeenPrivateMsg_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: FS2C_SeenPrivateMsg_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2FS_GetNotReadInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30173 } as const;
}

/**
 * One row per friend: `fid` says whose messages, `count` how many. A `count` that isn't sent reads
 * as 0.
 */
export class NotReadInfo extends message({
  fid: '',
  count: 0,
}) {
  static override write(to: Writer, it: NotReadInfo) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.count || isSet(it, 'count')) to.integer(16, it.count);
  }
  static override read(from: Reader, it: NotReadInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 16: it.count = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class FS2C_GetNotReadInfo_Ack extends message({
  code: 0,
  info: list(NotReadInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: FS2C_GetNotReadInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.info) to.message(18, NotReadInfo, item);
  }
  static override read(from: Reader, it: FS2C_GetNotReadInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Rows are pushed as they come, without merging two that have the same `fid`.
        case 18: it.info.push(from.message(NotReadInfo)); break;
        default: from.skip(tag);
      }
  }
}
