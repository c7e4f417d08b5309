// Made by `npm run schema`; change the .proto file.
import { bool, int32, list, message, names, one } from '../message';

export enum RedDotType {
  zero = 0,
  SkinCollection = 1,
  PlayerCard = 2,
}

/** How many ads the player watched and what he paid. */
export class C2LS_StatisticsGet extends message({}) {
  static readonly N = { zero: 0, OpCode: 30235 } as const;
}

export class LS2C_StatisticsGet_Ack extends message({
  code: one(1, int32),
  totalAdNum: one(2, int32),
  /** in fen */
  payAmount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** A rewarded ad was watched to its end. */
export class C2LS_StatisticsAdd extends message({
  /** an Action */
  action: one(1, int32),
  addCount: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30234 } as const;
  static readonly Action = names({ Default: 0, WatchAd: 1 });
}

export class LS2C_StatisticsAdd_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The reward of a recommendation card that led the player here. */
export class C2LS_GetReferralAward extends message({
  referralId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30150 } as const;
}

export class LS2C_GetReferralAward_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, NoData: 3, Repeated: 4 });
}

export class SS2C_UserDailyStatus_Ack extends message({
  code: one(1, int32),
  todayRecordScreenAward: one(2, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class RedDot extends message({
  type: one(1, int32),
  /** flags, 30 to a number */
  value: list(2, int32),
}) {}

export class C2LS_RedDotInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30236 } as const;
}

export class LS2C_RedDotInfo_Ack extends message({
  code: one(1, int32),
  redDots: list(2, RedDot),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_ReadRedDot extends message({
  /** a RedDotType */
  type: one(1, int32),
  /** flags, 30 to a number */
  value: list(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30237 } as const;
}

export class LS2C_ReadRedDot_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
