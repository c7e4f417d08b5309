// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item } from './common';
import { isSet, list, message, names, one } from '../message';

/** The host through which the player pays. */
export enum EAccountPlatform {
  /**
   * Zero is also what a platform field holds when nothing was assigned or read, so this value
   * covers a sender that left the field out.
   */
  PlatformInvalid = 0,
  PlatformWx = 1,
  PlatformQQ = 2,
  PlatformTT = 3,
  PlatformVIVO = 4,
  PlatformOPPO = 5,
  PlatformKS = 6,
  PlatformDasmir = 7,
  PlatformTTFree = 8,
  PlatformHW = 9,
  PlatformAli = 10,
  PlatformXhs = 11,
  PlatformAliFarm = 12,
  /**
   * No member has 13, and the next one after 14 is 999, so these values can't serve as a dense
   * index.
   */
  PlatformJD = 14,
  PlatformBeta = 999,
}

/**
 * The osType fields are plain numbers and read stores what from.int32() gives without a check, so
 * a received value may have no member here.
 */
export enum EOsType {
  None = 0,
  Android = 1,
  IOS = 2,
  Windows = 3,
  Mac = 4,
  Ohos = 5,
}

/**
 * The numbers are no plain scale of progress: both failures lie between Init and Paid, and a test
 * such as state >= Paid also takes in the refund and closing states, 210 to 300. Compare with
 * exact members.
 */
export enum EPayOrderState {
  Init = 0,
  /**
   * Being negative, it needs a signed read: int32 gives back -1, where an unsigned read of the
   * same 32 bits would give 4294967295.
   */
  VerifyNoPay = -1,
  ClientFail = 1,
  PlatformFail = 2,
  Paid = 199,
  Delivered = 200,
  Refunding = 210,
  RefundClose = 211,
  RefundError = 212,
  Refunded = 213,
  Closing = 299,
  Closed = 300,
}

export class C2LS_GetPayConfig extends message({
  platform: 0,
  /** an EOsType */
  osType: 0,
  appPlatform: 0,
  userIp: '',
}) {
  /**
   * The as const keeps 30199 as a literal type instead of widening it to number, and makes the
   * entries readonly.
   */
  static readonly N = { zero: 0, OpCode: 30199 } as const;
  /**
   * Each guard lets a truthy value through at once and asks isSet only about 0 or ''. A default
   * value therefore takes bytes only when isSet reports the field; otherwise the reader is left
   * with its own default.
   */
  static override write(to: Writer, it: C2LS_GetPayConfig) {
    // A tag is the field number times 8 plus the wire type. Field 1 as a varint gives 1 * 8 + 0 =
    // 8.
    if (it.platform || isSet(it, 'platform')) to.integer(8, it.platform);
    if (it.osType || isSet(it, 'osType')) to.integer(16, it.osType);
    if (it.appPlatform || isSet(it, 'appPlatform')) to.integer(24, it.appPlatform);
    // Strings have wire type 2, length-delimited, so field 4 gives 4 * 8 + 2 = 34. The case in
    // read must carry the same number, or the value would be skipped as unknown.
    if (it.userIp || isSet(it, 'userIp')) to.string(34, it.userIp);
  }
  /**
   * Fills the instance it is handed and returns nothing. A field missing from the input keeps the
   * value it had, and a scalar that comes twice keeps the last one.
   */
  static override read(from: Reader, it: C2LS_GetPayConfig) {
    // A tag of 0 ends the loop. No real field can have it, since field numbers start at 1 and the
    // smallest varint tag is 8.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The break leaves the switch and not the loop, so the next tag is read afterwards.
        case 8: it.platform = from.int32(); break;
        case 16: it.osType = from.int32(); break;
        case 24: it.appPlatform = from.int32(); break;
        case 34: it.userIp = from.string(); break;
        // The payload of an unknown field must be consumed, or the next tag() would take its bytes
        // for a tag. The low three bits of the tag tell how that payload is laid out. This is what
        // lets a reader accept messages with fields added later.
        default: from.skip(tag);
      }
  }
}

/**
 * Has no OpCode, like the other acks for payment; only the requests carry an N.
 */
export class LS2C_GetPayConfig_Ack extends message({
  code: 0,
  appId: '',
  payPublicKey: '',
}) {
  /**
   * Fail is 0, so a reply that arrives without a code reads as Fail. The acks in
   * planet-furniture.ts have Success at 0 instead, so compare through the ack's own table and
   * never with a bare number.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, PayConfigNotExist: 2 });
  static override write(to: Writer, it: LS2C_GetPayConfig_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.appId || isSet(it, 'appId')) to.string(18, it.appId);
    if (it.payPublicKey || isSet(it, 'payPublicKey')) to.string(26, it.payPublicKey);
  }
  static override read(from: Reader, it: LS2C_GetPayConfig_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.appId = from.string(); break;
        case 26: it.payPublicKey = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** The player's month and week cards. */
export class C2LS_GetPlayerBenefits extends message({
}) {
  /**
   * Without fields there is nothing to encode, so the class overrides neither write nor read and
   * adds just its opcode.
   */
  static readonly N = { zero: 0, OpCode: 30200 } as const;
}

/**
 * Needs no opcode, because it travels inside the adFree list of LS2C_GetPlayerBenefits_Ack.
 */
export class Benefit extends message({
  skuId: 0,
  /** in seconds */
  expireTime: 0,
}) {
  static override write(to: Writer, it: Benefit) {
    if (it.skuId || isSet(it, 'skuId')) to.integer(8, it.skuId);
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(16, it.expireTime);
  }
  static override read(from: Reader, it: Benefit) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.skuId = from.int32(); break;
        // Read as int64 because seconds above 2147483647 would not fit int32. The writer uses the
        // same integer call for both widths, so the difference shows only here.
        case 16: it.expireTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * adFree sounds like a flag but is a list of benefits; the flags are hasPaid and isShow.
 */
export class LS2C_GetPlayerBenefits_Ack extends message({
  code: 0,
  adFree: list(Benefit),
  hasPaid: false,
  isShow: false,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetPlayerBenefits_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // No guard is needed: an empty list makes no passes and writes nothing, so the reader can't
    // tell it from an absent one. Each item gets its own tag 18.
    for (const item of it.adFree) to.message(18, Benefit, item);
    if (it.hasPaid || isSet(it, 'hasPaid')) to.bool(24, it.hasPaid);
    if (it.isShow || isSet(it, 'isShow')) to.bool(32, it.isShow);
  }
  static override read(from: Reader, it: LS2C_GetPlayerBenefits_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // push keeps the order of writing. Reading into an instance that already has items adds to
        // them.
        case 18: it.adFree.push(from.message(Benefit)); break;
        case 24: it.hasPaid = from.bool(); break;
        case 32: it.isShow = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/** What is for sale. */
export class C2LS_GetSkuList extends message({
  osType: 0,
  appPlat: 0,
  platform: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30201 } as const;
  static override write(to: Writer, it: C2LS_GetSkuList) {
    // osType has tag 8 here and platform 24, while C2LS_GetPayConfig gives 8 to platform and 16 to
    // osType. Swapped tags would still decode, as these are all varints, but into the wrong
    // fields.
    if (it.osType || isSet(it, 'osType')) to.integer(8, it.osType);
    if (it.appPlat || isSet(it, 'appPlat')) to.integer(16, it.appPlat);
    if (it.platform || isSet(it, 'platform')) to.integer(24, it.platform);
  }
  static override read(from: Reader, it: C2LS_GetSkuList) {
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
 * Test limit before comparing it with boughtTimes. With no limit and nothing bought, boughtTimes
 * >= limit is 0 >= 0, which is true and would make an unlimited item look sold out.
 */
export class Sku extends message({
  skuId: 0,
  price: 0,
  oldPrice: 0,
  items: list(Item),
  exItems: list(Item),
  boughtTimes: 0,
  /** 0 for none */
  limit: 0,
}) {
  static override write(to: Writer, it: Sku) {
    if (it.skuId || isSet(it, 'skuId')) to.integer(8, it.skuId);
    if (it.price || isSet(it, 'price')) to.integer(16, it.price);
    if (it.oldPrice || isSet(it, 'oldPrice')) to.integer(24, it.oldPrice);
    for (const item of it.items) to.message(34, Item, item);
    // Both lists hold Item, so only the tags, 34 and 42, keep them apart on the wire.
    for (const item of it.exItems) to.message(42, Item, item);
    if (it.boughtTimes || isSet(it, 'boughtTimes')) to.integer(48, it.boughtTimes);
    if (it.limit || isSet(it, 'limit')) to.integer(56, it.limit);
  }
  static override read(from: Reader, it: Sku) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.skuId = from.int32(); break;
        case 16: it.price = from.int32(); break;
        case 24: it.oldPrice = from.int32(); break;
        case 34: it.items.push(from.message(Item)); break;
        case 42: it.exItems.push(from.message(Item)); break;
        case 48: it.boughtTimes = from.int32(); break;
        case 56: it.limit = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * canPay is separate from code: a reply with Success can list goods and still have canPay false.
 */
export class LS2C_GetSkuList_Ack extends message({
  code: 0,
  skus: list(Sku),
  canPay: false,
  /** open the shop by itself once */
  alert: false,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetSkuList_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.skus) to.message(18, Sku, item);
    if (it.canPay || isSet(it, 'canPay')) to.bool(24, it.canPay);
    if (it.alert || isSet(it, 'alert')) to.bool(32, it.alert);
  }
  static override read(from: Reader, it: LS2C_GetSkuList_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.skus.push(from.message(Sku)); break;
        case 24: it.canPay = from.bool(); break;
        case 32: it.alert = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Asks for an order for one skuId. The ack brings an OrderMsg, whose orderId C2LS_PayDeliver and
 * C2LS_PayCancel then quote.
 */
export class C2LS_CreatePayOrder extends message({
  /** an EAccountPlatform */
  platform: 0,
  /** an EOsType */
  osType: 0,
  skuId: 0,
  params: '',
  appPlatform: 0,
  appVersion: '',
  engineVersion: '',
  userIp: '',
  token: '',
}) {
  static readonly N = { zero: 0, OpCode: 30202 } as const;
  static override write(to: Writer, it: C2LS_CreatePayOrder) {
    if (it.platform || isSet(it, 'platform')) to.integer(8, it.platform);
    if (it.osType || isSet(it, 'osType')) to.integer(16, it.osType);
    if (it.skuId || isSet(it, 'skuId')) to.integer(24, it.skuId);
    // To this code params is opaque text; it is neither parsed nor checked in write or read.
    if (it.params || isSet(it, 'params')) to.string(34, it.params);
    // Field 5 as a varint gives 5 * 8 + 0 = 40. Turning it into a string would change the tag to
    // 42, and readers that know 40 would skip it.
    if (it.appPlatform || isSet(it, 'appPlatform')) to.integer(40, it.appPlatform);
    if (it.appVersion || isSet(it, 'appVersion')) to.string(50, it.appVersion);
    if (it.engineVersion || isSet(it, 'engineVersion')) to.string(58, it.engineVersion);
    if (it.userIp || isSet(it, 'userIp')) to.string(66, it.userIp);
    if (it.token || isSet(it, 'token')) to.string(74, it.token);
  }
  static override read(from: Reader, it: C2LS_CreatePayOrder) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.platform = from.int32(); break;
        case 16: it.osType = from.int32(); break;
        case 24: it.skuId = from.int32(); break;
        case 34: it.params = from.string(); break;
        case 40: it.appPlatform = from.int32(); break;
        case 50: it.appVersion = from.string(); break;
        case 58: it.engineVersion = from.string(); break;
        case 66: it.userIp = from.string(); break;
        case 74: it.token = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** What the host's payment step needs beside the order's own data differs from host to host. */
export class OrderMsg extends message({
  orderId: '',
  skuId: 0,
  price: 0,
  state: 0,
  buyQuantity: 0,
  offerId: '',
  thirdOrderId: '',
  thirdOrderInfo: '',
  thirdSkuId: '',
  desc: '',
  appId: '',
  createTime: 0,
  signature: '',
  qrCodeImage: '',
  /** in seconds */
  expireTime: 0,
}) {
  /**
   * Order data and host extras share one flat message. An extra left empty costs no bytes unless
   * isSet reports it.
   */
  static override write(to: Writer, it: OrderMsg) {
    if (it.orderId || isSet(it, 'orderId')) to.string(10, it.orderId);
    if (it.skuId || isSet(it, 'skuId')) to.integer(16, it.skuId);
    if (it.price || isSet(it, 'price')) to.integer(24, it.price);
    if (it.state || isSet(it, 'state')) to.integer(32, it.state);
    if (it.buyQuantity || isSet(it, 'buyQuantity')) to.integer(40, it.buyQuantity);
    if (it.offerId || isSet(it, 'offerId')) to.string(50, it.offerId);
    if (it.thirdOrderId || isSet(it, 'thirdOrderId')) to.string(58, it.thirdOrderId);
    if (it.thirdOrderInfo || isSet(it, 'thirdOrderInfo')) to.string(66, it.thirdOrderInfo);
    if (it.thirdSkuId || isSet(it, 'thirdSkuId')) to.string(74, it.thirdSkuId);
    if (it.desc || isSet(it, 'desc')) to.string(82, it.desc);
    if (it.appId || isSet(it, 'appId')) to.string(90, it.appId);
    if (it.createTime || isSet(it, 'createTime')) to.integer(96, it.createTime);
    if (it.signature || isSet(it, 'signature')) to.string(106, it.signature);
    if (it.qrCodeImage || isSet(it, 'qrCodeImage')) to.string(114, it.qrCodeImage);
    // Field 15 gives 15 * 8 + 0 = 120, the last tag that fits in one varint byte. Field 16 would
    // begin at 128 and take two.
    if (it.expireTime || isSet(it, 'expireTime')) to.integer(120, it.expireTime);
  }
  static override read(from: Reader, it: OrderMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.orderId = from.string(); break;
        case 16: it.skuId = from.int32(); break;
        case 24: it.price = from.int32(); break;
        case 32: it.state = from.int32(); break;
        case 40: it.buyQuantity = from.int32(); break;
        case 50: it.offerId = from.string(); break;
        case 58: it.thirdOrderId = from.string(); break;
        case 66: it.thirdOrderInfo = from.string(); break;
        case 74: it.thirdSkuId = from.string(); break;
        case 82: it.desc = from.string(); break;
        case 90: it.appId = from.string(); break;
        case 96: it.createTime = from.int64(); break;
        case 106: it.signature = from.string(); break;
        case 114: it.qrCodeImage = from.string(); break;
        case 120: it.expireTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The order is optional, so a refusal can be sent as a code alone. Check for the order before
 * using its fields.
 */
export class LS2C_CreatePayOrder_Ack extends message({
  code: 0,
  order: one(OrderMsg),
  sandbox: 0,
  bNeedRecharge: false,
}) {
  /**
   * The values from 2 up are refusals with a reason, so a test for Fail alone misses them; test
   * for Success instead.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, PayConfNotFound: 2, PlatformNotSupport: 3, OsTypeNotSupport: 4, CreateTooFast: 5, PayClosed: 6, TokenInvalid: 7 });
  static override write(to: Writer, it: LS2C_CreatePayOrder_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // A truth test is enough, because an object is truthy even when its fields are all at their
    // defaults.
    if (it.order) to.message(18, OrderMsg, it.order);
    if (it.sandbox || isSet(it, 'sandbox')) to.integer(24, it.sandbox);
    if (it.bNeedRecharge || isSet(it, 'bNeedRecharge')) to.bool(32, it.bNeedRecharge);
  }
  static override read(from: Reader, it: LS2C_CreatePayOrder_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Assigned and not pushed: if tag 18 came twice, the later order would replace the earlier
        // one whole, without merging.
        case 18: it.order = from.message(OrderMsg); break;
        // sandbox is an int32 and not a bool, so values other than 0 and 1 survive the transfer.
        case 24: it.sandbox = from.int32(); break;
        case 32: it.bNeedRecharge = from.bool(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_PayDeliver extends message({
  orderId: '',
  AccessToken: '',
  SessionKey: '',
  errCode: 0,
  errMsg: '',
  signature: '',
  purchaseData: '',
  userIp: '',
}) {
  static readonly N = { zero: 0, OpCode: 30203 } as const;
  static override write(to: Writer, it: C2LS_PayDeliver) {
    if (it.orderId || isSet(it, 'orderId')) to.string(10, it.orderId);
    // The capital letters belong to the field names, and the string given to isSet must match them
    // exactly.
    if (it.AccessToken || isSet(it, 'AccessToken')) to.string(18, it.AccessToken);
    if (it.SessionKey || isSet(it, 'SessionKey')) to.string(26, it.SessionKey);
    // The one integer in this message: field 4 gives 4 * 8 + 0 = 32, where a string would have 34.
    if (it.errCode || isSet(it, 'errCode')) to.integer(32, it.errCode);
    if (it.errMsg || isSet(it, 'errMsg')) to.string(42, it.errMsg);
    if (it.signature || isSet(it, 'signature')) to.string(50, it.signature);
    if (it.purchaseData || isSet(it, 'purchaseData')) to.string(58, it.purchaseData);
    if (it.userIp || isSet(it, 'userIp')) to.string(66, it.userIp);
  }
  static override read(from: Reader, it: C2LS_PayDeliver) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.orderId = from.string(); break;
        case 18: it.AccessToken = from.string(); break;
        case 26: it.SessionKey = from.string(); break;
        case 32: it.errCode = from.int32(); break;
        case 42: it.errMsg = from.string(); break;
        case 50: it.signature = from.string(); break;
        case 58: it.purchaseData = from.string(); break;
        case 66: it.userIp = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_PayDeliver_Ack extends message({
  code: 0,
  order: one(OrderMsg),
}) {
  /**
   * Here 2 is OrderNotFound, while in LS2C_CreatePayOrder_Ack it is PayConfNotFound. A code means
   * something only with its own ack's table.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, OrderNotFound: 2, PayTypeInvalid: 3 });
  static override write(to: Writer, it: LS2C_PayDeliver_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.order) to.message(18, OrderMsg, it.order);
  }
  static override read(from: Reader, it: LS2C_PayDeliver_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.order = from.message(OrderMsg); break;
        default: from.skip(tag);
      }
  }
}

/** Orders paid and not yet handed out. */
export class C2LS_QueryPayNotDeliverOrder extends message({
  AccessToken: '',
  SessionKey: '',
  userIp: '',
}) {
  static readonly N = { zero: 0, OpCode: 30204 } as const;
  static override write(to: Writer, it: C2LS_QueryPayNotDeliverOrder) {
    // AccessToken is field 1 here but field 2 in C2LS_PayDeliver, where tag 10 belongs to orderId.
    // Both are strings, so a mix-up would decode without an error.
    if (it.AccessToken || isSet(it, 'AccessToken')) to.string(10, it.AccessToken);
    if (it.SessionKey || isSet(it, 'SessionKey')) to.string(18, it.SessionKey);
    if (it.userIp || isSet(it, 'userIp')) to.string(26, it.userIp);
  }
  static override read(from: Reader, it: C2LS_QueryPayNotDeliverOrder) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.AccessToken = from.string(); break;
        case 18: it.SessionKey = from.string(); break;
        case 26: it.userIp = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Ties an order id to the goods it gives. Price and state are not repeated here; OrderMsg has
 * those, but no item list.
 */
export class DeliverOrderInfo extends message({
  orderId: '',
  items: list(Item),
}) {
  static override write(to: Writer, it: DeliverOrderInfo) {
    if (it.orderId || isSet(it, 'orderId')) to.string(10, it.orderId);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: DeliverOrderInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.orderId = from.string(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Look at code before the list: an empty deliverOrders also results when a failed reply carries
 * nothing but its code.
 */
export class LS2C_QueryPayNotDeliverOrder_Ack extends message({
  code: 0,
  deliverOrders: list(DeliverOrderInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_QueryPayNotDeliverOrder_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.deliverOrders) to.message(18, DeliverOrderInfo, item);
  }
  static override read(from: Reader, it: LS2C_QueryPayNotDeliverOrder_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // The inner message is read in full before push runs, so an order enters the list with its
        // items already in place.
        case 18: it.deliverOrders.push(from.message(DeliverOrderInfo)); break;
        default: from.skip(tag);
      }
  }
}

/** The host's payment step failed. Gets no answer. */
export class C2LS_PayCancel extends message({
  orderId: '',
  errCode: 0,
  errMsg: '',
  userIp: '',
}) {
  /**
   * The payment requests take 30199 to 30205 without a gap. Two requests sharing a number could
   * not be told apart by it.
   */
  static readonly N = { zero: 0, OpCode: 30205 } as const;
  static override write(to: Writer, it: C2LS_PayCancel) {
    if (it.orderId || isSet(it, 'orderId')) to.string(10, it.orderId);
    // errCode has tag 16 here and 32 in C2LS_PayDeliver; a shared name doesn't mean a shared
    // number.
    if (it.errCode || isSet(it, 'errCode')) to.integer(16, it.errCode);
    if (it.errMsg || isSet(it, 'errMsg')) to.string(26, it.errMsg);
    if (it.userIp || isSet(it, 'userIp')) to.string(34, it.userIp);
  }
  static override read(from: Reader, it: C2LS_PayCancel) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.orderId = from.string(); break;
        case 16: it.errCode = from.int32(); break;
        case 26: it.errMsg = from.string(); break;
        case 34: it.userIp = from.string(); break;
        default: from.skip(tag);
      }
  }
}
