// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

/** The host through which the player pays. */
export enum EAccountPlatform {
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
  PlatformJD = 14,
  PlatformBeta = 999,
}

export enum EOsType {
  None = 0,
  Android = 1,
  IOS = 2,
  Windows = 3,
  Mac = 4,
  Ohos = 5,
}

export enum EPayOrderState {
  Init = 0,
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
  platform: one(1, int32),
  /** an EOsType */
  osType: one(2, int32),
  appPlatform: one(3, int32),
  userIp: one(4, string),
}) {
  static readonly N = { zero: 0, OpCode: 30199 } as const;
}

export class LS2C_GetPayConfig_Ack extends message({
  code: one(1, int32),
  appId: one(2, string),
  payPublicKey: one(3, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, PayConfigNotExist: 2 });
}

/** The player's month and week cards. */
export class C2LS_GetPlayerBenefits extends message({}) {
  static readonly N = { zero: 0, OpCode: 30200 } as const;
}

export class Benefit extends message({
  skuId: one(1, int32),
  /** in seconds */
  expireTime: one(2, int64),
}) {}

export class LS2C_GetPlayerBenefits_Ack extends message({
  code: one(1, int32),
  adFree: list(2, Benefit),
  hasPaid: one(3, bool),
  isShow: one(4, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** What is for sale. */
export class C2LS_GetSkuList extends message({
  osType: one(1, int32),
  appPlat: one(2, int32),
  platform: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30201 } as const;
}

export class Sku extends message({
  skuId: one(1, int32),
  price: one(2, int32),
  oldPrice: one(3, int32),
  items: list(4, Item),
  exItems: list(5, Item),
  boughtTimes: one(6, int32),
  /** 0 for none */
  limit: one(7, int32),
}) {}

export class LS2C_GetSkuList_Ack extends message({
  code: one(1, int32),
  skus: list(2, Sku),
  canPay: one(3, bool),
  /** open the shop by itself once */
  alert: one(4, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_CreatePayOrder extends message({
  /** an EAccountPlatform */
  platform: one(1, int32),
  /** an EOsType */
  osType: one(2, int32),
  skuId: one(3, int32),
  params: one(4, string),
  appPlatform: one(5, int32),
  appVersion: one(6, string),
  engineVersion: one(7, string),
  userIp: one(8, string),
  token: one(9, string),
}) {
  static readonly N = { zero: 0, OpCode: 30202 } as const;
}

/** What the host's payment step needs beside the order's own data differs from host to host. */
export class OrderMsg extends message({
  orderId: one(1, string),
  skuId: one(2, int32),
  price: one(3, int32),
  state: one(4, int32),
  buyQuantity: one(5, int32),
  offerId: one(6, string),
  thirdOrderId: one(7, string),
  thirdOrderInfo: one(8, string),
  thirdSkuId: one(9, string),
  desc: one(10, string),
  appId: one(11, string),
  createTime: one(12, int64),
  signature: one(13, string),
  qrCodeImage: one(14, string),
  /** in seconds */
  expireTime: one(15, int64),
}) {}

export class LS2C_CreatePayOrder_Ack extends message({
  code: one(1, int32),
  order: one(2, OrderMsg),
  sandbox: one(3, int32),
  bNeedRecharge: one(4, bool),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, PayConfNotFound: 2, PlatformNotSupport: 3, OsTypeNotSupport: 4, CreateTooFast: 5, PayClosed: 6, TokenInvalid: 7 });
}

export class C2LS_PayDeliver extends message({
  orderId: one(1, string),
  AccessToken: one(2, string),
  SessionKey: one(3, string),
  errCode: one(4, int32),
  errMsg: one(5, string),
  signature: one(6, string),
  purchaseData: one(7, string),
  userIp: one(8, string),
}) {
  static readonly N = { zero: 0, OpCode: 30203 } as const;
}

export class LS2C_PayDeliver_Ack extends message({
  code: one(1, int32),
  order: one(2, OrderMsg),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, OrderNotFound: 2, PayTypeInvalid: 3 });
}

/** Orders paid and not yet handed out. */
export class C2LS_QueryPayNotDeliverOrder extends message({
  AccessToken: one(1, string),
  SessionKey: one(2, string),
  userIp: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 30204 } as const;
}

export class DeliverOrderInfo extends message({
  orderId: one(1, string),
  items: list(2, Item),
}) {}

export class LS2C_QueryPayNotDeliverOrder_Ack extends message({
  code: one(1, int32),
  deliverOrders: list(2, DeliverOrderInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The host's payment step failed. Gets no answer. */
export class C2LS_PayCancel extends message({
  orderId: one(1, string),
  errCode: one(2, int32),
  errMsg: one(3, string),
  userIp: one(4, string),
}) {
  static readonly N = { zero: 0, OpCode: 30205 } as const;
}
