// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * Normal is 0, the same number a numeric field holds when it was left off the wire, so an omitted
 * value compared with this enum counts as Normal.
 */
export enum ESlotType {
  Normal = 0,
  Move = 1,
}

/**
 * Without tag 24 on the wire a reader finds 0 in CurrentID. By the note on that field this stands
 * for costume 1, so 0 must not be taken to mean that nothing is worn.
 */
export class SkinIdsAck extends message({
  code: 0,
  Ids: list<number>(),
  /** worn now, unset for costume 1 */
  CurrentID: 0,
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
  static override write(to: Writer, it: SkinIdsAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The list has no isSet test and goes out as a whole under one tag. 18 is field 2 with a
    // length in front (2 * 8 + 2), protobuf's packed form: the ids 1, 2 and 3 become 12 03 01 02
    // 03.
    to.integers(18, it.Ids);
    if (it.CurrentID || isSet(it, 'CurrentID')) to.integer(24, it.CurrentID);
  }
  static override read(from: Reader, it: SkinIdsAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // The same field may arrive in two forms: 18 is the packed run, 16 a single id under its
        // own tag, as in 10 01 10 02 10 03. Protobuf asks readers to take both. The tag is passed
        // on so that integers knows which form follows, and the ids land in the existing it.Ids
        // array.
        case 16: case 18: from.integers(tag, it.Ids); break;
        case 24: it.CurrentID = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has to be declared above SkinListAck, because list(skinInfo) there runs while that class is
 * being defined. In the other order loading the module would throw a ReferenceError.
 */
export class skinInfo extends message({
  ID: 0,
  CollectAt: 0,
  CollectOrder: 0,
  /** in seconds */
  CreatedAt: 0,
  /** 1 for a favourite */
  IsCollect: 0,
  Reason: '',
}) {
  static override write(to: Writer, it: skinInfo) {
    if (it.ID || isSet(it, 'ID')) to.integer(8, it.ID);
    if (it.CollectAt || isSet(it, 'CollectAt')) to.integer(16, it.CollectAt);
    if (it.CollectOrder || isSet(it, 'CollectOrder')) to.integer(24, it.CollectOrder);
    if (it.CreatedAt || isSet(it, 'CreatedAt')) to.integer(32, it.CreatedAt);
    // A number and not a boolean, so it goes through integer and is compared with 1. For an
    // ordinary costume the 0 is left out unless isSet reports it, and the reader then keeps the
    // default 0.
    if (it.IsCollect || isSet(it, 'IsCollect')) to.integer(40, it.IsCollect);
    if (it.Reason || isSet(it, 'Reason')) to.string(50, it.Reason);
  }
  static override read(from: Reader, it: skinInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ID = from.int32(); break;
        // The two times are read as int64 and the other numbers as int32, which ends at
        // 2147483647. The writer calls integer for both widths, so the difference shows in the
        // reader alone.
        case 16: it.CollectAt = from.int64(); break;
        case 24: it.CollectOrder = from.int32(); break;
        case 32: it.CreatedAt = from.int64(); break;
        case 40: it.IsCollect = from.int32(); break;
        case 50: it.Reason = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class SkinListAck extends message({
  code: 0,
  skins: list(skinInfo),
}) {
  /**
   * Success is 0 here, so an answer that arrives without a code field reads as a success. The
   * block plan answers further down number it the other way round.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
  static override write(to: Writer, it: SkinListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.skins) to.message(18, skinInfo, item);
  }
  static override read(from: Reader, it: SkinListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Costumes stay in the order in which they arrive. CollectOrder and CollectAt are carried
        // along but not used for sorting here, so a caller that wants favourites in order has to
        // sort the list itself.
        case 18: it.skins.push(from.message(skinInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** The costumes that live in the pen of the hall. */
export class HomePageMiboAck extends message({
  code: 0,
  Ids: list<number>(),
}) {
  static readonly AckCode = names({ Success: 0, Fail: 1, Params_Invalid: 2 });
  static override write(to: Writer, it: HomePageMiboAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Bare ids under field 2, laid out as in SkinIdsAck but without a current costume behind them.
    // Tag 24 would therefore be skipped by this reader.
    to.integers(18, it.Ids);
  }
  static override read(from: Reader, it: HomePageMiboAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: case 18: from.integers(tag, it.Ids); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Making costume 7 ordinary again is Operate 0 with SkinId 7. If isSet does not report Operate,
 * the body is just 10 07, and the reader's default supplies the 0. A request without Operate
 * therefore means ordinary, not favourite.
 */
export class CollectOperationInfo extends message({
  /** 1 favourite, 0 ordinary */
  Operate: 0,
  SkinId: 0,
}) {
  static override write(to: Writer, it: CollectOperationInfo) {
    if (it.Operate || isSet(it, 'Operate')) to.integer(8, it.Operate);
    if (it.SkinId || isSet(it, 'SkinId')) to.integer(16, it.SkinId);
  }
  static override read(from: Reader, it: CollectOperationInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Operate = from.int32(); break;
        case 16: it.SkinId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Makes costumes favourites, or ordinary again. */
export class CollectSkin extends message({
  operates: list(CollectOperationInfo),
}) {
  static override write(to: Writer, it: CollectSkin) {
    // The list is field 1 here, hence tag 10 (1 * 8 + 2), while the answers keep field 1 for their
    // code and start their lists at 18. One request can change several costumes, and an empty list
    // gives an empty body.
    for (const item of it.operates) to.message(10, CollectOperationInfo, item);
  }
  static override read(from: Reader, it: CollectSkin) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.operates.push(from.message(CollectOperationInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Protobuf lists keep their zeros, unlike single fields, so a 0 between two block ids holds its
 * place: 5, 0 and 7 are packed as 12 03 05 00 07. Code that filters zeros out of blockIdList would
 * shift the ids behind them.
 */
export class UserBlockSlotsAck extends message({
  code: 0,
  blockIdList: list<number>(),
  /** the theme worn as a whole, 0 for none */
  topicId: 0,
}) {
  /**
   * The same name has other numbers in other answers: Orleans_Fail is 3 here, 4 in
   * EquipTopicBlockSlotsAck and 5 in ReqEquipBlockSlotAck. A code must be looked up in the AckCode
   * of the class it came with.
   */
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
  static override write(to: Writer, it: UserBlockSlotsAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    to.integers(18, it.blockIdList);
    if (it.topicId || isSet(it, 'topicId')) to.integer(24, it.topicId);
  }
  static override read(from: Reader, it: UserBlockSlotsAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: case 18: from.integers(tag, it.blockIdList); break;
        case 24: it.topicId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Wraps a single id in a message, so the entries of blockList are objects with a blockId, not
 * plain numbers as in the blockIdList fields of the other answers.
 */
export class BlockData extends message({
  blockId: 0,
}) {
  static override write(to: Writer, it: BlockData) {
    if (it.blockId || isSet(it, 'blockId')) to.integer(8, it.blockId);
  }
  static override read(from: Reader, it: BlockData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.blockId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class UserUnlockBlockListAck extends message({
  code: 0,
  blockList: list(BlockData),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
  static override write(to: Writer, it: UserUnlockBlockListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Writes one length-prefixed message for each block, so block 5 takes four bytes, 12 02 08 05.
    // The packed id lists elsewhere are a different layout, and a reader for one does not
    // understand the other.
    for (const item of it.blockList) to.message(18, BlockData, item);
  }
  static override read(from: Reader, it: UserUnlockBlockListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.blockList.push(from.message(BlockData)); break;
        default: from.skip(tag);
      }
  }
}

export class ReqEquipBlockSlot extends message({
  blockId: 0,
  /** from 0 */
  slot: 0,
  slotType: 0,
}) {
  /**
   * write does not emit the OpCode, so the encoded fields alone do not tell which request they
   * belong to.
   */
  static readonly N = { zero: 0, OpCode: 20023 } as const;
  static override write(to: Writer, it: ReqEquipBlockSlot) {
    if (it.blockId || isSet(it, 'blockId')) to.integer(8, it.blockId);
    // Slot 0 is a real slot but also falsy. It is written when isSet reports it and otherwise left
    // out, and in both cases the reader ends up with 0.
    if (it.slot || isSet(it, 'slot')) to.integer(16, it.slot);
    if (it.slotType || isSet(it, 'slotType')) to.integer(24, it.slotType);
  }
  static override read(from: Reader, it: ReqEquipBlockSlot) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.blockId = from.int32(); break;
        case 16: it.slot = from.int32(); break;
        case 24: it.slotType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class ReqEquipBlockSlotAck extends message({
  code: 0,
}) {
  /**
   * Beside the shared codes this has Repeated and Locked. A 3 means Locked here, but Orleans_Fail
   * in UserBlockSlotsAck and ResetBlockSlotAck.
   */
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, Repeated: 2, Locked: 3, NoDate: 4, Orleans_Fail: 5 });
  static override write(to: Writer, it: ReqEquipBlockSlotAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: ReqEquipBlockSlotAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same tags and codes as UserBlockSlotsAck, so the slots after a reset can be handled like
 * those of a normal query. They are separate classes though, and a field added to one does not
 * appear in the other.
 */
export class ResetBlockSlotAck extends message({
  code: 0,
  blockIdList: list<number>(),
  topicId: 0,
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Orleans_Fail: 3 });
  static override write(to: Writer, it: ResetBlockSlotAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    to.integers(18, it.blockIdList);
    if (it.topicId || isSet(it, 'topicId')) to.integer(24, it.topicId);
  }
  static override read(from: Reader, it: ResetBlockSlotAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: case 18: from.integers(tag, it.blockIdList); break;
        case 24: it.topicId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Wears a whole theme. */
export class EquipTopicBlockSlots extends message({
  topic: 0,
}) {
  static readonly N = { zero: 0, OpCode: 20028 } as const;
  static override write(to: Writer, it: EquipTopicBlockSlots) {
    // A topic of 0 and a body without a topic decode alike. In UserBlockSlotsAck the topicId 0
    // stands for no theme, so a sender that wants a theme has to fill this in with another number.
    if (it.topic || isSet(it, 'topic')) to.integer(8, it.topic);
  }
  static override read(from: Reader, it: EquipTopicBlockSlots) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.topic = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries the block ids but not the theme, unlike the two answers with a topicId. A caller that
 * needs the theme has to remember the topic it asked for.
 */
export class EquipTopicBlockSlotsAck extends message({
  code: 0,
  blockIdList: list<number>(),
}) {
  static readonly AckCode = names({ Success: 0, ParamsErr: 1, NoDate: 2, Locked: 3, Orleans_Fail: 4 });
  static override write(to: Writer, it: EquipTopicBlockSlotsAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    to.integers(18, it.blockIdList);
  }
  static override read(from: Reader, it: EquipTopicBlockSlotsAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: case 18: from.integers(tag, it.blockIdList); break;
        default: from.skip(tag);
      }
  }
}

/**
 * With no fields there is nothing to encode, so write and read are not overridden. Its body looks
 * the same as that of C2LS_UnLockBlockPlan, and the OpCode tells them apart.
 */
export class C2LS_GetBlockPlanList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30167 } as const;
}

/**
 * Needed as a wrapper because protobuf cannot repeat a repeated field: a list of plans, with a
 * list of ids in each, takes a message in between. It stands above LS2C_GetBlockPlanList_Ack,
 * which uses the class while it is being defined.
 */
export class BlockPlan extends message({
  blockIdList: list<number>(),
}) {
  static override write(to: Writer, it: BlockPlan) {
    to.integers(10, it.blockIdList);
  }
  static override read(from: Reader, it: BlockPlan) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The ids are field 1 here, so the single and packed forms are 8 and 10, not 16 and 18 as
        // in the answers that start with a code.
        case 8: case 10: from.integers(tag, it.blockIdList); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetBlockPlanList_Ack extends message({
  Code: 0,
  /** one for each unlocked plan */
  planList: list(BlockPlan),
}) {
  /**
   * Fail is 0 and Success 1, the reverse of the costume and slot answers above. A Code left off
   * the wire therefore reads as Fail, and a success has to be sent as 08 01. A test for 0 copied
   * from SkinIdsAck would take a failure for a success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetBlockPlanList_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
    // A plan without blocks still gets its own entry, 12 00 in protobuf, so the plans behind it
    // keep their position in planList.
    for (const item of it.planList) to.message(18, BlockPlan, item);
  }
  static override read(from: Reader, it: LS2C_GetBlockPlanList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        case 18: it.planList.push(from.message(BlockPlan)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Using, saving and removing a plan share one body, the index under tag 8. Plan 2 is 08 02 in each
 * of them, and just the OpCodes 30165, 30166 and 30168 make the difference. Sending a body with
 * the wrong one would overwrite or remove a plan instead of wearing it.
 */
export class C2LS_UseBlockPlan extends message({
  planIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30165 } as const;
  static override write(to: Writer, it: C2LS_UseBlockPlan) {
    if (it.planIndex || isSet(it, 'planIndex')) to.integer(8, it.planIndex);
  }
  static override read(from: Reader, it: C2LS_UseBlockPlan) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Reports the result and nothing else. The blocks that are worn afterwards are not part of it, so
 * a caller has to take them from a plan it already holds or ask for the slots again.
 */
export class LS2C_UseBlockPlan_Ack extends message({
  Code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_UseBlockPlan_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
  }
  static override read(from: Reader, it: LS2C_UseBlockPlan_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_SaveBlockPlan extends message({
  planIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30166 } as const;
  static override write(to: Writer, it: C2LS_SaveBlockPlan) {
    // The body holds no block ids, so the request says where to save but not what.
    if (it.planIndex || isSet(it, 'planIndex')) to.integer(8, it.planIndex);
  }
  static override read(from: Reader, it: C2LS_SaveBlockPlan) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_SaveBlockPlan_Ack extends message({
  Code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_SaveBlockPlan_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
  }
  static override read(from: Reader, it: LS2C_SaveBlockPlan_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names no plan, and its answer returns no index either. To learn which plans are open afterwards,
 * a caller can count the entries of planList.
 */
export class C2LS_UnLockBlockPlan extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30164 } as const;
}

export class LS2C_UnLockBlockPlan_Ack extends message({
  Code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_UnLockBlockPlan_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
  }
  static override read(from: Reader, it: LS2C_UnLockBlockPlan_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_RemoveBlockPlan extends message({
  planIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30168 } as const;
  static override write(to: Writer, it: C2LS_RemoveBlockPlan) {
    // An index that was forgotten and an index of 0 both decode as 0, so a request without
    // planIndex reads as the removal of index 0.
    if (it.planIndex || isSet(it, 'planIndex')) to.integer(8, it.planIndex);
  }
  static override read(from: Reader, it: C2LS_RemoveBlockPlan) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.planIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Does not return the remaining plans. An index kept from before the removal may no longer fit,
 * and this answer gives no way to check it.
 */
export class LS2C_RemoveBlockPlan_Ack extends message({
  Code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_RemoveBlockPlan_Ack) {
    if (it.Code || isSet(it, 'Code')) to.integer(8, it.Code);
  }
  static override read(from: Reader, it: LS2C_RemoveBlockPlan_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.Code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class WorksData extends message({
  id: 0,
  /** the work's name */
  desc: '',
  detail: '',
  author: '',
  voteCnt: 0,
}) {
  static override write(to: Writer, it: WorksData) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.desc || isSet(it, 'desc')) to.string(18, it.desc);
    if (it.detail || isSet(it, 'detail')) to.string(26, it.detail);
    if (it.author || isSet(it, 'author')) to.string(34, it.author);
    // A work without votes may arrive without this field, and the default 0 is then the right
    // count.
    if (it.voteCnt || isSet(it, 'voteCnt')) to.integer(40, it.voteCnt);
  }
  static override read(from: Reader, it: WorksData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 18: it.desc = from.string(); break;
        case 26: it.detail = from.string(); break;
        case 34: it.author = from.string(); break;
        case 40: it.voteCnt = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetVoteInfo_Ack extends message({
  code: 0,
  remainTimes: 0,
  worksData: list(WorksData),
  /** what the player voted for */
  workIds: list<number>(),
}) {
  /**
   * Success is 0 although the class shares its prefix with the block plan answers, where it is 1.
   * The prefix says nothing about the numbering.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1 });
  static override write(to: Writer, it: LS2C_GetVoteInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.remainTimes || isSet(it, 'remainTimes')) to.integer(16, it.remainTimes);
    for (const item of it.worksData) to.message(26, WorksData, item);
    // Field 4, so the packed tag is 34 and the reader also takes 32 for single ids. The works
    // above repeat tag 26 once per entry, while these ids share one tag.
    to.integers(34, it.workIds);
  }
  static override read(from: Reader, it: LS2C_GetVoteInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.remainTimes = from.int32(); break;
        case 26: it.worksData.push(from.message(WorksData)); break;
        case 32: case 34: from.integers(tag, it.workIds); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries one work, so votes for two works take two requests.
 */
export class C2LS_VoteWorks extends message({
  workId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 35006 } as const;
  static override write(to: Writer, it: C2LS_VoteWorks) {
    if (it.workId || isSet(it, 'workId')) to.integer(8, it.workId);
  }
  static override read(from: Reader, it: C2LS_VoteWorks) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.workId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_VoteWorks_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  /**
   * The codes above 1 tell apart refusals that a plain Fail would hide. As 0 is Success, an empty
   * body reads as a vote that was accepted.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, Repeat: 2, MaxLimit: 3, ForbidVote: 4 });
  static override write(to: Writer, it: LS2C_VoteWorks_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Three names differ little here: it.item is the list, item one entry, and Item the class from
    // common.ts that encodes it.
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_VoteWorks_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
