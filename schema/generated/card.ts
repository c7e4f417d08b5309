// Made by `npm run schema`; change the .proto file.
import { Item, LitePlayerInfo } from './common';
import { bool, int32, int64, list, message, names, one, string } from '../message';

/** The cards, limits and rewards of the season. */
export class C2LS_GetCardModuleInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30144 } as const;
}

export class CardData extends message({
  cardId: one(1, int32),
}) {}

export class CardLimits extends message({
  maxReceiveCount: one(1, int32),
  maxSendCount: one(2, int32),
}) {}

export class LS2C_GetCardModuleInfoAck extends message({
  code: one(1, int32),
  /** one for each copy */
  cardList: list(2, CardData),
  config: one(3, CardLimits),
  /** bags whose reward was claimed */
  exchangedCardBagList: list(4, int32),
  receivedCount: one(5, int32),
  sentCount: one(6, int32),
  /** of the early seasons with one bag */
  currentCardBagId: one(7, int32),
  currentCardBagIds: list(8, int32),
  currentAllCollectRewardSkinId: one(9, int32),
  lastCardBagIds: list(10, int32),
  /** 1 when the day's card was won there, here and below */
  worldGameStatus: one(11, int32),
  zandorStatus: one(12, int32),
  stackCardStatus: one(13, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** The reward of a full bag. */
export class C2LS_ExchangeRewardByCardBagId extends message({
  bagId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30148 } as const;
}

export class LS2C_ExchangeRewardByCardBagIdAck extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyExchanged: 2, CardNotFull: 3 });
}

/** The reward of all bags. */
export class C2LS_GetCardBagCollectReward extends message({}) {
  static readonly N = { zero: 0, OpCode: 30231 } as const;
}

export class LS2C_GetCardBagCollectReward_Ack extends message({
  code: one(1, int32),
  items: list(2, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_SendCard extends message({
  fid: one(1, string),
  cardId: one(2, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30145 } as const;
}

export class LS2C_SendCardAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, LessCard: 2, NoActivity: 3, SendCountLimit: 4, TargetLimit: 5 });
}

export class C2LS_GetCardGiftList extends message({}) {
  static readonly N = { zero: 0, OpCode: 30146 } as const;
}

export class CardGift extends message({
  giftId: one(1, string),
  cardId: one(2, int32),
  isReceived: one(3, bool),
  playerInfo: one(4, LitePlayerInfo),
}) {}

export class LS2C_GetCardGiftListAck extends message({
  code: one(1, int32),
  giftList: list(2, CardGift),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2LS_ReceiveCard extends message({
  giftId: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30147 } as const;
}

export class LS2C_ReceiveCardAck extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2, ReceiveCountLimit: 3, NoActivity: 4 });
}

/** A link by which friends can give the card. */
export class C2LS_ShareRequestForCard extends message({
  cardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30151 } as const;
}

export class LS2C_ShareRequestForCard_Ack extends message({
  code: one(1, int32),
  shareLinkUuid: one(2, string),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoActivity: 2, InvalidCard: 3, ShareCountLimit: 4 });
}

export class C2LS_ShareToSendCard extends message({
  shareLinkUuid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30152 } as const;
}

export class LS2C_ShareToSendCard_Ack extends message({
  code: one(1, int32),
  recipientInfo: one(2, LitePlayerInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, HaveSend: 3, LessCard: 4, NoActivity: 5, Repeated: 6, SendCountLimit: 7, TargetLimit: 8 });
}

export class C2LS_CardExchangeGiftBoxInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30229 } as const;
}

export class StarBox extends message({
  id: one(1, int32),
  costStars: one(2, int32),
  /** in seconds, closed until then */
  cd: one(3, int64),
}) {}

export class LS2C_CardExchangeGiftBoxInfo_Ack extends message({
  code: one(1, int32),
  starsNum: one(2, int32),
  boxes: list(3, StarBox),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoActivity: 2 });
}

export class C2LS_CardExchangeGiftBox extends message({
  boxId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 30230 } as const;
}

export class LS2C_CardExchangeGiftBox_Ack extends message({
  code: one(1, int32),
  starsNum: one(2, int32),
  items: list(3, Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, InCD: 2, InvalidBoxId: 3, NoActivity: 4, StarsNotEnough: 5 });
}
