import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type {
  ChatMsgInfo,
  CS2C_GetHistoryPrivateChatMsgAck,
  CS2C_PlanetChatAskForCard_Ack,
  CS2C_PlanetChatToSendCard_Ack,
  CS2C_SendPrivateChatMsgAck,
  EChatChannelT,
  EChatMsgT,
  GetHistoryChatMsgAck,
  SendChatMsgAck,
} from '#messages/chat';
import type { LitePlayerInfo } from '#messages/common';
import type { Answer } from '#net/ask';

export { ChatSubType } from '#schema/chat';

/** The chat of the player's guild, and the private ones with friends. */
export const Chat = new Feature<ChatManager>();

export interface ChatManager {
  /** Opens the connection, unless it is up. It closes when the last channel is quit. */
  initNet(): void;
  /** Joins the channel as soon as there is a connection, and again after every drop. */
  reqJoinType(channel: EChatChannelT): void;
  reqQuitType(channel: EChatChannelT): void;

  /** The channel's messages, the oldest first. With `before` only those that were sent earlier. */
  getMsgListByType(channel: EChatChannelT, before?: number): readonly ChatMsgInfo[];
  getMsgSeenTime(channel: EChatChannelT): number;
  /** Asks for the page before the oldest message that has been loaded. */
  reqHistoryMsgList(channel: EChatChannelT): void;
  /** Returns the answer's code. Without an answer it is undefined, and the message may be lost. */
  reqSendChatMsg(channel: EChatChannelT, msgType: EChatMsgT, content: string): Promise<number | undefined>;
  /** The player has read all of a channel. Call this before `reqQuitType`. */
  reqSeenMsg(channel: EChatChannelT): void;

  reqMahjongShareToPlanet(roomUid: string): void;
  reqPlanetChatAskForCard(cardId: number): Promise<Answer<CS2C_PlanetChatAskForCard_Ack>>;
  /** Gives the card that a message asks for. */
  reqPlanetChatToSendCard(sendTime: number, fromUid: string): Promise<Answer<CS2C_PlanetChatToSendCard_Ack>>;

  /** Fetches the counts of unread private messages, if the player is in the hall and in no private chat. */
  intervalGetNotReadMsg(): void;
  /** Fetches these counts now, and then every two minutes. */
  everyTimeGetNotReadMsg(): void;
  getPlayerNotReadMsg(fid: string): number;
  /** The fids of the friends with unread messages. */
  getWhichFriends(): string[];
}

/** A message of a channel has come. It has changed `updated`, or is `added` itself. One that is too old is neither. */
export const ChatMsgUpdateEvent = new TEvent<
  [code: SendChatMsgAck['code'], channel: EChatChannelT, updated?: ChatMsgInfo, added?: ChatMsgInfo]
>();
export const ChatHistoryMsgUpdateEvent = new TEvent<[code: GetHistoryChatMsgAck['code'], channel: EChatChannelT]>();

export const PlanetChatAskForCardEvent = new TEvent<[ack: CS2C_PlanetChatAskForCard_Ack]>();
export const PlanetChatToSendCardEvent = new TEvent<[ack: CS2C_PlanetChatToSendCard_Ack]>();
/** The card collection has dealt with the answer to a gift. Without `receiver` the gift has failed. */
export const PlanetChatSendCardSuccEvent = new TEvent<[cardId: number, receiver?: LitePlayerInfo]>();

export const ChatPrivateUpdateEvent = new TEvent<
  [code: CS2C_SendPrivateChatMsgAck['code'], msg?: ChatMsgInfo, updated?: ChatMsgInfo]
>();
/** `maxNum` is how many messages of the conversation the server has. An empty page has no `fid`. */
export const ChatHistoryPrivateMsgUpdateEvent = new TEvent<
  [code: CS2C_GetHistoryPrivateChatMsgAck['code'], maxNum: number, fid?: string]
>();
/** The counts of unread messages have come. */
export const ChatPrivateNotReadEvent = new TEvent();
export const ChatPrivateSeenEvent = new TEvent<[fid: string]>();

export interface ChatFriend {
  fid: string;
  name: string;
  avatar: string;
}

export enum PlanetChatPage {
  none = '_',
  chat = 'chat',
  offer = 'offer',
}

export const PLANET_CHAT_PAGE = { width: 700, height: 1040 } as const;

declare module '#core/res-config' {
  interface Dialogs {
    dialogFriendPrivate: ChatFriend;
    /** With `showOnly` the player can't switch to the other page. */
    planetChatPop: { pageType?: PlanetChatPage; showOnly?: boolean };
  }
}

declare module '#ui/place' {
  interface Places {
    /** The recruiting board's page, of the size `PLANET_CHAT_PAGE`. It is built again whenever its tab is chosen. */
    'planet-chat/offer': undefined;
  }
}
