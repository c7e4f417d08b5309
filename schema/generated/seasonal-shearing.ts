// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, list, message, names, one } from '../message';

export class C2LS_GetShearingActivityInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30272 } as const;
}

export class ShearingRewardItem extends message({
  itemId: one(1, int32),
  itemType: one(2, int32),
}) {}

export class ShearingActivityReward extends message({
  isGot: one(1, bool),
  item: one(2, ShearingRewardItem),
}) {}

export class ShearingBlock extends message({
  isSheared: one(1, bool),
}) {}

export class ShearingItem extends message({
  /** the wool over it */
  blockIds: list(1, int32),
  itemId: one(2, int32),
  itemType: one(3, int32),
  isGot: one(4, bool),
}) {}

export class ShearingMibo extends message({
  /** its place in the list */
  index: one(1, int32),
  /** six, by their place */
  blocks: list(2, ShearingBlock),
  items: list(3, ShearingItem),
}) {}

export class LS2C_GetShearingActivityInfo_Ack extends message({
  ackCode: one(1, int32),
  scissorsNum: one(2, int32),
  rewards: list(3, ShearingActivityReward),
  miboList: list(4, ShearingMibo),
  currentLevel: one(5, int32),
  maxLevel: one(6, int32),
  /** 0 when nothing is sold */
  skuId: one(7, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_Shearing extends message({
  index: one(1, int32),
  blockId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30273 } as const;
}

export class LS2C_Shearing_Ack extends message({
  ackCode: one(1, int32),
  rewards: list(2, ShearingActivityReward),
  /** what this cut gave */
  realRewards: list(3, Item),
  mibo: one(4, ShearingMibo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
