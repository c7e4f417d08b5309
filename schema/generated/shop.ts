// Made by `npm run schema`; change the .proto file.
import { Item } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

/** What diamonds can pay in place of an ad. */
export enum EDiamondCostType {
  EDiamondCostDefault = 0,
  MatchItem = 1,
  Exchange = 2,
  LoginAct = 3,
}

export class C2LS_GetClaimCoinInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30224 } as const;
}

export class LS2C_GetClaimCoinInfo_Ack extends message({
  code: one(1, int32),
  canFreeGet: one(2, bool),
  /** ads watched today */
  watchedNum: one(3, int32),
  /** ads allowed a day */
  totalNum: one(4, int32),
  /** what the free claim gives */
  coinNum: one(5, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2PS_GetFreeCoin extends message({}) {
  static readonly N = { zero: 0, OpCode: 30252 } as const;
}

export class PS2C_GetFreeCoin_Ack extends message({
  code: one(1, int32),
  /** held now */
  CoinCount: one(2, int32),
  AddCoinCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyClaimed: 2 });
}

/** Before the ad: a token for its coins. */
export class C2PS_ClaimCoinStart extends message({}) {
  static readonly N = { zero: 0, OpCode: 30112 } as const;
}

export class PS2C_ClaimCoinStartAck extends message({
  code: one(1, int32),
  adToken: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, TooManyCoins: 2, UpToLimit: 3 });
}

export class C2PS_ClaimCoin extends message({
  adToken: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30113 } as const;
}

export class PS2C_ClaimCoinAck extends message({
  code: one(1, int32),
  /** held now */
  coinCount: one(2, int32),
  addCoinCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, TooManyCoins: 2, ErrToken: 3 });
}

export class C2LS_ExchangeShopInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30242 } as const;
}

export class ExchangeEntry extends message({
  id: one(1, int32),
  /** 1 planet coins, 2 mushrooms */
  pageType: one(2, int32),
  /** 1 paid with diamonds, 2 with planet coins */
  exchangeType: one(3, int32),
  items: list(4, Item),
  /** the price */
  itemNum: one(5, int32),
  bought: one(6, int32),
  limit: one(7, int32),
}) {}

export class LS2C_ExchangeShopInfo_Ack extends message({
  code: one(1, int32),
  items: list(2, ExchangeEntry),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Pays with diamonds. */
export class C2LS_Exchange extends message({
  id: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30243 } as const;
}

export class LS2C_Exchange_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, NotEnough: 3 });
}

/** Pays with planet coins. */
export class C2PS_Exchange extends message({
  id: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30251 } as const;
}

export class PS2C_Exchange_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, NotEnough: 3 });
}

export class C2RS_GetMushroomCount extends message({}) {
  static readonly N = { zero: 0, OpCode: 31023 } as const;
}

export class RS2C_GetMushroom_Ack extends message({
  code: one(1, int32),
  count: one(2, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_GetDiamond extends message({}) {
  static readonly N = { zero: 0, OpCode: 30244 } as const;
}

export class LS2C_GetDiamond_Ack extends message({
  code: one(1, int32),
  diamond: one(2, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_DiamondCostConfig extends message({
  osType: one(1, int32),
  appPlat: one(2, int32),
  platform: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30245 } as const;
}

export class DiamondCost extends message({
  costType: one(1, int32),
  costNum: one(2, int32),
}) {}

export class LS2C_DiamondCostConfig_Ack extends message({
  code: one(1, int32),
  isEnable: one(2, bool),
  configs: list(3, DiamondCost),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_CostDiamond extends message({
  orderId: one(1, string),
  /** an EDiamondCostType */
  costType: one(2, int32),
  osType: one(3, int32),
  appPlat: one(4, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30246 } as const;
}

export class LS2C_CostDiamond_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyCost: 2, NotEnough: 3, NotOpen: 4 });
}

/** The package on offer after a passed level, and gifts that wait for the player. */
export class C2LS_CheckPassGameGift extends message({}) {
  static readonly N = { zero: 0, OpCode: 30253 } as const;
}

export class PlatformGiftInfoPb extends message({
  /** picks the text template */
  mailType: one(1, int32),
  content: one(2, string),
  title: one(3, string),
  /** shown */
  giftItems: list(4, Item),
  /** handed out */
  items: list(5, Item),
}) {}

export class LS2C_CheckPassGameGift_Ack extends message({
  code: one(1, int32),
  /** 0 for no package */
  skuId: one(2, int32),
  /** 5 for the one of limited time */
  skuType: one(3, int32),
  /** in seconds */
  expireTime: one(4, int64),
  price: one(5, int32),
  oldPrice: one(6, int32),
  items: list(7, Item),
  platformGifts: list(8, PlatformGiftInfoPb),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoGift: 2 });
}

/** The gifts of which a chest's owner may choose some. */
export class C2LS_GetChooseGiftList extends message({
  itemId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30254 } as const;
}

export class ChooseGift extends message({
  id: one(1, int32),
  items: list(2, Item),
}) {}

export class LS2C_GetChooseGiftList_Ack extends message({
  code: one(1, int32),
  gifts: list(2, ChooseGift),
  canChooseCount: one(3, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_ClaimChooseGift extends message({
  itemId: one(1, int32),
  chooseGiftIds: list(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30255 } as const;
}

export class LS2C_ClaimChooseGift_Ack extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The week card at a lower price. */
export class C2LS_UaWeekCardInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30270 } as const;
}

export class LS2C_UaWeekCardInfo_Ack extends message({
  ackCode: one(1, int32),
  isViewed: one(2, bool),
  canBuy: one(3, bool),
  /** in seconds */
  expireBuyTime: one(4, int64),
  skuId: one(5, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_UaWeekCardAd extends message({
  isViewedAd: one(1, bool),
}) {
  static readonly N = { zero: 0, OpCode: 30269 } as const;
}

export class LS2C_UaWeekCardAd_Ack extends message({
  ackCode: one(1, int32),
  canBuy: one(2, bool),
  /** in seconds */
  expireBuyTime: one(3, int64),
  skuId: one(4, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_UaWeekCardView extends message({}) {
  static readonly N = { zero: 0, OpCode: 30271 } as const;
}

export class LS2C_UaWeekCardView_Ack extends message({
  ackCode: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
