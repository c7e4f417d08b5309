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

/** The chat of the player's guild, and that between friends. */
export const Chat = new Feature<ChatManager>();

export interface ChatManager {
  /** Opens the connection, unless it is up. It closes when the last channel is quit. */
  initNet(): void;
  /** The channel is joined as soon as that can be, and again after every drop. */
  reqJoinType(channel: EChatChannelT): void;
  reqQuitType(channel: EChatChannelT): void;

  /** The oldest first; with `before` only those that were sent earlier. */
  getMsgListByType(channel: EChatChannelT, before?: number): readonly ChatMsgInfo[];
  getMsgSeenTime(channel: EChatChannelT): number;
  /** Asks for the page before the oldest message that is held. */
  reqHistoryMsgList(channel: EChatChannelT): void;
  /** Gives the answer's code; nothing when none came: the message may be lost. `ChatMsgUpdateEvent` tells answers too. */
  reqSendChatMsg(channel: EChatChannelT, msgType: EChatMsgT, content: string): Promise<number | undefined>;
  /** The player has read all of a channel. Say so before quitting it. */
  reqSeenMsg(channel: EChatChannelT): void;

  reqMahjongShareToPlanet(roomUid: string): void;
  reqPlanetChatAskForCard(cardId: number): Promise<Answer<CS2C_PlanetChatAskForCard_Ack>>;
  /** Gives the card that a message asks for. */
  reqPlanetChatToSendCard(sendTime: number, fromUid: string): Promise<Answer<CS2C_PlanetChatToSendCard_Ack>>;

  /** Fetches the counts of unread private messages, if the player is in the hall and in no private chat. */
  intervalGetNotReadMsg(): void;
  /** Does so every two minutes from now on; the first time at once. */
  everyTimeGetNotReadMsg(): void;
  getPlayerNotReadMsg(fid: string): number;
  /** The fids of the friends of whom something is unread. */
  getWhichFriends(): string[];
}

/** A message of a channel has come. It has `updated` one that was held, or was `added`, or neither: then it is too old. */
export const ChatMsgUpdateEvent = new TEvent<
  [code: SendChatMsgAck['code'], channel: EChatChannelT, updated?: ChatMsgInfo, added?: ChatMsgInfo]
>();
export const ChatHistoryMsgUpdateEvent = new TEvent<[code: GetHistoryChatMsgAck['code'], channel: EChatChannelT]>();

export const PlanetChatAskForCardEvent = new TEvent<[ack: CS2C_PlanetChatAskForCard_Ack]>();
export const PlanetChatToSendCardEvent = new TEvent<[ack: CS2C_PlanetChatToSendCard_Ack]>();
/** The card collection has dealt with the answer to a gift. Without a receiver it has failed. */
export const PlanetChatSendCardSuccEvent = new TEvent<[cardId: number, receiver?: LitePlayerInfo]>();

export const ChatPrivateUpdateEvent = new TEvent<
  [code: CS2C_SendPrivateChatMsgAck['code'], msg?: ChatMsgInfo, updated?: ChatMsgInfo]
>();
/** `maxNum` is how many messages of the conversation the server has. An empty page names no friend. */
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
    /** With `showOnly` there is no way from that page to the other. */
    planetChatPop: { pageType?: PlanetChatPage; showOnly?: boolean };
  }
}

declare module '#ui/place' {
  interface Places {
    /** The recruiting board's page, of the size `PLANET_CHAT_PAGE`. It is made anew for each visit of its tab. */
    'planet-chat/offer': undefined;
  }
}
