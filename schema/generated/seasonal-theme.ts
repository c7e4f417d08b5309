// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/**
 * Defines the requests and acks of the seasonal theme activity, plus the two records that the acks
 * nest. Each class takes its fields and starting values from message(); a class with fields adds a
 * write and a read that mirror each other by numeric tag. A tag is the protobuf field number times
 * 8 plus the wire type, which is 0 for numbers and booleans and 2 for strings and nested messages.
 * Requests carry an OpCode, acks an AckCode table. Change a tag on both sides together, or the
 * value is skipped or lands in another field.
 */
export class C2LS_ThemeActivityInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30264 } as const;
}

export class ThemeReward extends message({
  /** from 1 */
  id: 0,
  dropId: 0,
  /** passes needed */
  passCount: 0,
  isGot: false,
}) {
  static override write(to: Writer, it: ThemeReward) {
    // A 0 goes out only if isSet reports the field, so an untouched default costs no bytes and the
    // reader keeps its own 0. The tag is field 1 as a varint: 1 * 8 + 0 = 8.
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.dropId || isSet(it, 'dropId')) to.integer(16, it.dropId);
    if (it.passCount || isSet(it, 'passCount')) to.integer(24, it.passCount);
    if (it.isGot || isSet(it, 'isGot')) to.bool(32, it.isGot);
  }
  static override read(from: Reader, it: ThemeReward) {
    // Fields may arrive in any order, and a repeated scalar tag overwrites the earlier value. A
    // tag of 0 or less ends the loop.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.dropId = from.int32(); break;
        case 24: it.passCount = from.int32(); break;
        case 32: it.isGot = from.bool(); break;
        // The payload of an unknown field still has to be consumed, or the next tag() would start
        // in the middle of it.
        default: from.skip(tag);
      }
  }
}

export class LS2C_ThemeActivityInfo_Ack extends message({
  ackCode: 0,
  /** today's level */
  isPassed: false,
  passedCount: 0,
  cakeNum: 0,
  canPlayCakeNewGuide: false,
  rewards: list(ThemeReward),
}) {
  /**
   * Fail shares the starting value of ackCode, so an ack that arrives without tag 8 reads as Fail,
   * not as Success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ThemeActivityInfo_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.isPassed || isSet(it, 'isPassed')) to.bool(16, it.isPassed);
    if (it.passedCount || isSet(it, 'passedCount')) to.integer(24, it.passedCount);
    if (it.cakeNum || isSet(it, 'cakeNum')) to.integer(32, it.cakeNum);
    if (it.canPlayCakeNewGuide || isSet(it, 'canPlayCakeNewGuide')) to.bool(40, it.canPlayCakeNewGuide);
    // Each reward repeats the tag, 6 * 8 + 2 = 50, so three rewards make three entries and an
    // empty list writes nothing.
    for (const item of it.rewards) to.message(50, ThemeReward, item);
  }
  static override read(from: Reader, it: LS2C_ThemeActivityInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 16: it.isPassed = from.bool(); break;
        case 24: it.passedCount = from.int32(); break;
        case 32: it.cakeNum = from.int32(); break;
        case 40: it.canPlayCakeNewGuide = from.bool(); break;
        // Appends in arrival order, so reading into an object that already holds rewards adds to
        // them instead of replacing them.
        case 50: it.rewards.push(from.message(ThemeReward)); break;
        default: from.skip(tag);
      }
  }
}

/** Other players whose mascots parade. */
export class C2LS_SyncThemeActivityPlayer extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30260 } as const;
}

export class ThemePlayer extends message({
  fid: '',
  avatar: '',
  skin: 0,
}) {
  static override write(to: Writer, it: ThemePlayer) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.avatar || isSet(it, 'avatar')) to.string(18, it.avatar);
    if (it.skin || isSet(it, 'skin')) to.integer(24, it.skin);
  }
  static override read(from: Reader, it: ThemePlayer) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 18: it.avatar = from.string(); break;
        case 24: it.skin = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_SyncThemeActivityPlayer_Ack extends message({
  ackCode: 0,
  players: list(ThemePlayer),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_SyncThemeActivityPlayer_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    for (const item of it.players) to.message(18, ThemePlayer, item);
  }
  static override read(from: Reader, it: LS2C_SyncThemeActivityPlayer_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.players.push(from.message(ThemePlayer)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetThemeActivityReward extends message({
  rewardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30259 } as const;
  static override write(to: Writer, it: C2LS_GetThemeActivityReward) {
    // Reward ids start from 1, so a rewardId of 0 names no reward; left untouched, it is not sent
    // and arrives as 0.
    if (it.rewardId || isSet(it, 'rewardId')) to.integer(8, it.rewardId);
  }
  static override read(from: Reader, it: C2LS_GetThemeActivityReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.rewardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetThemeActivityReward_Ack extends message({
  ackCode: 0,
  item: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetThemeActivityReward_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    // The field has a singular name but is a list: one claim can bring several items, each under
    // its own tag 18.
    for (const item of it.item) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_GetThemeActivityReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.item.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
