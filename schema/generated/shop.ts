// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names } from '../message';

/** What diamonds can pay in place of an ad. */
export enum EDiamondCostType {
  /**
   * As the 0 member, this is also what costType holds in DiamondCost and C2LS_CostDiamond until it
   * is set, so a missing field reads as this value.
   */
  EDiamondCostDefault = 0,
  MatchItem = 1,
  Exchange = 2,
  LoginAct = 3,
}

export class C2LS_GetClaimCoinInfo extends message({
}) {
  /**
   * The request has no fields, so it needs no write or read of its own and the OpCode is what
   * tells it apart. With as const the type stays the literal 30224 instead of widening to number.
   */
  static readonly N = { zero: 0, OpCode: 30224 } as const;
}

export class LS2C_GetClaimCoinInfo_Ack extends message({
  code: 0,
  canFreeGet: false,
  /** ads watched today */
  watchedNum: 0,
  /** ads allowed a day */
  totalNum: 0,
  /** what the free claim gives */
  coinNum: 0,
}) {
  /**
   * Fail is 0, the same as the starting value of code, so an ack without tag 8 counts as failed.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetClaimCoinInfo_Ack) {
    // The first test lets through every non-zero value; isSet adds the case of a field that holds
    // 0 but is reported as set. An untouched field is left out, and the reader keeps its starting
    // value.
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Booleans share wire type 0 with integers, so field 2 gets 2 * 8 + 0 = 16. The tag alone does
    // not tell the two apart, and read must pick bool() by itself.
    if (it.canFreeGet || isSet(it, 'canFreeGet')) to.bool(16, it.canFreeGet);
    if (it.watchedNum || isSet(it, 'watchedNum')) to.integer(24, it.watchedNum);
    if (it.totalNum || isSet(it, 'totalNum')) to.integer(32, it.totalNum);
    if (it.coinNum || isSet(it, 'coinNum')) to.integer(40, it.coinNum);
  }
  static override read(from: Reader, it: LS2C_GetClaimCoinInfo_Ack) {
    // tag() drives the loop: a positive tag is handled by its case, and 0 or less ends the
    // message. Nothing here requires fields to be in order or present, so absent ones keep what
    // the object held before.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.canFreeGet = from.bool(); break;
        case 24: it.watchedNum = from.int32(); break;
        case 32: it.totalNum = from.int32(); break;
        case 40: it.coinNum = from.int32(); break;
        // Consumes the payload of a field this class does not know. Without it the following tag()
        // would read payload bytes as a tag, and every later field could go wrong.
        default: from.skip(tag);
      }
  }
}

export class C2PS_GetFreeCoin extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30252 } as const;
}

export class PS2C_GetFreeCoin_Ack extends message({
  code: 0,
  /** held now */
  CoinCount: 0,
  AddCoinCount: 0,
}) {
  /**
   * The numbers above 1 belong to this ack alone: 2 is AlreadyClaimed here but TooManyCoins in the
   * acks of the ad claim. Compare a code with the table of its own class.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyClaimed: 2 });
  static override write(to: Writer, it: PS2C_GetFreeCoin_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The name starts with a capital here, unlike coinCount in PS2C_ClaimCoinAck. The string given
    // to isSet has to match the field's exact case.
    if (it.CoinCount || isSet(it, 'CoinCount')) to.integer(16, it.CoinCount);
    if (it.AddCoinCount || isSet(it, 'AddCoinCount')) to.integer(24, it.AddCoinCount);
  }
  static override read(from: Reader, it: PS2C_GetFreeCoin_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.CoinCount = from.int32(); break;
        case 24: it.AddCoinCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Before the ad: a token for its coins. */
export class C2PS_ClaimCoinStart extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30112 } as const;
}

/**
 * Answers the start of an ad claim. The adToken it delivers is the value that C2PS_ClaimCoin has a
 * field for, so the client has to keep it from this ack until it claims.
 */
export class PS2C_ClaimCoinStartAck extends message({
  code: 0,
  adToken: '',
}) {
  /**
   * Code 3 is UpToLimit at this step but ErrToken in PS2C_ClaimCoinAck, so the two steps cannot
   * share one handler that looks at bare numbers.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, TooManyCoins: 2, UpToLimit: 3 });
  static override write(to: Writer, it: PS2C_ClaimCoinStartAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A string has wire type 2, which makes field 2 into 2 * 8 + 2 = 18. An empty token is left
    // out unless isSet reports it.
    if (it.adToken || isSet(it, 'adToken')) to.string(18, it.adToken);
  }
  static override read(from: Reader, it: PS2C_ClaimCoinStartAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.adToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class C2PS_ClaimCoin extends message({
  adToken: '',
}) {
  static readonly N = { zero: 0, OpCode: 30113 } as const;
  static override write(to: Writer, it: C2PS_ClaimCoin) {
    // The token is field 1 here, 1 * 8 + 2 = 10, while the start ack has it as field 2 under tag
    // 18. The tags belong to their own message and cannot be copied from one to the other.
    if (it.adToken || isSet(it, 'adToken')) to.string(10, it.adToken);
  }
  static override read(from: Reader, it: C2PS_ClaimCoin) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.adToken = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_ClaimCoinAck extends message({
  code: 0,
  /** held now */
  coinCount: 0,
  addCoinCount: 0,
}) {
  /**
   * ErrToken exists only at this second step, since the start request carries no token that could
   * be refused.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, TooManyCoins: 2, ErrToken: 3 });
  static override write(to: Writer, it: PS2C_ClaimCoinAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // The total held and the amount added travel as separate fields, so a client can show both
    // without working out one from the other.
    if (it.coinCount || isSet(it, 'coinCount')) to.integer(16, it.coinCount);
    if (it.addCoinCount || isSet(it, 'addCoinCount')) to.integer(24, it.addCoinCount);
  }
  static override read(from: Reader, it: PS2C_ClaimCoinAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.coinCount = from.int32(); break;
        case 24: it.addCoinCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ExchangeShopInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30242 } as const;
}

/**
 * One line of the exchange shop. What the buyer gets is the items list; itemNum is not its length
 * but the price, and exchangeType says in which currency that price is paid.
 */
export class ExchangeEntry extends message({
  id: 0,
  /** 1 planet coins, 2 mushrooms */
  pageType: 0,
  /** 1 paid with diamonds, 2 with planet coins */
  exchangeType: 0,
  items: list(Item),
  /** the price */
  itemNum: 0,
  bought: 0,
  limit: 0,
}) {
  static override write(to: Writer, it: ExchangeEntry) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.pageType || isSet(it, 'pageType')) to.integer(16, it.pageType);
    if (it.exchangeType || isSet(it, 'exchangeType')) to.integer(24, it.exchangeType);
    // The list sits between scalar fields because write follows the field numbers: 24, then 34 for
    // field 4, then 40. One entry goes out per item, and none for an empty list.
    for (const item of it.items) to.message(34, Item, item);
    if (it.itemNum || isSet(it, 'itemNum')) to.integer(40, it.itemNum);
    if (it.bought || isSet(it, 'bought')) to.integer(48, it.bought);
    if (it.limit || isSet(it, 'limit')) to.integer(56, it.limit);
  }
  static override read(from: Reader, it: ExchangeEntry) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.pageType = from.int32(); break;
        case 24: it.exchangeType = from.int32(); break;
        // Every tag 34 adds one more item, so read expects an object with a fresh list. Reading
        // twice into the same object would double the items, while the scalars would just be
        // overwritten.
        case 34: it.items.push(from.message(Item)); break;
        case 40: it.itemNum = from.int32(); break;
        case 48: it.bought = from.int32(); break;
        case 56: it.limit = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ExchangeShopInfo_Ack extends message({
  code: 0,
  items: list(ExchangeEntry),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ExchangeShopInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Nests two levels deep: each ExchangeEntry is a message under tag 18 and holds its own Item
    // messages under tag 34. The equal names of the two items lists do not matter, as only tags
    // are sent.
    for (const item of it.items) to.message(18, ExchangeEntry, item);
  }
  static override read(from: Reader, it: LS2C_ExchangeShopInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(ExchangeEntry)); break;
        default: from.skip(tag);
      }
  }
}

/** Pays with diamonds. */
export class C2LS_Exchange extends message({
  id: 0,
}) {
  /**
   * C2PS_Exchange has the same single field and the same tag, so the encoded bodies are identical
   * for equal ids. Only the OpCode, 30243 here and 30251 there, shows which currency pays.
   */
  static readonly N = { zero: 0, OpCode: 30243 } as const;
  static override write(to: Writer, it: C2LS_Exchange) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
  }
  static override read(from: Reader, it: C2LS_Exchange) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_Exchange_Ack extends message({
  code: 0,
}) {
  /**
   * Holds the same four codes as PS2C_Exchange_Ack, so both ways to pay can be judged alike. A
   * change to one table would end that.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, NotEnough: 3 });
  static override write(to: Writer, it: LS2C_Exchange_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_Exchange_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** Pays with planet coins. */
export class C2PS_Exchange extends message({
  id: 0,
}) {
  /**
   * Fits entries whose exchangeType is 2; those with 1 are paid with diamonds and go through
   * C2LS_Exchange.
   */
  static readonly N = { zero: 0, OpCode: 30251 } as const;
  static override write(to: Writer, it: C2PS_Exchange) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
  }
  static override read(from: Reader, it: C2PS_Exchange) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class PS2C_Exchange_Ack extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, NotEnough: 3 });
  static override write(to: Writer, it: PS2C_Exchange_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: PS2C_Exchange_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2RS_GetMushroomCount extends message({
}) {
  /**
   * This OpCode lies outside the 30xxx numbers used by the other requests here, and its prefix
   * differs too, C2RS instead of C2LS or C2PS.
   */
  static readonly N = { zero: 0, OpCode: 31023 } as const;
}

/**
 * The answer to C2RS_GetMushroomCount, although its name lacks the word Count; a lookup that pairs
 * request and ack by name would miss it.
 */
export class RS2C_GetMushroom_Ack extends message({
  code: 0,
  count: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: RS2C_GetMushroom_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // With a count of 0 the field is normally absent. Look at code to tell an empty balance from a
    // failure: Success with no count means 0.
    if (it.count || isSet(it, 'count')) to.integer(16, it.count);
  }
  static override read(from: Reader, it: RS2C_GetMushroom_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.count = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetDiamond extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30244 } as const;
}

export class LS2C_GetDiamond_Ack extends message({
  code: 0,
  diamond: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetDiamond_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A balance of 0 is left out unless isSet reports it, so a reader that finds no tag 16 should
    // take the diamonds as 0, provided that code is Success.
    if (it.diamond || isSet(it, 'diamond')) to.integer(16, it.diamond);
  }
  static override read(from: Reader, it: LS2C_GetDiamond_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.diamond = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_DiamondCostConfig extends message({
  osType: 0,
  appPlat: 0,
  platform: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30245 } as const;
  static override write(to: Writer, it: C2LS_DiamondCostConfig) {
    // These three fields have tags 8, 16 and 24 here. C2LS_CostDiamond also has osType and
    // appPlat, but as fields 3 and 4 under tags 24 and 32.
    if (it.osType || isSet(it, 'osType')) to.integer(8, it.osType);
    if (it.appPlat || isSet(it, 'appPlat')) to.integer(16, it.appPlat);
    if (it.platform || isSet(it, 'platform')) to.integer(24, it.platform);
  }
  static override read(from: Reader, it: C2LS_DiamondCostConfig) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.osType = from.int32(); break;
        case 16: it.appPlat = from.int32(); break;
        case 24: it.platform = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One price in the diamond config: costNum is the amount for the use named by costType. The list
 * in LS2C_DiamondCostConfig_Ack holds one of these per entry.
 */
export class DiamondCost extends message({
  costType: 0,
  costNum: 0,
}) {
  static override write(to: Writer, it: DiamondCost) {
    if (it.costType || isSet(it, 'costType')) to.integer(8, it.costType);
    if (it.costNum || isSet(it, 'costNum')) to.integer(16, it.costNum);
  }
  static override read(from: Reader, it: DiamondCost) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The number is stored as it comes, with no check against EDiamondCostType, so code that
        // switches on it needs a branch for values the enum does not list.
        case 8: it.costType = from.int32(); break;
        case 16: it.costNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_DiamondCostConfig_Ack extends message({
  code: 0,
  isEnable: false,
  configs: list(DiamondCost),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_DiamondCostConfig_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.isEnable || isSet(it, 'isEnable')) to.bool(16, it.isEnable);
    // The configs are written whatever isEnable says, so a disabled config can still arrive with
    // prices. Readers have to test isEnable by itself and not judge by the length of the list.
    for (const item of it.configs) to.message(26, DiamondCost, item);
  }
  static override read(from: Reader, it: LS2C_DiamondCostConfig_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.isEnable = from.bool(); break;
        case 26: it.configs.push(from.message(DiamondCost)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_CostDiamond extends message({
  orderId: '',
  /** an EDiamondCostType */
  costType: 0,
  osType: 0,
  appPlat: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30246 } as const;
  static override write(to: Writer, it: C2LS_CostDiamond) {
    // The order id is the only string here: 1 * 8 + 2 = 10. The fields after it are varints, from
    // 2 * 8 = 16 up to 4 * 8 = 32.
    if (it.orderId || isSet(it, 'orderId')) to.string(10, it.orderId);
    if (it.costType || isSet(it, 'costType')) to.integer(16, it.costType);
    if (it.osType || isSet(it, 'osType')) to.integer(24, it.osType);
    if (it.appPlat || isSet(it, 'appPlat')) to.integer(32, it.appPlat);
  }
  static override read(from: Reader, it: C2LS_CostDiamond) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.orderId = from.string(); break;
        case 16: it.costType = from.int32(); break;
        case 24: it.osType = from.int32(); break;
        case 32: it.appPlat = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_CostDiamond_Ack extends message({
  code: 0,
}) {
  /**
   * Three separate refusals follow Success. A test for anything but 1 would lump AlreadyCost
   * together with NotEnough and NotOpen, though it speaks of an order that has been paid before.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyCost: 2, NotEnough: 3, NotOpen: 4 });
  static override write(to: Writer, it: LS2C_CostDiamond_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_CostDiamond_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The package on offer after a passed level, and gifts that wait for the player. */
export class C2LS_CheckPassGameGift extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30253 } as const;
}

/**
 * A waiting gift, nested in LS2C_CheckPassGameGift_Ack. It keeps two item lists with the same
 * element type, and mixing them up would compile without complaint, so mind which one is for
 * display and which is given.
 */
export class PlatformGiftInfoPb extends message({
  /** picks the text template */
  mailType: 0,
  content: '',
  title: '',
  /** shown */
  giftItems: list(Item),
  /** handed out */
  items: list(Item),
}) {
  static override write(to: Writer, it: PlatformGiftInfoPb) {
    if (it.mailType || isSet(it, 'mailType')) to.integer(8, it.mailType);
    if (it.content || isSet(it, 'content')) to.string(18, it.content);
    if (it.title || isSet(it, 'title')) to.string(26, it.title);
    // Only the tag keeps the two lists apart on the wire: giftItems go under 34 (field 4) and
    // items under 42 (field 5).
    for (const item of it.giftItems) to.message(34, Item, item);
    for (const item of it.items) to.message(42, Item, item);
  }
  static override read(from: Reader, it: PlatformGiftInfoPb) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.mailType = from.int32(); break;
        case 18: it.content = from.string(); break;
        case 26: it.title = from.string(); break;
        case 34: it.giftItems.push(from.message(Item)); break;
        case 42: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_CheckPassGameGift_Ack extends message({
  code: 0,
  /** 0 for no package */
  skuId: 0,
  /** 5 for the one of limited time */
  skuType: 0,
  /** in seconds */
  expireTime: 0,
  price: 0,
  oldPrice: 0,
  items: list(Item),
  platformGifts: list(PlatformGiftInfoPb),
}) {
  /**
   * NoGift is a code of its own, apart from Fail, so having nothing to offer need not be treated
   * as an error.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NoGift: 2 });
  static override write(to: Writer, it: LS2C_CheckPassGameGift_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.skuId || isSet(it, 'skuId')) to.integer(16, it.skuId);
    if (it.skuType || isSet(it, 'skuType')) to.integer(24, it.skuType);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(32, it.expireTime);
    if (it.price || isSet(it, 'price')) to.integer(40, it.price);
    if (it.oldPrice || isSet(it, 'oldPrice')) to.integer(48, it.oldPrice);
    for (const item of it.items) to.message(58, Item, item);
    // Field 8 gives 8 * 8 + 2 = 66. Each gift is a full message with up to two item lists inside,
    // separate from the package's own items under tag 58.
    for (const item of it.platformGifts) to.message(66, PlatformGiftInfoPb, item);
  }
  static override read(from: Reader, it: LS2C_CheckPassGameGift_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.skuId = from.int32(); break;
        case 24: it.skuType = from.int32(); break;
        // Read as 64 bits, unlike the other numbers in this message, because seconds can pass the
        // int32 limit of 2147483647. The tag looks the same for both widths, so nothing would flag
        // a switch to int32().
        case 32: it.expireTime = from.int64(); break;
        case 40: it.price = from.int32(); break;
        case 48: it.oldPrice = from.int32(); break;
        case 58: it.items.push(from.message(Item)); break;
        case 66: it.platformGifts.push(from.message(PlatformGiftInfoPb)); break;
        default: from.skip(tag);
      }
  }
}

/** The gifts of which a chest's owner may choose some. */
export class C2LS_GetChooseGiftList extends message({
  itemId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30254 } as const;
  static override write(to: Writer, it: C2LS_GetChooseGiftList) {
    if (it.itemId || isSet(it, 'itemId')) to.integer(8, it.itemId);
  }
  static override read(from: Reader, it: C2LS_GetChooseGiftList) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.itemId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * One choice from a chest. A choice can hold several items, and its id stands for the whole
 * bundle.
 */
export class ChooseGift extends message({
  id: 0,
  items: list(Item),
}) {
  static override write(to: Writer, it: ChooseGift) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: ChooseGift) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetChooseGiftList_Ack extends message({
  code: 0,
  gifts: list(ChooseGift),
  canChooseCount: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetChooseGiftList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.gifts) to.message(18, ChooseGift, item);
    // Written after the gifts because it is field 3, 3 * 8 + 0 = 24. A reader must not count on it
    // being known while the gifts are still coming in.
    if (it.canChooseCount || isSet(it, 'canChooseCount')) to.integer(24, it.canChooseCount);
  }
  static override read(from: Reader, it: LS2C_GetChooseGiftList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.gifts.push(from.message(ChooseGift)); break;
        case 24: it.canChooseCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ClaimChooseGift extends message({
  itemId: 0,
  chooseGiftIds: list<number>(),
}) {
  static readonly N = { zero: 0, OpCode: 30255 } as const;
  static override write(to: Writer, it: C2LS_ClaimChooseGift) {
    if (it.itemId || isSet(it, 'itemId')) to.integer(8, it.itemId);
    // The whole list goes out in one call under one tag, 2 * 8 + 2 = 18, instead of one tag per
    // number. There is no test for an empty list here; that case is left to the Writer.
    to.integers(18, it.chooseGiftIds);
  }
  static override read(from: Reader, it: C2LS_ClaimChooseGift) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.itemId = from.int32(); break;
        // Protobuf allows two forms for repeated numbers: one tag 16 per number, or a packed block
        // under 18. Both are accepted although write uses only 18, and the tag is passed on so
        // that the Reader knows which form follows.
        case 16: case 18: from.integers(tag, it.chooseGiftIds); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ClaimChooseGift_Ack extends message({
  code: 0,
  items: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_ClaimChooseGift_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Items from all the chosen gifts share this one flat list; it has no field that says which
    // gift an item came from.
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_ClaimChooseGift_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/** The week card at a lower price. */
export class C2LS_UaWeekCardInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30270 } as const;
}

/**
 * Answers the query for the week card. It has nearly the same fields as LS2C_UaWeekCardAd_Ack, but
 * isViewed takes field 2 and moves all later ones up by one number.
 */
export class LS2C_UaWeekCardInfo_Ack extends message({
  ackCode: 0,
  isViewed: false,
  canBuy: false,
  /** in seconds */
  expireBuyTime: 0,
  skuId: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_UaWeekCardInfo_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    if (it.isViewed || isSet(it, 'isViewed')) to.bool(16, it.isViewed);
    if (it.canBuy || isSet(it, 'canBuy')) to.bool(24, it.canBuy);
    if (it.expireBuyTime || isSet(it, 'expireBuyTime')) to.integer(32, it.expireBuyTime);
    if (it.skuId || isSet(it, 'skuId')) to.integer(40, it.skuId);
  }
  static override read(from: Reader, it: LS2C_UaWeekCardInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 16: it.isViewed = from.bool(); break;
        case 24: it.canBuy = from.bool(); break;
        // Needs 64 bits for the same reason as other times in seconds. The skuId in the next field
        // stays at 32 bits.
        case 32: it.expireBuyTime = from.int64(); break;
        case 40: it.skuId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_UaWeekCardAd extends message({
  isViewedAd: false,
}) {
  static readonly N = { zero: 0, OpCode: 30269 } as const;
  static override write(to: Writer, it: C2LS_UaWeekCardAd) {
    // A false is left out unless isSet reports it, so an empty body reads as an ad not viewed.
    if (it.isViewedAd || isSet(it, 'isViewedAd')) to.bool(8, it.isViewedAd);
  }
  static override read(from: Reader, it: C2LS_UaWeekCardAd) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.isViewedAd = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_UaWeekCardAd_Ack extends message({
  ackCode: 0,
  canBuy: false,
  /** in seconds */
  expireBuyTime: 0,
  skuId: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_UaWeekCardAd_Ack) {
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
    // Without isViewed the numbers move down: canBuy is 16 here and 24 in the info ack,
    // expireBuyTime 24 against 32, skuId 32 against 40. Code copied between the two classes would
    // fill the wrong fields.
    if (it.canBuy || isSet(it, 'canBuy')) to.bool(16, it.canBuy);
    if (it.expireBuyTime || isSet(it, 'expireBuyTime')) to.integer(24, it.expireBuyTime);
    if (it.skuId || isSet(it, 'skuId')) to.integer(32, it.skuId);
  }
  static override read(from: Reader, it: LS2C_UaWeekCardAd_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        case 16: it.canBuy = from.bool(); break;
        case 24: it.expireBuyTime = from.int64(); break;
        case 32: it.skuId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_UaWeekCardView extends message({
}) {
  /**
   * Has no fields, unlike C2LS_UaWeekCardAd, which reports on the ad with a boolean. Sending this
   * request is the whole message.
   */
  static readonly N = { zero: 0, OpCode: 30271 } as const;
}

export class LS2C_UaWeekCardView_Ack extends message({
  ackCode: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_UaWeekCardView_Ack) {
    // The result is the only content. For a plain Fail the body is normally empty, and the reader
    // then keeps ackCode at 0, which means Fail again.
    if (it.ackCode || isSet(it, 'ackCode')) to.integer(8, it.ackCode);
  }
  static override read(from: Reader, it: LS2C_UaWeekCardView_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.ackCode = from.int32(); break;
        default: from.skip(tag);
      }
  }
}
