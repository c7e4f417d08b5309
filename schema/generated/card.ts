// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { Item, LitePlayerInfo } from './common';
import { isSet, list, message, names, one } from '../message';

/** The cards, limits and rewards of the season. */
export class C2LS_GetCardModuleInfo extends message({
}) {
  /**
   * A request with no fields has no body to code, so the class keeps the write and read it
   * inherits from message(). Because of as const, OpCode has the literal type 30144 instead of
   * number.
   */
  static readonly N = { zero: 0, OpCode: 30144 } as const;
}

/**
 * Has to stand above LS2C_GetCardModuleInfoAck: the call list(CardData) there runs while the
 * module loads, and using a class before its declaration has run throws a ReferenceError.
 */
export class CardData extends message({
  cardId: 0,
}) {
  /**
   * Static, with the object passed in as it, so callers hand over the class together with the
   * value, as in to.message(18, CardData, item).
   */
  static override write(to: Writer, it: CardData) {
    // A nonzero id is written at once; a zero goes out only if isSet reports the field, which
    // keeps a zero set on purpose apart from one never set. The 8 is the protobuf tag, field
    // number times 8 plus wire type: field 1 as a varint is 1 * 8 + 0. Card 300 thus becomes the
    // bytes 08 AC 02.
    if (it.cardId || isSet(it, 'cardId')) to.integer(8, it.cardId);
  }
  /**
   * Fills the given object in place and returns nothing. A field missing from the input keeps the
   * value it had, so a reused object would carry old values over.
   */
  static override read(from: Reader, it: CardData) {
    // Field numbers start at 1, so no valid tag is 0, and a tag of 0 or less can serve as the end
    // of the message. Fields may come in any order.
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // The break leaves only the switch, and the loop goes on to the next tag. If the field
        // comes twice, the later value wins.
        case 8: it.cardId = from.int32(); break;
        // A field with an unknown tag must still have its value consumed, or the next from.tag()
        // would take the bytes of that value for a tag. This lets a reader get past fields added
        // to the schema later.
        default: from.skip(tag);
      }
  }
}

/**
 * Like CardData, needed by the ack below while the module loads, so it has to be declared first.
 */
export class CardLimits extends message({
  maxReceiveCount: 0,
  maxSendCount: 0,
}) {
  static override write(to: Writer, it: CardLimits) {
    if (it.maxReceiveCount || isSet(it, 'maxReceiveCount')) to.integer(8, it.maxReceiveCount);
    // Field 2 as a varint: 2 * 8 + 0 = 16. The tag must match the case in read, or the limit would
    // be skipped there and stay at its default.
    if (it.maxSendCount || isSet(it, 'maxSendCount')) to.integer(16, it.maxSendCount);
  }
  static override read(from: Reader, it: CardLimits) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.maxReceiveCount = from.int32(); break;
        case 16: it.maxSendCount = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The state of the whole card module in one message. Its thirteen fields use the tags from 8 to
 * 104; all are below 128, so each tag fits in one byte.
 */
export class LS2C_GetCardModuleInfoAck extends message({
  code: 0,
  /** one for each copy */
  cardList: list(CardData),
  config: one(CardLimits),
  /** bags whose reward was claimed */
  exchangedCardBagList: list<number>(),
  receivedCount: 0,
  sentCount: 0,
  /** of the early seasons with one bag */
  currentCardBagId: 0,
  currentCardBagIds: list<number>(),
  currentAllCollectRewardSkinId: 0,
  lastCardBagIds: list<number>(),
  /** 1 when the day's card was won there, here and below */
  worldGameStatus: 0,
  zandorStatus: 0,
  stackCardStatus: 0,
}) {
  /**
   * The numbers travel in code. As code starts at 0, a reply that arrives without it reads as
   * Fail, not as Success.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetCardModuleInfoAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Repeated messages are not packed: each card is written with its own tag 18, so three cards
    // give three separate entries, and an empty list writes nothing.
    for (const item of it.cardList) to.message(18, CardData, item);
    // Any object is truthy, so a config whose limits are both 0 is still written. Only a missing
    // config is left out, which lets the receiver tell the two apart.
    if (it.config) to.message(26, CardLimits, it.config);
    // The whole list goes under one tag: 4 * 8 + 2 = 34 is the length-delimited form of field 4,
    // which protobuf calls packed. There is no guard, so an empty list is handed over as well.
    to.integers(34, it.exchangedCardBagList);
    if (it.receivedCount || isSet(it, 'receivedCount')) to.integer(40, it.receivedCount);
    if (it.sentCount || isSet(it, 'sentCount')) to.integer(48, it.sentCount);
    if (it.currentCardBagId || isSet(it, 'currentCardBagId')) to.integer(56, it.currentCardBagId);
    to.integers(66, it.currentCardBagIds);
    if (it.currentAllCollectRewardSkinId || isSet(it, 'currentAllCollectRewardSkinId')) to.integer(72, it.currentAllCollectRewardSkinId);
    to.integers(82, it.lastCardBagIds);
    if (it.worldGameStatus || isSet(it, 'worldGameStatus')) to.integer(88, it.worldGameStatus);
    if (it.zandorStatus || isSet(it, 'zandorStatus')) to.integer(96, it.zandorStatus);
    if (it.stackCardStatus || isSet(it, 'stackCardStatus')) to.integer(104, it.stackCardStatus);
  }
  static override read(from: Reader, it: LS2C_GetCardModuleInfoAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Adds to the list that is there, so reading twice into the same object would keep the
        // cards of the first pass in front of the new ones.
        case 18: it.cardList.push(from.message(CardData)); break;
        // Assigned and not merged: if the input holds two configs, the second replaces the first
        // as a whole.
        case 26: it.config = from.message(CardLimits); break;
        // Field 4 may come as single numbers (4 * 8 + 0 = 32) or packed (4 * 8 + 2 = 34). Protobuf
        // readers have to take both, and the tag is passed on to tell which form follows. The two
        // other number lists below work alike, with 64 or 66 and 80 or 82.
        case 32: case 34: from.integers(tag, it.exchangedCardBagList); break;
        case 40: it.receivedCount = from.int32(); break;
        case 48: it.sentCount = from.int32(); break;
        case 56: it.currentCardBagId = from.int32(); break;
        case 64: case 66: from.integers(tag, it.currentCardBagIds); break;
        case 72: it.currentAllCollectRewardSkinId = from.int32(); break;
        case 80: case 82: from.integers(tag, it.lastCardBagIds); break;
        case 88: it.worldGameStatus = from.int32(); break;
        case 96: it.zandorStatus = from.int32(); break;
        case 104: it.stackCardStatus = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The reward of a full bag. */
export class C2LS_ExchangeRewardByCardBagId extends message({
  bagId: 0,
}) {
  /**
   * The answer class that follows has no OpCode of its own; in this file only the requests carry
   * one.
   */
  static readonly N = { zero: 0, OpCode: 30148 } as const;
  static override write(to: Writer, it: C2LS_ExchangeRewardByCardBagId) {
    if (it.bagId || isSet(it, 'bagId')) to.integer(8, it.bagId);
  }
  static override read(from: Reader, it: C2LS_ExchangeRewardByCardBagId) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.bagId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ExchangeRewardByCardBagIdAck extends message({
  code: 0,
  items: list(Item),
}) {
  /**
   * The codes are numbered per message. Here 2 is AlreadyExchanged, while in LS2C_SendCardAck 2 is
   * LessCard, so a code must be looked up in the table of its own class.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyExchanged: 2, CardNotFull: 3 });
  static override write(to: Writer, it: LS2C_ExchangeRewardByCardBagIdAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_ExchangeRewardByCardBagIdAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/** The reward of all bags. */
export class C2LS_GetCardBagCollectReward extends message({
}) {
  /**
   * No bag id is sent, in contrast to C2LS_ExchangeRewardByCardBagId, since the reward belongs to
   * the whole set.
   */
  static readonly N = { zero: 0, OpCode: 30231 } as const;
}

/**
 * Has the same fields and tags as LS2C_ExchangeRewardByCardBagIdAck but knows just two codes, so
 * the reason for a refusal cannot be told from it.
 */
export class LS2C_GetCardBagCollectReward_Ack extends message({
  code: 0,
  items: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetCardBagCollectReward_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.items) to.message(18, Item, item);
  }
  static override read(from: Reader, it: LS2C_GetCardBagCollectReward_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Names the receiver by fid and the card by id. There is no count, so one request stands for one
 * card.
 */
export class C2LS_SendCard extends message({
  fid: '',
  cardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30145 } as const;
  static override write(to: Writer, it: C2LS_SendCard) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.cardId || isSet(it, 'cardId')) to.integer(16, it.cardId);
  }
  static override read(from: Reader, it: C2LS_SendCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 16: it.cardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Returns neither the card nor the receiver; a caller that wants to update its own state must
 * remember what it asked for.
 */
export class LS2C_SendCardAck extends message({
  code: 0,
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, LessCard: 2, NoActivity: 3, SendCountLimit: 4, TargetLimit: 5 });
  static override write(to: Writer, it: LS2C_SendCardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_SendCardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_GetCardGiftList extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30146 } as const;
}

/**
 * One entry of the list in LS2C_GetCardGiftListAck, and therefore declared before it. Its giftId
 * is what C2LS_ReceiveCard sends back to take the gift.
 */
export class CardGift extends message({
  giftId: '',
  cardId: 0,
  isReceived: false,
  playerInfo: one(LitePlayerInfo),
}) {
  static override write(to: Writer, it: CardGift) {
    if (it.giftId || isSet(it, 'giftId')) to.string(10, it.giftId);
    if (it.cardId || isSet(it, 'cardId')) to.integer(16, it.cardId);
    // A bool follows the same rule as a number: true is always written, false only when isSet
    // reports it. It is a varint too, hence 3 * 8 + 0 = 24.
    if (it.isReceived || isSet(it, 'isReceived')) to.bool(24, it.isReceived);
    if (it.playerInfo) to.message(34, LitePlayerInfo, it.playerInfo);
  }
  static override read(from: Reader, it: CardGift) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.giftId = from.string(); break;
        case 16: it.cardId = from.int32(); break;
        case 24: it.isReceived = from.bool(); break;
        case 34: it.playerInfo = from.message(LitePlayerInfo); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_GetCardGiftListAck extends message({
  code: 0,
  giftList: list(CardGift),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: LS2C_GetCardGiftListAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.giftList) to.message(18, CardGift, item);
  }
  static override read(from: Reader, it: LS2C_GetCardGiftListAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // from.message decodes one gift with CardGift.read, which in turn decodes the playerInfo
        // inside it; the finished gift is then appended, so the order of the input is kept.
        case 18: it.giftList.push(from.message(CardGift)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_ReceiveCard extends message({
  giftId: '',
}) {
  static readonly N = { zero: 0, OpCode: 30147 } as const;
  static override write(to: Writer, it: C2LS_ReceiveCard) {
    if (it.giftId || isSet(it, 'giftId')) to.string(10, it.giftId);
  }
  static override read(from: Reader, it: C2LS_ReceiveCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.giftId = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ReceiveCardAck extends message({
  code: 0,
}) {
  /**
   * ReceiveCountLimit and NoActivity are 3 and 4 here, but 3 is NoActivity in LS2C_SendCardAck.
   * Renumbering an entry changes what the other side understands.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, AlreadyReceived: 2, ReceiveCountLimit: 3, NoActivity: 4 });
  static override write(to: Writer, it: LS2C_ReceiveCardAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: LS2C_ReceiveCardAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** A link by which friends can give the card. */
export class C2LS_ShareRequestForCard extends message({
  cardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 30151 } as const;
  static override write(to: Writer, it: C2LS_ShareRequestForCard) {
    if (it.cardId || isSet(it, 'cardId')) to.integer(8, it.cardId);
  }
  static override read(from: Reader, it: C2LS_ShareRequestForCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.cardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The shareLinkUuid returned here is the value that C2LS_ShareToSendCard carries when somebody
 * follows the link.
 */
export class LS2C_ShareRequestForCard_Ack extends message({
  code: 0,
  shareLinkUuid: '',
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoActivity: 2, InvalidCard: 3, ShareCountLimit: 4 });
  static override write(to: Writer, it: LS2C_ShareRequestForCard_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.shareLinkUuid || isSet(it, 'shareLinkUuid')) to.string(18, it.shareLinkUuid);
  }
  static override read(from: Reader, it: LS2C_ShareRequestForCard_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.shareLinkUuid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries the link alone. Card and receiver are not named, so the side that answers has to find
 * both from the uuid.
 */
export class C2LS_ShareToSendCard extends message({
  shareLinkUuid: '',
}) {
  static readonly N = { zero: 0, OpCode: 30152 } as const;
  static override write(to: Writer, it: C2LS_ShareToSendCard) {
    if (it.shareLinkUuid || isSet(it, 'shareLinkUuid')) to.string(10, it.shareLinkUuid);
  }
  static override read(from: Reader, it: C2LS_ShareToSendCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.shareLinkUuid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_ShareToSendCard_Ack extends message({
  code: 0,
  recipientInfo: one(LitePlayerInfo),
}) {
  /**
   * The same table, number for number, as in CS2C_PlanetChatToSendCard_Ack of the chat schema,
   * which answers the same kind of gift made from a chat message.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, HaveSend: 3, LessCard: 4, NoActivity: 5, Repeated: 6, SendCountLimit: 7, TargetLimit: 8 });
  static override write(to: Writer, it: LS2C_ShareToSendCard_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.recipientInfo) to.message(18, LitePlayerInfo, it.recipientInfo);
  }
  static override read(from: Reader, it: LS2C_ShareToSendCard_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.recipientInfo = from.message(LitePlayerInfo); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_CardExchangeGiftBoxInfo extends message({
}) {
  static readonly N = { zero: 0, OpCode: 30229 } as const;
}

/**
 * Describes a box on offer, not its contents; what was won comes as items in
 * LS2C_CardExchangeGiftBox_Ack.
 */
export class StarBox extends message({
  id: 0,
  costStars: 0,
  /** in seconds, closed until then */
  cd: 0,
}) {
  static override write(to: Writer, it: StarBox) {
    if (it.id || isSet(it, 'id')) to.integer(8, it.id);
    if (it.costStars || isSet(it, 'costStars')) to.integer(16, it.costStars);
    if (it.cd || isSet(it, 'cd')) to.integer(24, it.cd);
  }
  static override read(from: Reader, it: StarBox) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.id = from.int32(); break;
        case 16: it.costStars = from.int32(); break;
        // The only field of the box read as 64 bits. The writer calls to.integer for both widths,
        // so the difference shows on the reading side alone.
        case 24: it.cd = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class LS2C_CardExchangeGiftBoxInfo_Ack extends message({
  code: 0,
  starsNum: 0,
  boxes: list(StarBox),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoActivity: 2 });
  static override write(to: Writer, it: LS2C_CardExchangeGiftBoxInfo_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.starsNum || isSet(it, 'starsNum')) to.integer(16, it.starsNum);
    for (const item of it.boxes) to.message(26, StarBox, item);
  }
  static override read(from: Reader, it: LS2C_CardExchangeGiftBoxInfo_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.starsNum = from.int32(); break;
        case 26: it.boxes.push(from.message(StarBox)); break;
        default: from.skip(tag);
      }
  }
}

export class C2LS_CardExchangeGiftBox extends message({
  boxId: 0,
}) {
  /**
   * The boxId sent with this is the id of a StarBox from the info reply.
   */
  static readonly N = { zero: 0, OpCode: 30230 } as const;
  static override write(to: Writer, it: C2LS_CardExchangeGiftBox) {
    if (it.boxId || isSet(it, 'boxId')) to.integer(8, it.boxId);
  }
  static override read(from: Reader, it: C2LS_CardExchangeGiftBox) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.boxId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Brings starsNum along with the items, so the caller can take over the new total without asking
 * for the box info again.
 */
export class LS2C_CardExchangeGiftBox_Ack extends message({
  code: 0,
  starsNum: 0,
  items: list(Item),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, InCD: 2, InvalidBoxId: 3, NoActivity: 4, StarsNotEnough: 5 });
  static override write(to: Writer, it: LS2C_CardExchangeGiftBox_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.starsNum || isSet(it, 'starsNum')) to.integer(16, it.starsNum);
    // Items are field 3 here, 3 * 8 + 2 = 26, as starsNum takes field 2. In the two bag reward
    // acks they are field 2 with tag 18.
    for (const item of it.items) to.message(26, Item, item);
  }
  static override read(from: Reader, it: LS2C_CardExchangeGiftBox_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.starsNum = from.int32(); break;
        case 26: it.items.push(from.message(Item)); break;
        default: from.skip(tag);
      }
  }
}
