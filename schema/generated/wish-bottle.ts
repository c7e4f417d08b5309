// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * One entry of WishBottleInfo.comments. The object handed to message() gives each field its
 * default, and the two static methods carry the field numbers: write puts set fields on the wire,
 * and read fills an object from them. A field added to one place must be added to all three, or it
 * is lost on the way without an error.
 */
export class WishBottleMsg extends message({
  /** 0 for the wish */
  index: 0,
  uid: '',
  name: '',
  avatar: '',
  adCode: '',
  content: '',
}) {
  /**
   * Each number is a protobuf tag, field number times 8 plus wire type. 8 is field 1 as a varint
   * (1 * 8 + 0), 18 is field 2 with a length prefix (2 * 8 + 2), and 50 is field 6 (6 * 8 + 2).
   * Both ends must agree on them, so a number in use can't be given to another field.
   */
  static override write(to: Writer, it: WishBottleMsg) {
    // A non-zero value is written straight away; a 0 goes out only if isSet reports the field as
    // set. For the wish itself, index 0 may therefore be absent from the bytes, and the reader is
    // left with the default 0, which means the same.
    if (it.index || isSet(it, 'index')) to.integer(8, it.index);
    if (it.uid || isSet(it, 'uid')) to.string(18, it.uid);
    if (it.name || isSet(it, 'name')) to.string(26, it.name);
    if (it.avatar || isSet(it, 'avatar')) to.string(34, it.avatar);
    if (it.adCode || isSet(it, 'adCode')) to.string(42, it.adCode);
    if (it.content || isSet(it, 'content')) to.string(50, it.content);
  }
  /**
   * Fills the object it is given and clears nothing first, so a field missing from the bytes keeps
   * the value it had. Fields may come in any order, since each tag picks its own case.
   */
  static override read(from: Reader, it: WishBottleMsg) {
    // Field numbers start at 1, so the smallest valid tag is 8 and a 0 can only mean that no field
    // follows. The tag must be read again after each value, because the value's bytes lie between
    // two tags.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.index = from.int32(); break;
        case 18: it.uid = from.string(); break;
        case 26: it.name = from.string(); break;
        case 34: it.avatar = from.string(); break;
        case 42: it.adCode = from.string(); break;
        case 50: it.content = from.string(); break;
        // Steps over the value of an unknown field, so that the next tag() starts at a field
        // again. This lets older code read messages that have gained fields. A known field with
        // another wire type also ends up here, such as tag 10 in place of 8.
        default: from.skip(tag);
      }
  }
}

export class WishBottleInfo extends message({
  id: '',
  ownerSkinId: 0,
  isLiked: false,
  likeNum: 0,
  /** the wish itself first */
  comments: list(WishBottleMsg),
}) {
  static override write(to: Writer, it: WishBottleInfo) {
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
    if (it.ownerSkinId || isSet(it, 'ownerSkinId')) to.integer(16, it.ownerSkinId);
    if (it.isLiked || isSet(it, 'isLiked')) to.bool(24, it.isLiked);
    if (it.likeNum || isSet(it, 'likeNum')) to.integer(32, it.likeNum);
    // A repeated field has no count: each entry gets its own tag 42, in list order, and an empty
    // list writes nothing. An empty list and an absent one thus look the same to the reader.
    for (const item of it.comments) to.message(42, WishBottleMsg, item);
  }
  static override read(from: Reader, it: WishBottleInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        case 16: it.ownerSkinId = from.int32(); break;
        case 24: it.isLiked = from.bool(); break;
        case 32: it.likeNum = from.int32(); break;
        // Tag 42 is a string in WishBottleMsg and a nested message here. The wire type is 2 for
        // both, so only this case decides how the bytes are read. Entries are appended, so reading
        // into an object that already has comments adds to them, where the plain fields are
        // overwritten.
        case 42: it.comments.push(from.message(WishBottleMsg)); break;
        default: from.skip(tag);
      }
  }
}

/** A bottle in a list. */
export class WishBottleBaseInfo extends message({
  id: '',
  content: '',
  /** in seconds */
  timestamp: 0,
  likeNum: 0,
  commentNum: 0,
  likeRedDot: false,
  commentRedDot: false,
}) {
  /**
   * Not interchangeable with WishBottleInfo, though id (10) and likeNum (32) share their tags. Tag
   * 24 is the timestamp here but isLiked there, so bytes decoded as the wrong class can give
   * plausible but false values.
   */
  static override write(to: Writer, it: WishBottleBaseInfo) {
    if (it.id || isSet(it, 'id')) to.string(10, it.id);
    if (it.content || isSet(it, 'content')) to.string(18, it.content);
    if (it.timestamp || isSet(it, 'timestamp')) to.integer(24, it.timestamp);
    if (it.likeNum || isSet(it, 'likeNum')) to.integer(32, it.likeNum);
    if (it.commentNum || isSet(it, 'commentNum')) to.integer(40, it.commentNum);
    if (it.likeRedDot || isSet(it, 'likeRedDot')) to.bool(48, it.likeRedDot);
    if (it.commentRedDot || isSet(it, 'commentRedDot')) to.bool(56, it.commentRedDot);
  }
  static override read(from: Reader, it: WishBottleBaseInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.id = from.string(); break;
        case 18: it.content = from.string(); break;
        // The one 64-bit read among these fields: a count of seconds above 2147483647 doesn't fit
        // in a signed 32-bit integer.
        case 24: it.timestamp = from.int64(); break;
        case 32: it.likeNum = from.int32(); break;
        case 40: it.commentNum = from.int32(); break;
        case 48: it.likeRedDot = from.bool(); break;
        case 56: it.commentRedDot = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_WishBottleWish extends message({
  content: '',
}) {
  /**
   * The OpCode isn't a field: write leaves it out of the message body, so it has to travel beside
   * the body for the receiver to know which class to decode with.
   */
  static readonly N = { zero: 0, OpCode: 1493 } as const;
  static override write(to: Writer, it: C2CS_WishBottleWish) {
    if (it.content || isSet(it, 'content')) to.string(10, it.content);
  }
  static override read(from: Reader, it: C2CS_WishBottleWish) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.content = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_WishBottleWish_Ack extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1494 } as const;
  /**
   * Fail is 0, which is also the default of code. An ack whose body is empty, or lacks tag 8,
   * therefore reads as Fail and can't pass for a success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, AlreadyWished: 3, TooLong: 4, Moderation: 5 });
  static override write(to: Writer, it: CS2C_WishBottleWish_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CS2C_WishBottleWish_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Fishes a bottle. */
export class C2CS_WishBottleGetOne extends message({
  /** how many comments to send along */
  commentOffset: 0,
}) {
  /**
   * Request and ack codes are neighbours here, 1495 and 1496, but that is no rule to compute with:
   * C2CS_MyWishBottles has 1314 and its ack 1497.
   */
  static readonly N = { zero: 0, OpCode: 1495 } as const;
  static override write(to: Writer, it: C2CS_WishBottleGetOne) {
    if (it.commentOffset || isSet(it, 'commentOffset')) to.integer(8, it.commentOffset);
  }
  static override read(from: Reader, it: C2CS_WishBottleGetOne) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.commentOffset = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_WishBottleGetOne_Ack extends message({
  code: 0,
  wishingBottle: one(WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1496 } as const;
  /**
   * The numbers above 1 belong to this ack alone. 3 is NotEnough here, AlreadyWished in
   * CS2C_WishBottleWish_Ack and Moderation in CS2C_WishBottleComment_Ack, so a code must be looked
   * up in the table of its own class.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, NotEnough: 3, GainFail: 4 });
  static override write(to: Writer, it: CS2C_WishBottleGetOne_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A nested message needs no isSet test, because an object is truthy even when all its fields
    // hold defaults. Such a bottle is still written, with its tag, and the reader can tell it from
    // no bottle at all.
    if (it.wishingBottle) to.message(18, WishBottleInfo, it.wishingBottle);
  }
  static override read(from: Reader, it: CS2C_WishBottleGetOne_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Assigned, not appended: if tag 18 came twice, the later bottle would replace the earlier
        // one whole. When the tag is absent the field keeps its initial value, so test for a
        // bottle before using it.
        case 18: it.wishingBottle = from.message(WishBottleInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * With no fields there is nothing to encode, so the class has no write or read of its own and uses
 * what it inherits from message(). The OpCode alone tells what is asked.
 */
export class C2CS_MyWishBottles extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1314 } as const;
}

/**
 * Carries the short form of each bottle, which has a commentNum but no comments. The comments
 * themselves come in a WishBottleInfo, as in CS2C_WishBottleView_Ack.
 */
export class CS2C_MyWishBottles_Ack extends message({
  code: 0,
  bottles: list(WishBottleBaseInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1497 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_MyWishBottles_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.bottles) to.message(18, WishBottleBaseInfo, item);
  }
  static override read(from: Reader, it: CS2C_MyWishBottles_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.bottles.push(from.message(WishBottleBaseInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_MyGetWishBottles extends message({
}) {
  static readonly N = { zero: 0, OpCode: 1316 } as const;
}

export class CS2C_MyGetWishBottles_Ack extends message({
  code: 0,
  bottles: list(WishBottleBaseInfo),
}) {
  /**
   * The body has the same layout as CS2C_MyWishBottles_Ack, so the bytes can't show which of the
   * two lists they hold. Only the OpCode, 1498 against 1497, tells them apart.
   */
  static readonly N = { zero: 0, OpCode: 1498 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_MyGetWishBottles_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.bottles) to.message(18, WishBottleBaseInfo, item);
  }
  static override read(from: Reader, it: CS2C_MyGetWishBottles_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.bottles.push(from.message(WishBottleBaseInfo)); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_WishBottleView extends message({
  bottleId: '',
  /** -1 for the start */
  commentStartIndex: 0,
  commentOffset: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1499 } as const;
  static override write(to: Writer, it: C2CS_WishBottleView) {
    if (it.bottleId || isSet(it, 'bottleId')) to.string(10, it.bottleId);
    // The start has to be asked for with an explicit -1, which is truthy and so is always written.
    // A request that leaves the field alone reads as 0 at the other end, which is a different
    // position.
    if (it.commentStartIndex || isSet(it, 'commentStartIndex')) to.integer(16, it.commentStartIndex);
    if (it.commentOffset || isSet(it, 'commentOffset')) to.integer(24, it.commentOffset);
  }
  static override read(from: Reader, it: C2CS_WishBottleView) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottleId = from.string(); break;
        case 16: it.commentStartIndex = from.int32(); break;
        // The same name has another tag in C2CS_WishBottleGetOne: 8 there, 24 here, since two
        // fields come before it.
        case 24: it.commentOffset = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_WishBottleView_Ack extends message({
  code: 0,
  bottle: one(WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1500 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_WishBottleView_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Written whatever the code is; nothing here ties the bottle to Success. Callers have to check
    // both.
    if (it.bottle) to.message(18, WishBottleInfo, it.bottle);
  }
  static override read(from: Reader, it: CS2C_WishBottleView_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.bottle = from.message(WishBottleInfo); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_WishBottleLike extends message({
  bottleId: '',
}) {
  static readonly N = { zero: 0, OpCode: 1501 } as const;
  static override write(to: Writer, it: C2CS_WishBottleLike) {
    if (it.bottleId || isSet(it, 'bottleId')) to.string(10, it.bottleId);
  }
  static override read(from: Reader, it: C2CS_WishBottleLike) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottleId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Returns the new count but not the bottle's id, so the caller must remember which bottle it asked
 * about.
 */
export class CS2C_WishBottleLike_Ack extends message({
  code: 0,
  currLikeNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1502 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_WishBottleLike_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A count of 0 may be left out, and the reader then has 0 from the default. The value alone
    // doesn't show whether the count was sent.
    if (it.currLikeNum || isSet(it, 'currLikeNum')) to.integer(16, it.currLikeNum);
  }
  static override read(from: Reader, it: CS2C_WishBottleLike_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.currLikeNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_WishBottleComment extends message({
  bottleId: '',
  content: '',
}) {
  static readonly N = { zero: 0, OpCode: 1503 } as const;
  static override write(to: Writer, it: C2CS_WishBottleComment) {
    if (it.bottleId || isSet(it, 'bottleId')) to.string(10, it.bottleId);
    if (it.content || isSet(it, 'content')) to.string(18, it.content);
  }
  static override read(from: Reader, it: C2CS_WishBottleComment) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottleId = from.string(); break;
        case 18: it.content = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_WishBottleComment_Ack extends message({
  code: 0,
  bottle: one(WishBottleInfo),
  items: list(Item),
}) {
  static readonly N = { zero: 0, OpCode: 1504 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, Moderation: 3 });
  static override write(to: Writer, it: CS2C_WishBottleComment_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.bottle) to.message(18, WishBottleInfo, it.bottle);
    // Items are written one by one under tag 26 (3 * 8 + 2), after the bottle. The order between
    // fields is free for the reader, but the order among the items is kept.
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: CS2C_WishBottleComment_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.bottle = from.message(WishBottleInfo); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class C2CS_WishBottleDelete extends message({
  bottleId: '',
}) {
  static readonly N = { zero: 0, OpCode: 1505 } as const;
  static override write(to: Writer, it: C2CS_WishBottleDelete) {
    if (it.bottleId || isSet(it, 'bottleId')) to.string(10, it.bottleId);
  }
  static override read(from: Reader, it: C2CS_WishBottleDelete) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottleId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds a code and nothing else, so the id of the deleted bottle must come from the request that
 * was sent.
 */
export class CS2C_WishBottleDelete_Ack extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1506 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
  static override write(to: Writer, it: CS2C_WishBottleDelete_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CS2C_WishBottleDelete_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** A bottle changed: one that the player threw, or one that he fished. */
export class CS2C_SyncWishBottleBaseInfo extends message({
  bottle: one(WishBottleBaseInfo),
  isMy: false,
}) {
  static readonly N = { zero: 0, OpCode: 1507 } as const;
  static override write(to: Writer, it: CS2C_SyncWishBottleBaseInfo) {
    // The bottle is field 1 here and has tag 10. In the acks code takes field 1, which moves the
    // bottle to tag 18.
    if (it.bottle) to.message(10, WishBottleBaseInfo, it.bottle);
    // A false is normally left out, so a missing tag 16 reads as false, the same as one sent
    // explicitly.
    if (it.isMy || isSet(it, 'isMy')) to.bool(16, it.isMy);
  }
  static override read(from: Reader, it: CS2C_SyncWishBottleBaseInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottle = from.message(WishBottleBaseInfo); break;
        case 16: it.isMy = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends the full bottle with its comments, where CS2C_SyncWishBottleBaseInfo sends the short form.
 * Both use tag 10 for different classes, so the OpCode must be known before decoding.
 */
export class CS2C_SyncWishBottleInfo extends message({
  bottle: one(WishBottleInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1508 } as const;
  static override write(to: Writer, it: CS2C_SyncWishBottleInfo) {
    if (it.bottle) to.message(10, WishBottleInfo, it.bottle);
  }
  static override read(from: Reader, it: CS2C_SyncWishBottleInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.bottle = from.message(WishBottleInfo); break;
        default: from.skip(tag);
      }
  }
}

/** Over HTTP, also while no connection is open. */
export class C2CS_WishBottleRedDot extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30228 } as const;
}

export class CS2C_WishBottleRedDot_Ack extends message({
  code: 0,
  myRedDot: false,
  getRedDot: false,
}) {
  /**
   * This ack has an AckCode table but no N, so it can't be found by OpCode as the other acks can.
   * The code that sent the request has to name this class to decode the reply.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_WishBottleRedDot_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.myRedDot || isSet(it, 'myRedDot')) to.bool(16, it.myRedDot);
    // The two flags are independent, and both read as false when absent. Because a failed reply
    // can look the same as one with no dots, check code before trusting a false.
    if (it.getRedDot || isSet(it, 'getRedDot')) to.bool(24, it.getRedDot);
  }
  static override read(from: Reader, it: CS2C_WishBottleRedDot_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.myRedDot = from.bool(); break;
        case 24: it.getRedDot = from.bool(); break;
        default: from.skip(tag);
      }
  }
}
