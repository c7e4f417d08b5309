// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * Carries a result code, a received flag and a list of items. The bytes do not name their type and
 * the class has no opcode, so whoever decodes them has to pick this class. Each tag is the field
 * number times 8 plus the protobuf wire type: field 3 as a nested message is 3 * 8 + 2 = 26.
 */
export class SS2C_GetDouYinSidebarAward_Ack extends message({
  code: 0,
  isReceived: false,
  item: list(Item),
}) {
  /**
   * Fail is 0, which is also the default of code, so an answer that arrives without a code reads
   * as Fail; success has to be sent outright.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetDouYinSidebarAward_Ack) {
    // A 0 is falsy and stays out unless isSet reports the field. Code 1 goes out as the bytes 8,
    // 1; a code of 0 that is not set sends nothing, and the reader keeps its default 0, so both
    // ends still agree.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isReceived || isSet(it, 'isReceived')) to.bool(16, it.isReceived);
    for (const item of it.item) to.message(26, Item, item);
  }
  static override read(from: Reader, it: SS2C_GetDouYinSidebarAward_Ack) {
    // A tag of 0 ends the loop; protobuf has no field number 0, so no valid field stops it early.
    // Fields may come in any order. A plain field that comes twice keeps its last value.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isReceived = from.bool(); break;
        // Every tag 26 brings one item, so the list keeps the order of the wire. Reading into an
        // instance that already holds items adds to them and does not start over.
        case 26: it.item.push(from.message(Item)); break;
        // A field with an unknown tag is passed over, so a newer sender does not break this
        // reader. The next tag starts right behind the value; without the skip, the bytes of the
        // value would be taken for tags.
        default: from.skip(tag);
      }
  }
}

/**
 * Without a received flag the items move up to field 2, tag 18. Read as
 * SS2C_GetDouYinSidebarAward_Ack, these bytes would lose their items, because that class looks for
 * them under 26 and skips 18.
 */
export class PS2C_ClaimDouYinSidebarAward_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  /**
   * AlreadyReceived is neither Fail nor Success, so a check for "not Fail" would take a repeated
   * claim for a new one.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
  static override write(to: Writer, it: PS2C_ClaimDouYinSidebarAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimDouYinSidebarAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same fields and tags as SS2C_GetDouYinSidebarAward_Ack, so the bytes of one decode as
 * the other. Nothing but the caller's choice of class keeps them apart.
 */
export class SS2C_GetKuaiShouSidebarAward_Ack extends message({
  code: 0,
  isReceived: false,
  item: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_GetKuaiShouSidebarAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isReceived || isSet(it, 'isReceived')) to.bool(16, it.isReceived);
    for (const item of it.item) to.message(26, Item, item);
  }
  static override read(from: Reader, it: SS2C_GetKuaiShouSidebarAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isReceived = from.bool(); break;
        case 26: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_ClaimKuaiShouSidebarAward_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  /**
   * The same three numbers as in PS2C_ClaimDouYinSidebarAward_Ack, but declared separately: a
   * change to one does not reach the other.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
  static override write(to: Writer, it: PS2C_ClaimKuaiShouSidebarAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimKuaiShouSidebarAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The list is called items here and item in the sidebar answers. The wire knows just tag 18, but
 * code shared between these classes has to mind the property name.
 */
export class SS2C_GetDouYinSubscribeAward_Ack extends message({
  code: 0,
  items: list(Item),
}) {
  /**
   * Code 2 is called AlreadyGot here and AlreadyReceived in the claim answers.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyGot: 2 });
  static override write(to: Writer, it: SS2C_GetDouYinSubscribeAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: SS2C_GetDouYinSubscribeAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_ClaimScreenRecordingAward_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2 });
  static override write(to: Writer, it: PS2C_ClaimScreenRecordingAward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: PS2C_ClaimScreenRecordingAward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Five texts under the tags 10 to 42, in steps of 8 because the field number rises by one while
 * the wire type stays 2. They are copied as strings; neither write nor read decodes or checks
 * them.
 */
export class WxGameClubData extends message({
  rawData: '',
  signature: '',
  encryptedData: '',
  iv: '',
  cloudID: '',
}) {
  static override write(to: Writer, it: WxGameClubData) {
    if (it.rawData || isSet(it, 'rawData')) to.string(10, it.rawData);
    if (it.signature || isSet(it, 'signature')) to.string(18, it.signature);
    if (it.encryptedData || isSet(it, 'encryptedData')) to.string(26, it.encryptedData);
    if (it.iv || isSet(it, 'iv')) to.string(34, it.iv);
    if (it.cloudID || isSet(it, 'cloudID')) to.string(42, it.cloudID);
  }
  static override read(from: Reader, it: WxGameClubData) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.rawData = from.string(); break;
        case 18: it.signature = from.string(); break;
        case 26: it.encryptedData = from.string(); break;
        case 34: it.iv = from.string(); break;
        case 42: it.cloudID = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** What the host says about the player, handed on as it came. */
export class UpdateWxMissionInfo extends message({
  data: one(WxGameClubData),
}) {
  static readonly N = { zero: 0, OpCode: 20053 } as const;
  static override write(to: Writer, it: UpdateWxMissionInfo) {
    // For a nested message, being there is the whole test. Without data the body is empty; a data
    // object with no field filled in is still handed to the writer.
    if (it.data) to.message(10, WxGameClubData, it.data);
  }
  static override read(from: Reader, it: UpdateWxMissionInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // A second tag 10 replaces the whole object; the two are not merged.
        case 10: it.data = from.message(WxGameClubData); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has to stand above UpdateWxMissionInfoAck, whose extends clause hands this class to list() while
 * the module loads. A class used before its declaration throws a ReferenceError.
 */
export class UserWxMissionDataItem extends message({
  missionId: 0,
  missionType: 0,
  status: 0,
  items: list(Item),
  desc: '',
  icon: '',
  /** a link to open */
  extension: '',
  curNum: 0,
  /** the progress needed */
  condition: 0,
  limitCnt: 0,
  finishCnt: 0,
  order: 0,
}) {
  /**
   * A status that was not sent reads as INCOMPLETE, because that is 0.
   */
  static readonly EStatus = names({ INCOMPLETE: 0, COMPLETED_CAN_CLAIM: 1, FINISHED: 2 });
  static override write(to: Writer, it: UserWxMissionDataItem) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    if (it.missionType || isSet(it, 'missionType')) to.integer(16, it.missionType);
    if (it.status || isSet(it, 'status')) to.integer(24, it.status);
    for (const item of it.items) to.message(34, Item, item);
    if (it.desc || isSet(it, 'desc')) to.string(42, it.desc);
    if (it.icon || isSet(it, 'icon')) to.string(50, it.icon);
    if (it.extension || isSet(it, 'extension')) to.string(58, it.extension);
    if (it.curNum || isSet(it, 'curNum')) to.integer(64, it.curNum);
    if (it.condition || isSet(it, 'condition')) to.integer(72, it.condition);
    if (it.limitCnt || isSet(it, 'limitCnt')) to.integer(80, it.limitCnt);
    if (it.finishCnt || isSet(it, 'finishCnt')) to.integer(88, it.finishCnt);
    if (it.order || isSet(it, 'order')) to.integer(96, it.order);
  }
  static override read(from: Reader, it: UserWxMissionDataItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.missionType = from.int32(); break;
        case 24: it.status = from.int32(); break;
        case 34: it.items.push(from.message(Item)); break;
        case 42: it.desc = from.string(); break;
        case 50: it.icon = from.string(); break;
        case 58: it.extension = from.string(); break;
        case 64: it.curNum = from.int32(); break;
        case 72: it.condition = from.int32(); break;
        case 80: it.limitCnt = from.int32(); break;
        case 88: it.finishCnt = from.int32(); break;
        case 96: it.order = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class UpdateWxMissionInfoAck extends message({
  code: 0,
  missionList: list(UserWxMissionDataItem),
  /** in seconds */
  endTime: 0,
}) {
  /**
   * Success is 0 here, while in the award answers above 0 is Fail. An answer without a code
   * therefore reads as Success, and code 1 means failure.
   */
  static readonly AckCode = names({ Success: 0, Fail: 1, UserSignErr: 2, DecryptErr: 3 });
  static override write(to: Writer, it: UpdateWxMissionInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.missionList) to.message(18, UserWxMissionDataItem, item);
    if (it.endTime || isSet(it, 'endTime')) to.integer(24, it.endTime);
  }
  static override read(from: Reader, it: UpdateWxMissionInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.missionList.push(from.message(UserWxMissionDataItem)); break;
        // Read as int64, unlike the other numbers of this message: a value above 2147483647 does
        // not fit an int32.
        case 24: it.endTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/** Answered by ClaimRewardAck. */
export class ClaimMissionReward extends message({
  missionId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 20054 } as const;
  static override write(to: Writer, it: ClaimMissionReward) {
    // An id above 127 takes more than one byte. 300 is 2 * 128 + 44, so it goes out as 8, 172, 2:
    // the low part first, with 128 added to show that more follows.
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
  }
  static override read(from: Reader, it: ClaimMissionReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
