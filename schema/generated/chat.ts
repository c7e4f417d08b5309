// Made by `npm run schema`; change the .proto file.
import type { Reader, Writer } from '../wire';
import { LitePlayerInfo } from './common';
import { isSet, list, message, names, one } from '../message';

/**
 * The values go over the wire, so existing numbers must stay as they are. The messages below hold
 * chatType as a plain number, and the compiler will not object to one that has no member here. A
 * numeric enum also maps back at run time: EChatChannelT[1] is 'Planet'.
 */
export enum EChatChannelT {
  DefaultChatT = 0,
  Planet = 1,
  Private = 2,
  WishBottle = 3,
  World = 4,
}

/**
 * Zero is the default, which is also what a msgType reads as when the sender left it out; a plain
 * text must therefore be sent with 1.
 */
export enum EChatMsgT {
  DefaultChatMsgT = 0,
  TextMsg = 1,
  LinkMsg = 2,
  SystemMsg = 3,
}

/**
 * Zero covers both an unset gender and one that was never sent, so code that shows a gender has to
 * handle three cases, not two.
 */
export enum EGender {
  DefaultGender = 0,
  Male = 1,
  Female = 2,
}

/**
 * Declared before ChatMsgInfo, whose one(ChatUserCommonInfo) calls run while the module loads and
 * need the class to exist.
 */
export class ChatUserCommonInfo extends message({
  UserId: '',
  fid: '',
  Name: '',
  Avatar: '',
  adCode: '',
  gender: 0,
  /** 0 for none */
  headBorder: 0,
}) {
  /**
   * The five strings come first with tags 10 to 42, each 8 above the last (field * 8 + 2); the two
   * numbers follow as fields 6 and 7 with 48 and 56. Property names never reach the wire, so the
   * mixed spelling of UserId and fid matters only to code.
   */
  static override write(to: Writer, it: ChatUserCommonInfo) {
    if (it.UserId || isSet(it, 'UserId')) to.string(10, it.UserId);
    if (it.fid || isSet(it, 'fid')) to.string(18, it.fid);
    if (it.Name || isSet(it, 'Name')) to.string(26, it.Name);
    if (it.Avatar || isSet(it, 'Avatar')) to.string(34, it.Avatar);
    if (it.adCode || isSet(it, 'adCode')) to.string(42, it.adCode);
    if (it.gender || isSet(it, 'gender')) to.integer(48, it.gender);
    if (it.headBorder || isSet(it, 'headBorder')) to.integer(56, it.headBorder);
  }
  static override read(from: Reader, it: ChatUserCommonInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.UserId = from.string(); break;
        case 18: it.fid = from.string(); break;
        case 26: it.Name = from.string(); break;
        case 34: it.Avatar = from.string(); break;
        case 42: it.adCode = from.string(); break;
        case 48: it.gender = from.int32(); break;
        case 56: it.headBorder = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The one form of a message used by the send acks and all three history acks. A change of its tags
 * therefore affects live messages as well as old ones.
 */
export class ChatMsgInfo extends message({
  chatType: 0,
  msgType: 0,
  /** the kind of a link */
  subType: 0,
  fromUser: one(ChatUserCommonInfo),
  toUser: one(ChatUserCommonInfo),
  toUid: '',
  /** the text, or what the link leads to */
  content: '',
  /** in ms, in the world chat in seconds */
  sendTime: 0,
  /** orders world messages of the same time */
  index: 0,
}) {
  static override write(to: Writer, it: ChatMsgInfo) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
    if (it.msgType || isSet(it, 'msgType')) to.integer(16, it.msgType);
    if (it.subType || isSet(it, 'subType')) to.integer(24, it.subType);
    // The sender is written as a nested message with its own length. Without a fromUser nothing is
    // written, and the receiver keeps the default of the field.
    if (it.fromUser) to.message(34, ChatUserCommonInfo, it.fromUser);
    if (it.toUser) to.message(42, ChatUserCommonInfo, it.toUser);
    if (it.toUid || isSet(it, 'toUid')) to.string(50, it.toUid);
    if (it.content || isSet(it, 'content')) to.string(58, it.content);
    // The unit is not part of the message: code that compares times must look at the channel
    // first. The same moment is 1700000000000 in ms and 1700000000 in seconds, a factor of 1000
    // apart.
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(64, it.sendTime);
    if (it.index || isSet(it, 'index')) to.integer(72, it.index);
  }
  static override read(from: Reader, it: ChatMsgInfo) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        case 16: it.msgType = from.int32(); break;
        case 24: it.subType = from.int32(); break;
        case 34: it.fromUser = from.message(ChatUserCommonInfo); break;
        case 42: it.toUser = from.message(ChatUserCommonInfo); break;
        case 50: it.toUid = from.string(); break;
        case 58: it.content = from.string(); break;
        // Needs 64 bits: a count of ms outgrows a signed 32-bit integer after 2147483647 ms, less
        // than 25 days. The field is a JavaScript number, which is exact up to 2 ** 53, far above
        // any present time in ms.
        case 64: it.sendTime = from.int64(); break;
        case 72: it.index = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Has the same body as QuitChatType, one chatType under tag 8. The bytes do not tell the two
 * apart; only the OpCode does, 1401 against 1403.
 */
export class JoinChatType extends message({
  chatType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1401 } as const;
  static override write(to: Writer, it: JoinChatType) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
  }
  static override read(from: Reader, it: JoinChatType) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Repeats the chatType, so the answer can be matched to its channel even when several joins are
 * under way.
 */
export class JoinChatTypeAck extends message({
  code: 0,
  chatType: 0,
  /** in ms */
  seenTime: 0,
}) {
  /**
   * In this file the acks have an OpCode too, one above that of their request: 1401 is answered by
   * 1402.
   */
  static readonly N = { zero: 0, OpCode: 1402 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: JoinChatTypeAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.chatType || isSet(it, 'chatType')) to.integer(16, it.chatType);
    // Written through to.integer like the 32-bit fields; read picks int64 for it, and both sides
    // use a varint with tag 3 * 8 + 0 = 24.
    if (it.seenTime || isSet(it, 'seenTime')) to.integer(24, it.seenTime);
  }
  static override read(from: Reader, it: JoinChatTypeAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.chatType = from.int32(); break;
        case 24: it.seenTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

export class QuitChatType extends message({
  chatType: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1403 } as const;
  static override write(to: Writer, it: QuitChatType) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
  }
  static override read(from: Reader, it: QuitChatType) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Says only whether it worked. Unlike the ack for joining it does not name the channel, so the
 * caller has to know which one it left.
 */
export class QuitChatTypeAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1404 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: QuitChatTypeAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: QuitChatTypeAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries no sender, receiver or time. Those appear only in the ChatMsgInfo that comes back in
 * SendChatMsgAck.
 */
export class SendChatMsg extends message({
  chatType: 0,
  msgType: 0,
  content: '',
}) {
  static readonly N = { zero: 0, OpCode: 1405 } as const;
  static override write(to: Writer, it: SendChatMsg) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
    if (it.msgType || isSet(it, 'msgType')) to.integer(16, it.msgType);
    if (it.content || isSet(it, 'content')) to.string(26, it.content);
  }
  static override read(from: Reader, it: SendChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        case 16: it.msgType = from.int32(); break;
        case 26: it.content = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/** Answers the sender, and brings each new or changed message to everybody. */
export class SendChatMsgAck extends message({
  code: 0,
  msg: one(ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1406 } as const;
  /**
   * A handler must check code before it uses msg, as msg may be missing. Sensitive is 3 and
   * ChatTooFast 4 here, whereas CS2C_SendWorldChatMsgAck has 4 and 2 for them.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, Sensitive: 3, ChatTooFast: 4 });
  static override write(to: Writer, it: SendChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.msg) to.message(18, ChatMsgInfo, it.msg);
  }
  static override read(from: Reader, it: SendChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        // Decodes three levels deep: this ack, the ChatMsgInfo in it, and the ChatUserCommonInfo
        // of sender and receiver in that. A second msg in the input would replace the first.
        case 18: it.msg = from.message(ChatMsgInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Pages backwards through a channel: the caller passes the time of its oldest message, and the
 * reply brings a list to put before it.
 */
export class GetHistoryChatMsg extends message({
  chatType: 0,
  /** of the oldest message held */
  sendTime: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1407 } as const;
  static override write(to: Writer, it: GetHistoryChatMsg) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
    // With sendTime left at 0 and not reported by isSet, the field is absent from the request, so
    // no starting point is given.
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(16, it.sendTime);
  }
  static override read(from: Reader, it: GetHistoryChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        case 16: it.sendTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Not interchangeable with the private history ack, as msgs has tag 26 here and 18 there. Read
 * with the wrong class, each message would fall to from.skip and the list would stay empty without
 * an error.
 */
export class GetHistoryChatMsgAck extends message({
  code: 0,
  chatType: 0,
  msgs: list(ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1408 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: GetHistoryChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.chatType || isSet(it, 'chatType')) to.integer(16, it.chatType);
    for (const item of it.msgs) to.message(26, ChatMsgInfo, item);
  }
  static override read(from: Reader, it: GetHistoryChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 16: it.chatType = from.int32(); break;
        // One call for each tag 26, so the list ends up in the order in which the messages were
        // written.
        case 26: it.msgs.push(from.message(ChatMsgInfo)); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Reports how far a channel was read. The seenTime has the same unit as the one in
 * JoinChatTypeAck, so the two can be compared directly.
 */
export class SeenMsg extends message({
  chatType: 0,
  /** in ms */
  seenTime: 0,
}) {
  /**
   * Has no ack: the next number, 1410, already belongs to another request. From there on the
   * requests have even numbers and the acks odd ones.
   */
  static readonly N = { zero: 0, OpCode: 1409 } as const;
  static override write(to: Writer, it: SeenMsg) {
    if (it.chatType || isSet(it, 'chatType')) to.integer(8, it.chatType);
    if (it.seenTime || isSet(it, 'seenTime')) to.integer(16, it.seenTime);
  }
  static override read(from: Reader, it: SeenMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.chatType = from.int32(); break;
        case 16: it.seenTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Asks for a card in the chat itself, where C2LS_ShareRequestForCard of the card schema asks
 * through a link. Both send nothing but the cardId.
 */
export class C2CS_PlanetChatAskForCard extends message({
  cardId: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1410 } as const;
  static override write(to: Writer, it: C2CS_PlanetChatAskForCard) {
    if (it.cardId || isSet(it, 'cardId')) to.integer(8, it.cardId);
  }
  static override read(from: Reader, it: C2CS_PlanetChatAskForCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.cardId = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_PlanetChatAskForCard_Ack extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1411 } as const;
  /**
   * Includes ChatTooFast, as the request is subject to the pace of the chat as well as to the card
   * rules.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ChatTooFast: 2, InvalidCard: 3, NoActivity: 4, ShareCountLimit: 5 });
  static override write(to: Writer, it: CS2C_PlanetChatAskForCard_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CS2C_PlanetChatAskForCard_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Does not name the card: it is known only from the message that asked, so both fields must be
 * copied from that message unchanged.
 */
export class C2CS_PlanetChatToSendCard extends message({
  /** this and the sender name the message that asked */
  sendTime: 0,
  fromUid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1412 } as const;
  static override write(to: Writer, it: C2CS_PlanetChatToSendCard) {
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(8, it.sendTime);
    if (it.fromUid || isSet(it, 'fromUid')) to.string(18, it.fromUid);
  }
  static override read(from: Reader, it: C2CS_PlanetChatToSendCard) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        // Must come back exactly as it was received, since the time is part of what identifies the
        // message. Rounding it to seconds would point to no message or to another one.
        case 8: it.sendTime = from.int64(); break;
        case 18: it.fromUid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

export class CS2C_PlanetChatToSendCard_Ack extends message({
  code: 0,
  /** who asked */
  userInfo: one(LitePlayerInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1413 } as const;
  /**
   * Expire, HaveSend and Repeated are separate results, so a caller can tell a request that ran
   * out from a card already given.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, HaveSend: 3, LessCard: 4, NoActivity: 5, Repeated: 6, SendCountLimit: 7, TargetLimit: 8 });
  static override write(to: Writer, it: CS2C_PlanetChatToSendCard_Ack) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.userInfo) to.message(18, LitePlayerInfo, it.userInfo);
  }
  static override read(from: Reader, it: CS2C_PlanetChatToSendCard_Ack) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.userInfo = from.message(LitePlayerInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Carries only the room. Who invites is not in the body and has to come from the connection or
 * session.
 */
export class MahjongInviteChat extends message({
  roomUid: '',
}) {
  static readonly N = { zero: 0, OpCode: 1414 } as const;
  static override write(to: Writer, it: MahjongInviteChat) {
    if (it.roomUid || isSet(it, 'roomUid')) to.string(10, it.roomUid);
  }
  static override read(from: Reader, it: MahjongInviteChat) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.roomUid = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Tells the inviting side whether the call was accepted; the roomUid is not repeated.
 */
export class MahjongInviteChatAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1415 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: MahjongInviteChatAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: MahjongInviteChatAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * The private form of SendChatMsg, with the other player's fid put in front. That moves every
 * shared field up by one: chatType is 16 and not 8, msgType 24 and not 16, content 34 and not 26.
 */
export class C2CS_SendPrivateChatMsg extends message({
  fid: '',
  chatType: 0,
  msgType: 0,
  content: '',
}) {
  static readonly N = { zero: 0, OpCode: 1416 } as const;
  static override write(to: Writer, it: C2CS_SendPrivateChatMsg) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.chatType || isSet(it, 'chatType')) to.integer(16, it.chatType);
    if (it.msgType || isSet(it, 'msgType')) to.integer(24, it.msgType);
    if (it.content || isSet(it, 'content')) to.string(34, it.content);
  }
  static override read(from: Reader, it: C2CS_SendPrivateChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 16: it.chatType = from.int32(); break;
        case 24: it.msgType = from.int32(); break;
        case 34: it.content = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Equal to SendChatMsgAck in fields, tags and codes; what separates them is the OpCode, 1417
 * against 1406. A change to one layout does not carry over to the other.
 */
export class CS2C_SendPrivateChatMsgAck extends message({
  code: 0,
  msg: one(ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1417 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, Sensitive: 3, ChatTooFast: 4 });
  static override write(to: Writer, it: CS2C_SendPrivateChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    if (it.msg) to.message(18, ChatMsgInfo, it.msg);
  }
  static override read(from: Reader, it: CS2C_SendPrivateChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.msg = from.message(ChatMsgInfo); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Pages by fid instead of chatType, as each private chat is a history of its own.
 */
export class C2CS_GetHistoryPrivateChatMsg extends message({
  fid: '',
  /** of the oldest message held */
  sendTime: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1418 } as const;
  static override write(to: Writer, it: C2CS_GetHistoryPrivateChatMsg) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(16, it.sendTime);
  }
  static override read(from: Reader, it: C2CS_GetHistoryPrivateChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 16: it.sendTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Sends no fid back, so the caller has to remember whose chat it asked for before it files the
 * messages.
 */
export class CS2C_GetHistoryPrivateChatMsgAck extends message({
  code: 0,
  msgs: list(ChatMsgInfo),
  maxNum: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1419 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_GetHistoryPrivateChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    for (const item of it.msgs) to.message(18, ChatMsgInfo, item);
    // Field 3 as a varint, 3 * 8 + 0 = 24. It comes after the messages in the output, but read
    // would accept it in front of them too.
    if (it.maxNum || isSet(it, 'maxNum')) to.integer(24, it.maxNum);
  }
  static override read(from: Reader, it: CS2C_GetHistoryPrivateChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.msgs.push(from.message(ChatMsgInfo)); break;
        case 24: it.maxNum = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Needs no chatType, since the class is meant for one channel only; msgType therefore moves to
 * field 1 and content to field 2.
 */
export class C2CS_SendWorldChatMsg extends message({
  msgType: 0,
  content: '',
}) {
  static readonly N = { zero: 0, OpCode: 1420 } as const;
  static override write(to: Writer, it: C2CS_SendWorldChatMsg) {
    if (it.msgType || isSet(it, 'msgType')) to.integer(8, it.msgType);
    if (it.content || isSet(it, 'content')) to.string(18, it.content);
  }
  static override read(from: Reader, it: C2CS_SendWorldChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.msgType = from.int32(); break;
        case 18: it.content = from.string(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * Unlike the two other send acks it has no msg. A success tells the sender only that the message
 * was taken, not its time or index.
 */
export class CS2C_SendWorldChatMsgAck extends message({
  code: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1421 } as const;
  /**
   * NoChance and Muted exist only for this channel. A table shared with the other send acks would
   * be wrong, as 2 is ChatTooFast here and NoPermission there.
   */
  static readonly AckCode = names({ Fail: 0, Success: 1, ChatTooFast: 2, NoChance: 3, Sensitive: 4, Muted: 5 });
  static override write(to: Writer, it: CS2C_SendWorldChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
  }
  static override read(from: Reader, it: CS2C_SendWorldChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        default: from.skip(tag);
      }
  }
}

/** The page before the oldest message held; with nothing set, the newest one. */
export class C2CS_GetHistoryWorldChatMsg extends message({
  fid: '',
  index: 0,
  /** in seconds */
  sendTime: 0,
}) {
  static readonly N = { zero: 0, OpCode: 1422 } as const;
  /**
   * World messages carry times in whole seconds, so several can share one; index and fid go along
   * with the time to pin down the exact message. All three should be taken from the same message.
   */
  static override write(to: Writer, it: C2CS_GetHistoryWorldChatMsg) {
    if (it.fid || isSet(it, 'fid')) to.string(10, it.fid);
    if (it.index || isSet(it, 'index')) to.integer(16, it.index);
    if (it.sendTime || isSet(it, 'sendTime')) to.integer(24, it.sendTime);
  }
  static override read(from: Reader, it: C2CS_GetHistoryWorldChatMsg) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 10: it.fid = from.string(); break;
        case 16: it.index = from.int32(); break;
        // Read as 64 bits although seconds are small enough for 32 today; the field keeps the same
        // width as the sendTime of ChatMsgInfo that it is taken from.
        case 24: it.sendTime = from.int64(); break;
        default: from.skip(tag);
      }
  }
}

/**
 * An empty page leaves msgs an empty list and not a missing one, so the caller can test its length
 * once code is Success.
 */
export class CS2C_GetHistoryWorldChatMsgAck extends message({
  code: 0,
  msgs: list(ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1423 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
  static override write(to: Writer, it: CS2C_GetHistoryWorldChatMsgAck) {
    if (it.code || isSet(it, 'code')) to.integer(8, it.code);
    // Each message is written in full with its sender, even if the same player wrote several of
    // them in a row.
    for (const item of it.msgs) to.message(18, ChatMsgInfo, item);
  }
  static override read(from: Reader, it: CS2C_GetHistoryWorldChatMsgAck) {
    for (let tag = from.tag(); tag > 0; tag = from.tag())
      switch (tag) {
        case 8: it.code = from.int32(); break;
        case 18: it.msgs.push(from.message(ChatMsgInfo)); break;
        default: from.skip(tag);
      }
  }
}
