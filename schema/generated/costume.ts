// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { int32, int64, list, message, names, one, string } from '../message';

export enum ESlotType {
  Normal = 0,
  Move = 1,
}

export class SkinIdsAck extends message({
  code: one(1, int32),
  Ids: list(2, int32),
  /** worn now, unset for costume 1 */
  CurrentID: one(3, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
}

export class skinInfo extends message({
  ID: one(1, int32),
  CollectAt: one(2, int64),
  CollectOrder: one(3, int32),
  /** in seconds */
  CreatedAt: one(4, int64),
  /** 1 for a favourite */
  IsCollect: one(5, int32),
  Reason: one(6, string),
}) {}

export class SkinListAck extends message({
  code: one(1, int32),
  skins: list(2, skinInfo),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
}

/** The costumes that live in the pen of the hall. */
export class HomePageMiboAck extends message({
  code: one(1, int32),
  Ids: list(2, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
}

export class CollectOperationInfo extends message({
  /** 1 favourite, 0 ordinary */
  Operate: one(1, int32),
  SkinId: one(2, int32),
}) {}

/** Makes costumes favourites, or ordinary again. */
export class CollectSkin extends message({
  operates: list(1, CollectOperationInfo),
}) {}

export class UserBlockSlotsAck extends message({
  code: one(1, int32),
  blockIdList: list(2, int32),
  /** the theme worn as a whole, 0 for none */
  topicId: one(3, int32),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
}

export class BlockData extends message({
  blockId: one(1, int32),
}) {}

export class UserUnlockBlockListAck extends message({
  code: one(1, int32),
  blockList: list(2, BlockData),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
}

export class ReqEquipBlockSlot extends message({
  blockId: one(1, int32),
  /** from 0 */
  slot: one(2, int32),
  slotType: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20023 } as const;
}

export class ReqEquipBlockSlotAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, Repeated: 2, Locked: 3, NoDate: 4, Orleans_Fail: 5 });
}

export class ResetBlockSlotAck extends message({
  code: one(1, int32),
  blockIdList: list(2, int32),
  topicId: one(3, int32),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
}

/** Wears a whole theme. */
export class EquipTopicBlockSlots extends message({
  topic: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 20028 } as const;
}

export class EquipTopicBlockSlotsAck extends message({
  code: one(1, int32),
  blockIdList: list(2, int32),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Locked: 3, Orleans_Fail: 4 });
}

export class C2LS_GetBlockPlanList extends message({}) {
  static readonly N = { zero: 0, OpCode: 30167 } as const;
}

export class BlockPlan extends message({
  blockIdList: list(1, int32),
}) {}

export class LS2C_GetBlockPlanList_Ack extends message({
  Code: one(1, int32),
  /** one for each unlocked plan */
  planList: list(2, BlockPlan),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_UseBlockPlan extends message({
  planIndex: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30165 } as const;
}

export class LS2C_UseBlockPlan_Ack extends message({
  Code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_SaveBlockPlan extends message({
  planIndex: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30166 } as const;
}

export class LS2C_SaveBlockPlan_Ack extends message({
  Code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_UnLockBlockPlan extends message({}) {
  static readonly N = { zero: 0, OpCode: 30164 } as const;
}

export class LS2C_UnLockBlockPlan_Ack extends message({
  Code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_RemoveBlockPlan extends message({
  planIndex: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30168 } as const;
}

export class LS2C_RemoveBlockPlan_Ack extends message({
  Code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class WorksData extends message({
  id: one(1, int32),
  /** the work's name */
  desc: one(2, string),
  detail: one(3, string),
  author: one(4, string),
  voteCnt: one(5, int32),
}) {}

export class LS2C_GetVoteInfo_Ack extends message({
  code: one(1, int32),
  remainTimes: one(2, int32),
  worksData: list(3, WorksData),
  /** what the player voted for */
  workIds: list(4, int32),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1 });
}

export class C2LS_VoteWorks extends message({
  workId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 35006 } as const;
}

export class LS2C_VoteWorks_Ack extends message({
  code: one(1, int32),
  item: list(2, Item),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Repeat: 2, MaxLimit: 3, ForbidVote: 4 });
}
