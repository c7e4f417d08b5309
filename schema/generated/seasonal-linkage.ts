// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

export class C2LS_GetJumpInfo extends message({
  game: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30169 } as const;
  static override write(to: Writer, it: C2LS_GetJumpInfo) {
    // Game 0 is normally not sent, and the receiver then sees the default 0. No other value is
    // implied by a missing game.
    if (it.game || isSet(it, 'game')) to.integer(8, it.game);
  }
  static override read(from: Reader, it: C2LS_GetJumpInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.game = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Holds both the progress and the goal, so a mission can be judged by param against maxParam
 * without a second lookup. isGot is kept apart from them: reaching the goal doesn't set it here.
 */
export class JumpMissionInfo extends message({
  missionId: 0,
  /** reached so far */
  param: 0,
  maxParam: 0,
  isGot: false,
  dropId: 0,
}) {
  static override write(to: Writer, it: JumpMissionInfo) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    if (it.param || isSet(it, 'param')) to.integer(16, it.param);
    if (it.maxParam || isSet(it, 'maxParam')) to.integer(24, it.maxParam);
    // Bools are varints too, so isGot as field 4 has tag 4 * 8 + 0 = 32. False is left out like a
    // zero unless isSet returns true for it.
    if (it.isGot || isSet(it, 'isGot')) to.bool(32, it.isGot);
    if (it.dropId || isSet(it, 'dropId')) to.integer(40, it.dropId);
  }
  static override read(from: Reader, it: JumpMissionInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.param = from.int32(); break;
        case 24: it.maxParam = from.int32(); break;
        case 32: it.isGot = from.bool(); break;
        case 40: it.dropId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetJumpInfo_Ack extends message({
  code: 0,
  missions: list(JumpMissionInfo),
  /** in seconds */
  expireTime: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
  static override write(to: Writer, it: LS2C_GetJumpInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The order matters to the claim request, whose paramIndex is a place in the list. Both this
    // loop and the push in read keep it; sorting or filtering in between would shift the places.
    for (const item of it.missions) to.message(18, JumpMissionInfo, item);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(24, it.expireTime);
  }
  static override read(from: Reader, it: LS2C_GetJumpInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.missions.push(from.message(JumpMissionInfo)); break;
        // The expiry is in seconds and is read as 64 bits, while the other numbers of this ack fit
        // an int32.
        case 24: it.expireTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ClaimJumpReward extends message({
  missionId: 0,
  /** the mission's place in the list */
  paramIndex: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30170 } as const;
  static override write(to: Writer, it: C2LS_ClaimJumpReward) {
    if (it.missionId || isSet(it, 'missionId')) to.integer(8, it.missionId);
    // An index of 0 may be left out of the bytes, but it reads back as 0 from the default, so that
    // place in the list is still named correctly.
    if (it.paramIndex || isSet(it, 'paramIndex')) to.integer(16, it.paramIndex);
  }
  static override read(from: Reader, it: C2LS_ClaimJumpReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.missionId = from.int32(); break;
        case 16: it.paramIndex = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ClaimJumpReward_Ack extends message({
  code: 0,
  item: list(Item),
}) {
  /**
   * AlreadyGot and NotReach split the refusals that concern one mission from ActivityNotOpen,
   * which concerns the whole activity. A missing code still reads as 0, Fail.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2, AlreadyGot: 3, NotReach: 4 });
  static override write(to: Writer, it: LS2C_ClaimJumpReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Despite its singular name, the field item is a list, and the loop variable is one entry of
    // it. One claim can therefore return several items, or none.
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_ClaimJumpReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/** Tells the linked game who comes. */
export class C2LS_GetJumpBindCode extends message({
  game: 0,
}) {
  /**
   * Not the same request as C2LS_GetJumpInfo, although both carry only a game in field 1. Their
   * bodies are byte for byte alike for the same game, so the OpCode, 30171 against 30169, has to
   * tell them apart.
   */
  static readonly N = { zero: 0, OpCode: 30171 } as const;
  static override write(to: Writer, it: C2LS_GetJumpBindCode) {
    if (it.game || isSet(it, 'game')) to.integer(8, it.game);
  }
  static override read(from: Reader, it: C2LS_GetJumpBindCode) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.game = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetJumpBindCode_Ack extends message({
  code: 0,
  bindCode: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ActivityNotOpen: 2 });
  static override write(to: Writer, it: LS2C_GetJumpBindCode_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // An empty bindCode isn't sent unless isSet returns true for it, and then reads back as an
    // empty string. Check the code of the ack to know whether the request worked, not the text
    // alone.
    if (it.bindCode || isSet(it, 'bindCode')) to.string(18, it.bindCode);
  }
  static override read(from: Reader, it: LS2C_GetJumpBindCode_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.bindCode = from.string(); break;
        default: from.skip(tag);
      }
  }
}
