// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { int32, int64, list, message, names, one } from '../message';

export class C2LS_CollectFortuneConfigData extends message({}) {
  static readonly N = { zero: 0, OpCode: 30227 } as const;
}

export class FortuneStage extends message({
  /** the stage's number */
  rankLevel: one(1, int32),
  /** the count that reaches it */
  cardNum: one(2, int32),
  dropId: one(3, int32),
}) {}

export class LS2C_CollectFortuneConfigData_Ack extends message({
  code: one(1, int32),
  fullServerAwards: list(2, FortuneStage),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_CollectFortuneActivityInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30225 } as const;
}

export class LS2C_CollectFortuneActivityInfo_Ack extends message({
  code: one(1, int32),
  /** claimed */
  gotStages: list(2, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_GetCollectFortuneActivityReward extends message({
  stage: one(1, int32),
  totalNum: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30226 } as const;
}

export class LS2C_GetCollectFortuneActivityReward_Ack extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyGot: 2 });
}

export class SS2C_FullServerCollectFortuneTotalCount_Ack extends message({
  code: one(1, int32),
  totalCount: one(2, int64),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
