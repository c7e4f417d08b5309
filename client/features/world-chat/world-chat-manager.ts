import { TEvent } from '#core/events/t-event';
import { tell } from '#core/events/tell';
import {
  C2CS_GetHistoryWorldChatMsg,
  C2CS_SendWorldChatMsg,
  type ChatMsgInfo,
  CS2C_GetHistoryWorldChatMsgAck,
  CS2C_SendWorldChatMsgAck,
  EChatChannelT,
  EChatMsgT,
  type JoinChatTypeAck,
} from '#messages/chat';
import type { Net } from '#net/socket/net';
import { CHAT_OFFLINE, ChatConnection } from '#ui/connection/chat-connection';
import { compareMsg } from './world-chat-feed';

/** The layers of the list, from the bottom up. Each draws the same part of all messages together. */
export enum EWorldChatLayer {
  BaseInfoBoard = 0,
  BubbleBoard = 1,
  AchievementBoard = 2,
  HeadIcon = 3,
  HeadBorder = 4,
  FontText = 5,
  SysText = 6,
  BubbleCover = 7,
}

export const TOO_FAST = '点的太快了';

const toasts = {
  ChatTooFast: TOO_FAST,
  NoChance: '今日发言次数已满',
  Sensitive: '检测到敏感词',
  Muted: '您已被禁言，请联系客服',
  else: CHAT_OFFLINE,
};

/** The player's connection to the world channel. It keeps no messages: its view does. */
export class WorldChatManager extends ChatConnection {
  static readonly instance = new WorldChatManager();

  readonly msgEvent = {
    onJoinChatSuccess: new TEvent<[channel: EChatChannelT]>(),
    onNetDisconnect: new TEvent(),
    /** A page or a new message, the oldest first. Undefined when a page can't be loaded. */
    onCommentUpdate: new TEvent<[msgs?: ChatMsgInfo[]]>(),
    onSendContent: new TEvent<[isSent: boolean]>(),
  };

  /** Whether the server has accepted the text. The message itself comes by `onCommentUpdate`, like all others. */
  async reqSendTextContent(content: string): Promise<boolean> {
    const message = new C2CS_SendWorldChatMsg({ msgType: EChatMsgT.TextMsg, content });
    const { ack } = await this.ask(message, CS2C_SendWorldChatMsgAck, { toasts });
    if (!ack) this.revive();
    this.msgEvent.onSendContent.emit(ack !== undefined);
    return ack !== undefined;
  }

  /** Asks for the page before `ref`, or for the newest. `onCommentUpdate` brings it. False when it doesn't come. */
  async reqHistoryComment(ref?: ChatMsgInfo): Promise<boolean> {
    if (!this.inConnected) {
      tell(CHAT_OFFLINE);
      this.msgEvent.onCommentUpdate.emit();
      return false;
    }
    const before = ref && { fid: ref.fromUser?.fid, index: ref.index, sendTime: ref.sendTime };
    const answer = await this.ask(new C2CS_GetHistoryWorldChatMsg(before), CS2C_GetHistoryWorldChatMsgAck);
    return answer.ack !== undefined;
  }

  protected override joinChannels(): void {
    this.join(EChatChannelT.World);
  }

  protected override onJoined({ chatType }: JoinChatTypeAck): void {
    this.msgEvent.onJoinChatSuccess.emit(chatType);
  }

  protected override onDropped(): void {
    this.msgEvent.onNetDisconnect.emit();
  }

  protected override registerActNetMsg(net: Net): void {
    net.onMsg(this, this.onHistory, CS2C_GetHistoryWorldChatMsgAck);
  }

  private onHistory({ code, msgs }: CS2C_GetHistoryWorldChatMsgAck): void {
    const isPage = code === CS2C_GetHistoryWorldChatMsgAck.AckCode.Success;
    if (!isPage) tell('网络繁忙，请稍后重试');
    this.msgEvent.onCommentUpdate.emit(isPage ? [...msgs].sort(compareMsg) : undefined);
  }
}
