// Made by `npm run schema`; change the .proto file.
import { LitePlayerInfo } from './common';
import { int32, int64, list, message, names, one, string } from '../message';

export enum EChatChannelT {
  DefaultChatT = 0,
  Planet = 1,
  Private = 2,
  WishBottle = 3,
  World = 4,
}

export enum EChatMsgT {
  DefaultChatMsgT = 0,
  TextMsg = 1,
  LinkMsg = 2,
  SystemMsg = 3,
}

export enum EGender {
  DefaultGender = 0,
  Male = 1,
  Female = 2,
}

export class ChatUserCommonInfo extends message({
  UserId: one(1, string),
  fid: one(2, string),
  Name: one(3, string),
  Avatar: one(4, string),
  adCode: one(5, string),
  gender: one(6, int32),
  /** 0 for none */
  headBorder: one(7, int32),
}) {}

export class ChatMsgInfo extends message({
  chatType: one(1, int32),
  msgType: one(2, int32),
  /** the kind of a link */
  subType: one(3, int32),
  fromUser: one(4, ChatUserCommonInfo),
  toUser: one(5, ChatUserCommonInfo),
  toUid: one(6, string),
  /** the text, or what the link leads to */
  content: one(7, string),
  /** in ms, in the world chat in seconds */
  sendTime: one(8, int64),
  /** orders world messages of the same time */
  index: one(9, int32),
}) {}

export class JoinChatType extends message({
  chatType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1401 } as const;
}

export class JoinChatTypeAck extends message({
  code: one(1, int32),
  chatType: one(2, int32),
  /** in ms */
  seenTime: one(3, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1402 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class QuitChatType extends message({
  chatType: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1403 } as const;
}

export class QuitChatTypeAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1404 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class SendChatMsg extends message({
  chatType: one(1, int32),
  msgType: one(2, int32),
  content: one(3, string),
}) {
  static readonly N = { zero: 0, OpCode: 1405 } as const;
}

/** Answers the sender, and brings each new or changed message to everybody. */
export class SendChatMsgAck extends message({
  code: one(1, int32),
  msg: one(2, ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1406 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, Sensitive: 3, ChatTooFast: 4 });
}

export class GetHistoryChatMsg extends message({
  chatType: one(1, int32),
  /** of the oldest message held */
  sendTime: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1407 } as const;
}

export class GetHistoryChatMsgAck extends message({
  code: one(1, int32),
  chatType: one(2, int32),
  msgs: list(3, ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1408 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class SeenMsg extends message({
  chatType: one(1, int32),
  /** in ms */
  seenTime: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1409 } as const;
}

export class C2CS_PlanetChatAskForCard extends message({
  cardId: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1410 } as const;
}

export class CS2C_PlanetChatAskForCard_Ack extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1411 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ChatTooFast: 2, InvalidCard: 3, NoActivity: 4, ShareCountLimit: 5 });
}

export class C2CS_PlanetChatToSendCard extends message({
  /** this and the sender name the message that asked */
  sendTime: one(1, int64),
  fromUid: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1412 } as const;
}

export class CS2C_PlanetChatToSendCard_Ack extends message({
  code: one(1, int32),
  /** who asked */
  userInfo: one(2, LitePlayerInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1413 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, Expire: 2, HaveSend: 3, LessCard: 4, NoActivity: 5, Repeated: 6, SendCountLimit: 7, TargetLimit: 8 });
}

export class MahjongInviteChat extends message({
  roomUid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 1414 } as const;
}

export class MahjongInviteChatAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1415 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_SendPrivateChatMsg extends message({
  fid: one(1, string),
  chatType: one(2, int32),
  msgType: one(3, int32),
  content: one(4, string),
}) {
  static readonly N = { zero: 0, OpCode: 1416 } as const;
}

export class CS2C_SendPrivateChatMsgAck extends message({
  code: one(1, int32),
  msg: one(2, ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1417 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, NoPermission: 2, Sensitive: 3, ChatTooFast: 4 });
}

export class C2CS_GetHistoryPrivateChatMsg extends message({
  fid: one(1, string),
  /** of the oldest message held */
  sendTime: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1418 } as const;
}

export class CS2C_GetHistoryPrivateChatMsgAck extends message({
  code: one(1, int32),
  msgs: list(2, ChatMsgInfo),
  maxNum: one(3, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1419 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2CS_SendWorldChatMsg extends message({
  msgType: one(1, int32),
  content: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 1420 } as const;
}

export class CS2C_SendWorldChatMsgAck extends message({
  code: one(1, int32),
}) {
  static readonly N = { zero: 0, OpCode: 1421 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1, ChatTooFast: 2, NoChance: 3, Sensitive: 4, Muted: 5 });
}

/** The page before the oldest message held; with nothing set, the newest one. */
export class C2CS_GetHistoryWorldChatMsg extends message({
  fid: one(1, string),
  index: one(2, int32),
  /** in seconds */
  sendTime: one(3, int64),
}) {
  static readonly N = { zero: 0, OpCode: 1422 } as const;
}

export class CS2C_GetHistoryWorldChatMsgAck extends message({
  code: one(1, int32),
  msgs: list(2, ChatMsgInfo),
}) {
  static readonly N = { zero: 0, OpCode: 1423 } as const;
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
