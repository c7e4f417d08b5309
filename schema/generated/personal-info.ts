// Made by `npm run schema`; change the .proto file.
import { bool, int32, list, message, names, one } from '../message';

export class C2LS_SetPlayerGender extends message({
  gender: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30238 } as const;
}

export class LS2C_SetPlayerGender_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Badge titles. */
export class C2LS_GetTitle extends message({}) {
  static readonly N = { zero: 0, OpCode: 30240 } as const;
}

export class BadgeTitle extends message({
  id: one(1, int32),
  redDot: one(2, bool),
}) {}

export class LS2C_GetTitle_Ack extends message({
  code: one(1, int32),
  /** worn now, 0 for none */
  currentId: one(2, int32),
  titles: list(3, BadgeTitle),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_SetTitle extends message({
  titleId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30239 } as const;
}

export class LS2C_SetTitle_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
