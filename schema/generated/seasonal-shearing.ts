// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

export class C2LS_GetShearingActivityInfo extends message({
}) {
  /**
   * Of the shearing classes only this request and C2LS_Shearing, with 30273, define an OpCode.
   */
  static readonly N = { zero: 0, OpCode: 30272 } as const;
}

/**
 * Names a reward by id and type, with no amount. What a cut really gave comes as Item entries in
 * LS2C_Shearing_Ack.
 */
export class ShearingRewardItem extends message({
  itemId: 0,
  itemType: 0,
}) {
  static override write(to: Writer, it: ShearingRewardItem) {
    if (it.itemId || isSet(it, 'itemId')) to.integer(8, it.itemId);
    if (it.itemType || isSet(it, 'itemType')) to.integer(16, it.itemType);
  }
  static override read(from: Reader, it: ShearingRewardItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.itemId = from.int32(); break;
        case 16: it.itemType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * isGot belongs to the reward and not to the item inside, so the item can be shown before it is
 * claimed.
 */
export class ShearingActivityReward extends message({
  isGot: false,
  item: one(ShearingRewardItem),
}) {
  static override write(to: Writer, it: ShearingActivityReward) {
    if (it.isGot || isSet(it, 'isGot')) to.bool(8, it.isGot);
    // A single nested message is tested for presence, not for content. An item object whose fields
    // are all 0 is truthy and is still written; only a missing one is skipped.
    if (it.item) to.message(18, ShearingRewardItem, it.item);
  }
  static override read(from: Reader, it: ShearingActivityReward) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.isGot = from.bool(); break;
        // Assigns where a list would push, so if tag 18 came twice the later item would replace
        // the earlier one.
        case 18: it.item = from.message(ShearingRewardItem); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has no id of its own; a block is known only by its place in the blocks of its ShearingMibo.
 */
export class ShearingBlock extends message({
  isSheared: false,
}) {
  static override write(to: Writer, it: ShearingBlock) {
    if (it.isSheared || isSet(it, 'isSheared')) to.bool(8, it.isSheared);
  }
  static override read(from: Reader, it: ShearingBlock) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.isSheared = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class ShearingItem extends message({
  /** the wool over it */
  blockIds: list<number>(),
  itemId: 0,
  itemType: 0,
  isGot: false,
}) {
  static override write(to: Writer, it: ShearingItem) {
    // Field 1 is the packed list, so its tag is 1 * 8 + 2 = 10. Block ids 1 and 3 become 0A 02 01
    // 03.
    to.integers(10, it.blockIds);
    if (it.itemId || isSet(it, 'itemId')) to.integer(16, it.itemId);
    if (it.itemType || isSet(it, 'itemType')) to.integer(24, it.itemType);
    if (it.isGot || isSet(it, 'isGot')) to.bool(32, it.isGot);
  }
  static override read(from: Reader, it: ShearingItem) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The same ids 1 and 3 sent one by one are 08 01 08 03. This case then runs twice and both
        // values gather in one array.
        case 8: case 10: from.integers(tag, it.blockIds); break;
        case 16: it.itemId = from.int32(); break;
        case 24: it.itemType = from.int32(); break;
        case 32: it.isGot = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Blocks and items are linked by number: the blockIds of an item point at entries in blocks.
 * Changing the order of blocks would break that link without any error.
 */
export class ShearingMibo extends message({
  /** its place in the list */
  index: 0,
  /** six, by their place */
  blocks: list(ShearingBlock),
  items: list(ShearingItem),
}) {
  static override write(to: Writer, it: ShearingMibo) {
    if (it.index || isSet(it, 'index')) to.integer(8, it.index);
    // Each block is passed to message, also one whose isSheared is false. Leaving out the
    // unsheared ones would move the later blocks to other places and mark the wrong ones as cut.
    for (const item of it.blocks) to.message(18, ShearingBlock, item);
    for (const item of it.items) to.message(26, ShearingItem, item);
  }
  static override read(from: Reader, it: ShearingMibo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.index = from.int32(); break;
        // Pushing keeps the places as sent. The count of six isn't checked here, so code that
        // indexes into blocks depends on the sender for it.
        case 18: it.blocks.push(from.message(ShearingBlock)); break;
        case 26: it.items.push(from.message(ShearingItem)); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetShearingActivityInfo_Ack extends message({
  ackCode: 0,
  scissorsNum: 0,
  rewards: list(ShearingActivityReward),
  miboList: list(ShearingMibo),
  currentLevel: 0,
  maxLevel: 0,
  /** 0 when nothing is sold */
  skuId: 0,
}) {
  /**
   * The result field is called ackCode in the shearing acks, not code. It is still field 1 with
   * tag 8, and 0 still means Fail.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetShearingActivityInfo_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.scissorsNum || isSet(it, 'scissorsNum')) to.integer(16, it.scissorsNum);
    for (const item of it.rewards) to.message(26, ShearingActivityReward, item);
    // Sends the full state, each entry with its blocks and items nested inside. A cut is answered
    // with a single ShearingMibo instead.
    for (const item of it.miboList) to.message(34, ShearingMibo, item);
    if (it.currentLevel || isSet(it, 'currentLevel')) to.integer(40, it.currentLevel);
    if (it.maxLevel || isSet(it, 'maxLevel')) to.integer(48, it.maxLevel);
    if (it.skuId || isSet(it, 'skuId')) to.integer(56, it.skuId);
  }
  static override read(from: Reader, it: LS2C_GetShearingActivityInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 16: it.scissorsNum = from.int32(); break;
        case 26: it.rewards.push(from.message(ShearingActivityReward)); break;
        case 34: it.miboList.push(from.message(ShearingMibo)); break;
        case 40: it.currentLevel = from.int32(); break;
        case 48: it.maxLevel = from.int32(); break;
        case 56: it.skuId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_Shearing extends message({
  index: 0,
  blockId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30273 } as const;
  static override write(to: Writer, it: C2LS_Shearing) {
    // Index and blockId may both be 0 and then take no bytes, yet they read back as 0 from the
    // defaults. A request without a body is therefore still a valid choice of index 0 and block 0
    // to the reader.
    if (it.index || isSet(it, 'index')) to.integer(8, it.index);
    if (it.blockId || isSet(it, 'blockId')) to.integer(16, it.blockId);
  }
  static override read(from: Reader, it: C2LS_Shearing) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.index = from.int32(); break;
        case 16: it.blockId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Keeps two kinds of reward apart: rewards are entries with an isGot flag, as in the info ack,
 * while realRewards are plain items. Adding both to a player's view would count a gain twice.
 */
export class LS2C_Shearing_Ack extends message({
  ackCode: 0,
  rewards: list(ShearingActivityReward),
  /** what this cut gave */
  realRewards: list(Item),
  mibo: one(ShearingMibo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_Shearing_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    for (const item of it.rewards) to.message(18, ShearingActivityReward, item);
    for (const item of it.realRewards) to.message(26, Item, item);
    // Only one ShearingMibo comes back, outside any list, so its own index is what tells which
    // entry of miboList it belongs to. Without a mibo the tag is left out.
    if (it.mibo) to.message(34, ShearingMibo, it.mibo);
  }
  static override read(from: Reader, it: LS2C_Shearing_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 18: it.rewards.push(from.message(ShearingActivityReward)); break;
        case 26: it.realRewards.push(from.message(Item)); break;
        // The nested read builds a whole new ShearingMibo with its blocks and items. It isn't
        // merged into one read earlier, so replace the old entry and don't append the lists to it.
        case 34: it.mibo = from.message(ShearingMibo); break;
        default: from.skip(tag);
      }
  }
}
