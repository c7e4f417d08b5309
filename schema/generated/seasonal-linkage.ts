// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

export class C2LS_GetJumpInfo extends message({
  game: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30169 } as const;
}

export class JumpMissionInfo extends message({
  missionId: one(1, int32),
  /** reached so far */
  param: one(2, int32),
  maxParam: one(3, int32),
  isGot: one(4, bool),
  dropId: one(5, int32),
}) {}

export class LS2C_GetJumpInfo_Ack extends message({
  code: one(1, int32),
  missions: list(2, JumpMissionInfo),
  /** in seconds */
  expireTime: one(3, int64),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
}

export class C2LS_ClaimJumpReward extends message({
  missionId: one(1, int32),
  /** the mission's place in the list */
  paramIndex: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30170 } as const;
}

export class LS2C_ClaimJumpReward_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, AlreadyGot: 3, NotReach: 4 });
}

/** Tells the linked game who comes. */
export class C2LS_GetJumpBindCode extends message({
  game: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30171 } as const;
}

export class LS2C_GetJumpBindCode_Ack extends message({
  code: one(1, int32),
  bindCode: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
}
