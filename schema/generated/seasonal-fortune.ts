// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

export class C2LS_CollectFortuneConfigData extends message({
}) {
  /**
   * The fortune numbers don't follow the order of the classes: config is 30227, activity info
   * 30225 and the reward request 30226.
   */
  static readonly N = { zero: 0, OpCode: 30227 } as const;
}

export class FortuneStage extends message({
  /** the stage's number */
  rankLevel: 0,
  /** the count that reaches it */
  cardNum: 0,
  dropId: 0,
}) {
  /**
   * For rankLevel 2, cardNum 300 and dropId 0 the bytes are 08 02 10 AC 02. 300 needs two varint
   * bytes, and the zero dropId is left out unless isSet returns true for it.
   */
  static override write(to: Writer, it: FortuneStage) {
    if (it.rankLevel || isSet(it, 'rankLevel')) to.integer(8, it.rankLevel);
    if (it.cardNum || isSet(it, 'cardNum')) to.integer(16, it.cardNum);
    if (it.dropId || isSet(it, 'dropId')) to.integer(24, it.dropId);
  }
  static override read(from: Reader, it: FortuneStage) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rankLevel = from.int32(); break;
        case 16: it.cardNum = from.int32(); break;
        case 24: it.dropId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_CollectFortuneConfigData_Ack extends message({
  code: 0,
  fullServerAwards: list(FortuneStage),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_CollectFortuneConfigData_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Stages are sent in list order and nothing sorts them by cardNum. Each one carries its own
    // rankLevel, so a stage can be found without relying on its place.
    for (const item of it.fullServerAwards) to.message(18, FortuneStage, item);
  }
  static override read(from: Reader, it: LS2C_CollectFortuneConfigData_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.fullServerAwards.push(from.message(FortuneStage)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_CollectFortuneActivityInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30225 } as const;
}

export class LS2C_CollectFortuneActivityInfo_Ack extends message({
  code: 0,
  /** claimed */
  gotStages: list<number>(),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_CollectFortuneActivityInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The whole list goes into one packed entry under tag 2 * 8 + 2 = 18. Stages 1 and 2 become
    // 18, 2, 1, 2: the tag, the length in bytes, then the values. No single value is tested, so a
    // 0 in the list isn't dropped as a zero field would be.
    to.integers(18, it.gotStages);
  }
  static override read(from: Reader, it: LS2C_CollectFortuneActivityInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Takes both forms a protobuf sender may use for repeated numbers: 16 is one plain varint
        // per entry, 18 a packed run. The tag is handed on so that integers knows which one it
        // has, and the values go into the existing array.
        case 16: case 18: from.integers(tag, it.gotStages); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetCollectFortuneActivityReward extends message({
  stage: 0,
  totalNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30226 } as const;
  static override write(to: Writer, it: C2LS_GetCollectFortuneActivityReward) {
    // A stage of 0 and a stage never filled in look the same to the receiver unless isSet returns
    // true for the zero, since both read back as 0.
    if (it.stage || isSet(it, 'stage')) to.integer(8, it.stage);
    if (it.totalNum || isSet(it, 'totalNum')) to.integer(16, it.totalNum);
  }
  static override read(from: Reader, it: C2LS_GetCollectFortuneActivityReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.stage = from.int32(); break;
        case 16: it.totalNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetCollectFortuneActivityReward_Ack extends message({
  code: 0,
  items: list(Item),
}) {
  /**
   * AlreadyGot is a code of its own, so a repeated claim can be told from a plain Fail. New codes
   * need new numbers, as the number is what travels.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyGot: 2 });
  static override write(to: Writer, it: LS2C_GetCollectFortuneActivityReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_GetCollectFortuneActivityReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // The nested message is decoded by Item as a unit of its own, so its tags can't clash with
        // the tags of this ack.
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class SS2C_FullServerCollectFortuneTotalCount_Ack extends message({
  code: 0,
  totalCount: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: SS2C_FullServerCollectFortuneTotalCount_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.totalCount || isSet(it, 'totalCount')) to.integer(16, it.totalCount);
  }
  static override read(from: Reader, it: SS2C_FullServerCollectFortuneTotalCount_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Read as int64, so the total may grow past 2147483647, the end of an int32. The write
        // side uses the same integer call for both widths.
        case 16: it.totalCount = from.int64(); break;
        default: from.skip(tag);
      }
  }
}
