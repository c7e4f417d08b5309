// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { isSet, list, message, names } from '../message';

/**
 * The named kinds start at 1, so a type missing from the bytes reads as zero and matches neither
 * of them.
 */
export enum RedDotType {
  zero = 0,
  SkinCollection = 1,
  PlayerCard = 2,
}

/** How many ads the player watched and what he paid. */
export class C2LS_StatisticsGet extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30235 } as const;
}

export class LS2C_StatisticsGet_Ack extends message({
  code: 0,
  totalAdNum: 0,
  /** in fen */
  payAmount: 0,
}) {
  /**
   * Fail is the default here, so a success has to be sent as code 1 and an empty body counts as a
   * failure. The acks in this schema file that have an AckCode all follow this.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_StatisticsGet_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.totalAdNum || isSet(it, 'totalAdNum')) to.integer(16, it.totalAdNum);
    // One yuan is 100 fen, so 1250 stands for 12.50 yuan. The int32 on the reading side ends at
    // 2147483647 fen, a little over 21 million yuan.
    if (it.payAmount || isSet(it, 'payAmount')) to.integer(24, it.payAmount);
  }
  static override read(from: Reader, it: LS2C_StatisticsGet_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.totalAdNum = from.int32(); break;
        case 24: it.payAmount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** A rewarded ad was watched to its end. */
export class C2LS_StatisticsAdd extends message({
  /** an Action */
  action: 0,
  addCount: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30234 } as const;
  /**
   * Default names no event, so WatchAd must be set explicitly. One watched ad is written as 08 01
   * 10 01: action 1, then addCount 1.
   */
  static readonly Action = names({ Default: 0, WatchAd: 1 });
  static override write(to: Writer, it: C2LS_StatisticsAdd) {
    if (it.action || isSet(it, 'action')) to.integer(8, it.action);
    // The default is 0 and not 1, so the caller has to set the count even for a single ad.
    if (it.addCount || isSet(it, 'addCount')) to.integer(16, it.addCount);
  }
  static override read(from: Reader, it: C2LS_StatisticsAdd) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.action = from.int32(); break;
        case 16: it.addCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_StatisticsAdd_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_StatisticsAdd_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_StatisticsAdd_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The reward of a recommendation card that led the player here. */
export class C2LS_GetReferralAward extends message({
  referralId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30150 } as const;
  static override write(to: Writer, it: C2LS_GetReferralAward) {
    // A referralId of 0 that isSet does not report is left out, and the receiver reads 0 again, so
    // on its side 0 can't be told from "no id given".
    if (it.referralId || isSet(it, 'referralId')) to.integer(8, it.referralId);
  }
  static override read(from: Reader, it: C2LS_GetReferralAward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.referralId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetReferralAward_Ack extends message({
  code: 0,
}) {
  /**
   * Codes 2 to 4 are truthy but grant nothing, so compare with Success and don't just test whether
   * code is non-zero.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, NoData: 3, Repeated: 4 });
  static override write(to: Writer, it: LS2C_GetReferralAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_GetReferralAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_UserDailyStatus_Ack extends message({
  code: 0,
  todayRecordScreenAward: false,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_UserDailyStatus_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.todayRecordScreenAward || isSet(it, 'todayRecordScreenAward')) to.bool(16, it.todayRecordScreenAward);
  }
  static override read(from: Reader, it: SS2C_UserDailyStatus_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.todayRecordScreenAward = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class RedDot extends message({
  type: 0,
  /** flags, 30 to a number */
  value: list<number>(),
}) {
  static override write(to: Writer, it: RedDot) {
    if (it.type || isSet(it, 'type')) to.integer(8, it.type);
    // Called without a test, even for an empty list. Tag 18 is 2 * 8 + 2, the packed form: one
    // tag, a byte length, then the numbers. The list [1, 3] becomes 12 02 01 03.
    to.integers(18, it.value);
  }
  static override read(from: Reader, it: RedDot) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.type = from.int32(); break;
        // Protobuf allows two forms for repeated numbers: 18 is a packed run, 16 (2 * 8 + 0) a
        // single number with its own tag. The tag is handed on so that integers can tell them
        // apart, and it.value is filled in place.
        case 16: case 18: from.integers(tag, it.value); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_RedDotInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30236 } as const;
}

export class LS2C_RedDotInfo_Ack extends message({
  code: 0,
  redDots: list(RedDot),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_RedDotInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Entries are not checked for equal types, so two with the same type both go out and both
    // arrive.
    for (const item of it.redDots) to.message(18, RedDot, item);
  }
  static override read(from: Reader, it: LS2C_RedDotInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.redDots.push(from.message(RedDot)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same fields and tags as RedDot, but is a message of its own with an OpCode, while RedDot
 * is nested in LS2C_RedDotInfo_Ack.
 */
export class C2LS_ReadRedDot extends message({
  /** a RedDotType */
  type: 0,
  /** flags, 30 to a number */
  value: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 30237 } as const;
  static override write(to: Writer, it: C2LS_ReadRedDot) {
    if (it.type || isSet(it, 'type')) to.integer(8, it.type);
    // Thirty flags fit well into an int32: with all of them on, a number is 1073741823, still
    // below the limit of 2147483647, so it never turns negative.
    to.integers(18, it.value);
  }
  static override read(from: Reader, it: C2LS_ReadRedDot) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.type = from.int32(); break;
        // The position in the list matters, as a number holds 30 flags. Read into a fresh object:
        // one old number left in front would move the new flags by 30 places.
        case 16: case 18: from.integers(tag, it.value); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ReadRedDot_Ack extends message({
  code: 0,
}) {
  /**
   * The answer brings only the result and no flags, so the caller has to update its own copy of
   * the red dots once code is Success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ReadRedDot_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_ReadRedDot_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
