// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * Sends no fields: the list passed to message() is empty, and with no write or read of its own the
 * class uses whatever message() supplies. What sets it apart from the other empty dinner requests
 * is its OpCode.
 */
export class C2LS_GetNewYearDinnerInfo extends message({
}) {
  /**
   * With `as const` the type of OpCode is the literal 30174 and not just number. The dinner
   * requests take 30174 to 30177 in a row; the acks between them define no OpCode.
   */
  static readonly N = { zero: 0, OpCode: 30174 } as const;
}

export class NewYearDinnerTask extends message({
  id: 0,
  progress: 0,
  maxProgress: 0,
  /** times completed */
  missionCount: 0,
  maxMissionCount: 0,
}) {
  /**
   * Each tag is the field number times 8 plus the wire type, 0 for a varint and 2 for
   * length-prefixed data. maxProgress is field 3 and a varint, so 3 * 8 + 0 = 24. The tag must
   * match the case in read, or the value ends up in skip or in another field.
   */
  static override write(to: Writer, it: NewYearDinnerTask) {
    // A non-zero id is written straight away, a zero only when isSet returns true for it. A zero
    // that is left out still reads back as 0 on a fresh object, because 0 is the declared default.
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.progress || isSet(it, 'progress')) to.integer(16, it.progress);
    if (it.maxProgress || isSet(it, 'maxProgress')) to.integer(24, it.maxProgress);
    if (it.missionCount || isSet(it, 'missionCount')) to.integer(32, it.missionCount);
    if (it.maxMissionCount || isSet(it, 'maxMissionCount')) to.integer(40, it.maxMissionCount);
  }
  /**
   * Fills the object it is given. Tags may come in any order, a tag that comes twice keeps the
   * last value, and a field whose tag never comes keeps what it held before.
   */
  static override read(from: Reader, it: NewYearDinnerTask) {
    // Field numbers start at 1, so the smallest real tag is 8 and 0 is free to mean the end of the
    // message.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.progress = from.int32(); break;
        case 24: it.maxProgress = from.int32(); break;
        case 32: it.missionCount = from.int32(); break;
        case 40: it.maxMissionCount = from.int32(); break;
        // A field number unknown to this class lands here. The low three bits of the tag tell how
        // the value is laid out, which is needed to step over it and reach the next tag.
        default: from.skip(tag);
      }
  }
}

/**
 * The type says which field matters, but nothing here enforces it: write sends whatever is filled,
 * so a type 1 reward that also has items sends both. Whoever builds the reward must keep type and
 * contents in step.
 */
export class NewYearDinnerReward extends message({
  id: 0,
  /** in seconds */
  timestamp: 0,
  /** 1 a code, 2 goods to deliver, 3 items */
  type: 0,
  title: '',
  desc: '',
  /** the code */
  content: '',
  /** the page to open */
  extension: '',
  appId: '',
  items: list(Item),
}) {
  static override write(to: Writer, it: NewYearDinnerReward) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.timestamp || isSet(it, 'timestamp')) to.integer(16, it.timestamp);
    if (it.type || isSet(it, 'type')) to.integer(24, it.type);
    // Text is length-prefixed, so field 4 gets 4 * 8 + 2 = 34. An empty title is falsy and is
    // treated like a zero above.
    if (it.title || isSet(it, 'title')) to.string(34, it.title);
    if (it.desc || isSet(it, 'desc')) to.string(42, it.desc);
    if (it.content || isSet(it, 'content')) to.string(50, it.content);
    if (it.extension || isSet(it, 'extension')) to.string(58, it.extension);
    if (it.appId || isSet(it, 'appId')) to.string(66, it.appId);
    // Lists need no isSet test. Three items give three entries with tag 74, and an empty list
    // gives none, so the reader can't tell an empty list from one that was never sent.
    for (const item of it.items) to.message(74, Item, item);
  }
  static override read(from: Reader, it: NewYearDinnerReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        // Read as 64 bits, unlike id and type. An int32 ends at 2147483647, which seconds counted
        // from 1970 pass in 2038.
        case 16: it.timestamp = from.int64(); break;
        case 24: it.type = from.int32(); break;
        case 34: it.title = from.string(); break;
        case 42: it.desc = from.string(); break;
        case 50: it.content = from.string(); break;
        case 58: it.extension = from.string(); break;
        case 66: it.appId = from.string(); break;
        // Appends to the list already there, so items keep the order they were sent in, and
        // reading twice into one object would add them up.
        case 74: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetNewYearDinnerInfo_Ack extends message({
  code: 0,
  tasks: list(NewYearDinnerTask),
  /** oldest first */
  rewards: list(NewYearDinnerReward),
  /** draws left */
  scratchCardCount: 0,
  name: '',
  phone: '',
  address: '',
}) {
  /**
   * The code starts at 0, which is Fail, so an ack that arrives without tag 8 reads as a failure.
   * Success has to be set.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetNewYearDinnerInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.tasks) to.message(18, NewYearDinnerTask, item);
    // Nothing is sorted here. The list goes out as it stands and read pushes in the same order, so
    // the sender has to fill it oldest first.
    for (const item of it.rewards) to.message(26, NewYearDinnerReward, item);
    if (it.scratchCardCount || isSet(it, 'scratchCardCount')) to.integer(32, it.scratchCardCount);
    if (it.name || isSet(it, 'name')) to.string(42, it.name);
    // Phone is field 6 and address field 7 here, while C2LS_NewYearDinnerFillAddress puts address
    // before phone. Both are strings, so swapped tags would decode without an error and mix up the
    // two.
    if (it.phone || isSet(it, 'phone')) to.string(50, it.phone);
    if (it.address || isSet(it, 'address')) to.string(58, it.address);
  }
  static override read(from: Reader, it: LS2C_GetNewYearDinnerInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.tasks.push(from.message(NewYearDinnerTask)); break;
        case 26: it.rewards.push(from.message(NewYearDinnerReward)); break;
        case 32: it.scratchCardCount = from.int32(); break;
        case 42: it.name = from.string(); break;
        case 50: it.phone = from.string(); break;
        case 58: it.address = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ClaimNewYearDinnerReward extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30175 } as const;
}

export class LS2C_ClaimNewYearDinnerReward_Ack extends message({
  code: 0,
  rewards: list(NewYearDinnerReward),
  scratchCardCount: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
  /**
   * Shares NewYearDinnerReward with the info ack but under other numbers: rewards have tag 18 here
   * and 26 there, the card count 24 here and 32 there. The two acks can't be read with each
   * other's read.
   */
  static override write(to: Writer, it: LS2C_ClaimNewYearDinnerReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.rewards) to.message(18, NewYearDinnerReward, item);
    if (it.scratchCardCount || isSet(it, 'scratchCardCount')) to.integer(24, it.scratchCardCount);
  }
  static override read(from: Reader, it: LS2C_ClaimNewYearDinnerReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.rewards.push(from.message(NewYearDinnerReward)); break;
        case 24: it.scratchCardCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_NewYearDinnerBookLive extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30176 } as const;
}

export class LS2C_NewYearDinnerBookLive_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_NewYearDinnerBookLive_Ack) {
    // Success goes out as the two bytes 8 and 1. A Fail for which isSet returns false adds no
    // bytes at all.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_NewYearDinnerBookLive_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_NewYearDinnerFillAddress extends message({
  name: '',
  address: '',
  phone: '',
}) {
  static readonly N = { zero: 0, OpCode: 30177 } as const;
  static override write(to: Writer, it: C2LS_NewYearDinnerFillAddress) {
    if (it.name || isSet(it, 'name')) to.string(10, it.name);
    if (it.address || isSet(it, 'address')) to.string(18, it.address);
    if (it.phone || isSet(it, 'phone')) to.string(26, it.phone);
  }
  static override read(from: Reader, it: C2LS_NewYearDinnerFillAddress) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.name = from.string(); break;
        case 18: it.address = from.string(); break;
        case 26: it.phone = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_NewYearDinnerFillAddress_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_NewYearDinnerFillAddress_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_NewYearDinnerFillAddress_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
