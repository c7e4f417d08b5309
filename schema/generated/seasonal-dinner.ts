// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { int32, int64, list, message, names, one, string } from '../message';

export class C2LS_GetNewYearDinnerInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30174 } as const;
}

export class NewYearDinnerTask extends message({
  id: one(1, int32),
  progress: one(2, int32),
  maxProgress: one(3, int32),
  /** times completed */
  missionCount: one(4, int32),
  maxMissionCount: one(5, int32),
}) {}

export class NewYearDinnerReward extends message({
  id: one(1, int32),
  /** in seconds */
  timestamp: one(2, int64),
  /** 1 a code, 2 goods to deliver, 3 items */
  type: one(3, int32),
  title: one(4, string),
  desc: one(5, string),
  /** the code */
  content: one(6, string),
  /** the page to open */
  extension: one(7, string),
  appId: one(8, string),
  items: list(9, Item),
}) {}

export class LS2C_GetNewYearDinnerInfo_Ack extends message({
  code: one(1, int32),
  tasks: list(2, NewYearDinnerTask),
  /** oldest first */
  rewards: list(3, NewYearDinnerReward),
  /** draws left */
  scratchCardCount: one(4, int32),
  name: one(5, string),
  phone: one(6, string),
  address: one(7, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_ClaimNewYearDinnerReward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30175 } as const;
}

export class LS2C_ClaimNewYearDinnerReward_Ack extends message({
  code: one(1, int32),
  rewards: list(2, NewYearDinnerReward),
  scratchCardCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
}

export class C2LS_NewYearDinnerBookLive extends message({}) {
  static readonly N = { zero: 0, OpCode: 30176 } as const;
}

export class LS2C_NewYearDinnerBookLive_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_NewYearDinnerFillAddress extends message({
  name: one(1, string),
  address: one(2, string),
  phone: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 30177 } as const;
}

export class LS2C_NewYearDinnerFillAddress_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
