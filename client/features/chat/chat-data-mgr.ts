import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { repeatEvery } from '#core/time/timer-utils';
import { ActMaster } from '#live/act/act-master';
import {
  C2CS_GetHistoryPrivateChatMsg,
  C2CS_PlanetChatAskForCard,
  C2CS_PlanetChatToSendCard,
  C2CS_SendPrivateChatMsg,
  type ChatMsgInfo,
  CS2C_GetHistoryPrivateChatMsgAck,
  CS2C_PlanetChatAskForCard_Ack,
  CS2C_PlanetChatToSendCard_Ack,
  CS2C_SendPrivateChatMsgAck,
  EChatChannelT,
  EChatMsgT,
  GetHistoryChatMsg,
  GetHistoryChatMsgAck,
  type JoinChatTypeAck,
  MahjongInviteChat,
  MahjongInviteChatAck,
  QuitChatType,
  SeenMsg,
  SendChatMsg,
  SendChatMsgAck,
} from '#messages/chat';
import type { Answer } from '#net/ask';
import type { Net } from '#net/socket/net';
import type { NetMessage } from '#net/socket/requests';
import { MINUTE } from '#schema/times';
import { LostText } from '#ui/chat/lost-text';
import { isOwn } from '#ui/chat/own-message';
import { ChatConnection } from '#ui/connection/chat-connection';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import {
  ChatHistoryMsgUpdateEvent,
  ChatHistoryPrivateMsgUpdateEvent,
  type ChatManager,
  ChatMsgUpdateEvent,
  ChatPrivateUpdateEvent,
  PlanetChatAskForCardEvent,
  PlanetChatToSendCardEvent,
} from './chat.api';
import { MessageLists } from './message-lists';
import { friendOf, isSame, sentBefore, signCardHasToUser, syncMsgData } from './messages';
import { PrivateUnread } from './private-unread';

const { DefaultChatT, Planet, Private } = EChatChannelT;
/** Answers to guild messages and to private ones have the same codes. */
const { Success } = SendChatMsgAck.AckCode;
type SendAck = Pick<SendChatMsgAck, 'code' | 'msg'>;

const UNREAD_POLL = 2 * MINUTE;

/** The guild's chat and the private ones with friends. Holds their messages, and knows which are unread. */
export class ChatDataMgr extends ChatConnection implements ChatManager {
  static readonly instance = new ChatDataMgr();

  /** The channels that the game wants to be in. */
  private _joinedTypes: EChatChannelT[] = [];
  /** The channels that have let the player in. Messages of other channels are from an earlier visit and aren't kept. */
  private readonly joined = new Set<EChatChannelT>();
  /** The messages by channel. The private ones of all friends are in here too. */
  private readonly _chatTypeMap = new MessageLists<EChatChannelT>((one, { sendTime, fromUser }) =>
    isSame(one, sendTime, fromUser?.UserId),
  );
  private readonly _chatPrivateMap = new MessageLists<string>((one, other) => one.sendTime === other.sendTime);
  /** Up to when each channel was read. Kept after the connection closes, because the server may not know it yet. */
  private readonly _chatTypeSeenMap = new Map<EChatChannelT, number>();
  private readonly unread = new PrivateUnread();
  /** The request for a card that the player is answering. */
  private sendToCache: { sendTime: number; fromUid: string } | null = null;
  private readonly lostText = new LostText(1000);
  /** An invitation to mahjong that waits for the connection. */
  private invitation: MahjongInviteChat | null = null;
  /** The owner of the timer that polls for unread messages. */
  private chatInterval: object | null = null;

  /** The private channel is joined. */
  get chatPrivateConnected(): boolean {
    return this.joined.has(Private);
  }

  /** A connection that replaces a broken one joins the same channels. */
  override initNet(): Promise<void> {
    const wanted = this._joinedTypes;
    const opening = super.initNet();
    this._joinedTypes = wanted;
    return opening;
  }

  override closeNet(): void {
    if (!this._net) return;
    this._chatTypeMap.clear();
    this._chatPrivateMap.clear();
    this._joinedTypes = [];
    super.closeNet();
  }

  reqJoinType(channel: EChatChannelT): void {
    if (!this._joinedTypes.includes(channel)) this._joinedTypes.push(channel);
    this.join(channel);
  }

  reqQuitType(chatType: EChatChannelT): void {
    this._chatTypeMap.delete(chatType);
    if (chatType === Private) this._chatPrivateMap.clear();
    this.joined.delete(chatType);
    if (!this._joinedTypes.includes(chatType)) return;
    this._joinedTypes = this._joinedTypes.filter((each) => each !== chatType);
    this.sendMsg(new QuitChatType({ chatType }));
    if (this._joinedTypes.length === 0) this.closeNet();
  }

  getMsgListByType(channel: EChatChannelT, before = 0): readonly ChatMsgInfo[] {
    return sentBefore(this._chatTypeMap.get(channel), before);
  }

  getOldMsg(sendTime: number, userId?: string, channel: EChatChannelT = DefaultChatT): ChatMsgInfo | undefined {
    return this._chatTypeMap.get(channel).find((msg) => isSame(msg, sendTime, userId));
  }

  getMsgSeenTime(channel: EChatChannelT): number {
    return this._chatTypeSeenMap.get(channel) ?? 0;
  }

  /** Whether the pages that come now hold messages that were missed during a drop. */
  isCatchingUp(channel: EChatChannelT): boolean {
    return this._chatTypeMap.gaps.has(channel);
  }

  reqHistoryMsgList(channel: EChatChannelT): void {
    if (channel !== Private) void this.fetchPage(channel, this._chatTypeMap.get(channel)[0]?.sendTime ?? 0);
  }

  reqSendChatMsg(chatType: EChatChannelT, msgType: EChatMsgT, content: string): Promise<number | undefined> {
    return this.say(new SendChatMsg({ chatType, msgType, content }), SendChatMsgAck, this._chatTypeMap.get(chatType));
  }

  reqSeenMsg(chatType: EChatChannelT): void {
    const seenTime = lastTime(this._chatTypeMap.get(chatType));
    if (chatType === Private || !seenTime) return;
    this._chatTypeSeenMap.set(chatType, seenTime);
    this.sendMsg(new SeenMsg({ chatType, seenTime }));
    this.updateSeenState(chatType);
  }

  reqMahjongShareToPlanet(roomUid: string): void {
    this.invitation = new MahjongInviteChat({ roomUid });
    if (this.inConnected) this.sendInvitation();
    else void this.initNet();
  }

  reqPlanetChatAskForCard(cardId: number): Promise<Answer<CS2C_PlanetChatAskForCard_Ack>> {
    return this.ask(new C2CS_PlanetChatAskForCard({ cardId }), CS2C_PlanetChatAskForCard_Ack, { toasts: {} });
  }

  reqPlanetChatToSendCard(sendTime: number, fromUid: string): Promise<Answer<CS2C_PlanetChatToSendCard_Ack>> {
    this.sendToCache = { sendTime, fromUid };
    return this.ask(new C2CS_PlanetChatToSendCard(this.sendToCache), CS2C_PlanetChatToSendCard_Ack);
  }

  /** Marks a request for a card as answered. False when its message isn't loaded. */
  trySignCardHasToUser(sendTime: number, fromUid: string, channel: EChatChannelT = DefaultChatT): boolean {
    const msg = this.getOldMsg(sendTime, fromUid, channel);
    if (!msg) return false;
    signCardHasToUser(msg);
    ChatMsgUpdateEvent.emit(Success, channel, msg);
    return true;
  }

  getPrivateMsgList(fid: string, before = 0): readonly ChatMsgInfo[] {
    return sentBefore(this._chatPrivateMap.get(fid), before);
  }

  getPrivateOldMsg(sendTime: number, _userId: string, fid: string): ChatMsgInfo | undefined {
    return this._chatPrivateMap.get(fid).find((msg) => msg.sendTime === sendTime);
  }

  reqHistoryPrivateMsgList(fid: string): void {
    void this.fetchPrivatePage(fid, this._chatPrivateMap.get(fid)[0]?.sendTime ?? 0);
  }

  async reqSendPrivateChatMsg(fid: string, content: string): Promise<number | undefined> {
    if (!fid) return undefined;
    const message = new C2CS_SendPrivateChatMsg({ fid, chatType: Private, content, msgType: EChatMsgT.TextMsg });
    return this.say(message, CS2C_SendPrivateChatMsgAck, this._chatPrivateMap.get(fid));
  }

  reqSeenPrivateMsg(fid: string): void {
    const seenTime = lastTime(this._chatPrivateMap.get(fid));
    if (seenTime) this.unread.markSeen(fid, seenTime);
  }

  intervalGetNotReadMsg(): void {
    const isInHall = ActMaster.instance.gameType === GAMETYPE.GAMEMAIN;
    if (!isInHall || this.chatPrivateConnected || !GameModelDataManager.instance.isOpen('chatPrivateOpen')) return;
    // `everyTimeGetNotReadMsg` needn't ask at once after this.
    this.chatInterval ??= {};
    void this.unread.getNotReadMsg();
  }

  everyTimeGetNotReadMsg(): void {
    if (!this.chatInterval) this.intervalGetNotReadMsg();
    this.chatInterval ??= {};
    repeatEvery(this.chatInterval, UNREAD_POLL, () => this.intervalGetNotReadMsg());
  }

  getPlayerNotReadMsg(fid: string): number {
    return this.unread.countOf(fid);
  }

  getWhichFriends(): string[] {
    return this.unread.friends;
  }

  protected override joinChannels(): void {
    this._chatTypeMap.markGaps();
    this._chatPrivateMap.markGaps();
    for (const channel of this._joinedTypes) this.join(channel);
    this.sendInvitation();
  }

  private sendInvitation(): void {
    if (this.invitation) this.sendMsg(this.invitation);
    this.invitation = null;
  }

  /** Closes the connection if it was opened only for the invitation. */
  private onInvited({ code }: MahjongInviteChatAck): void {
    tell(code === MahjongInviteChatAck.AckCode.Success ? '邀请已发送' : '邀请发送失败');
    if (this._joinedTypes.length === 0) this.closeNet();
  }

  protected override onJoined({ chatType, seenTime }: JoinChatTypeAck): void {
    // The channel was quit while its answer was on the way.
    if (!this._joinedTypes.includes(chatType)) return;
    this.joined.add(chatType);
    const readTime = this.getMsgSeenTime(chatType);
    if (readTime > seenTime) this.sendMsg(new SeenMsg({ chatType, seenTime: readTime }));
    else this._chatTypeSeenMap.set(chatType, seenTime);
    if (chatType === Private) {
      // The server counts the unread messages so far, also those in pages. Later ones are counted here as they come.
      void this.unread.getNotReadMsg();
      void this.closePrivateGaps();
    } else if (this._chatTypeMap.gaps.has(chatType)) {
      void this._chatTypeMap.closeGap(chatType, (before) => this.fetchPage(chatType, before));
    } else this.reqHistoryMsgList(chatType);
  }

  protected override registerActNetMsg(net: Net): void {
    net.onMsg(this, (ack) => this.onSendAck(ack, ack.msg?.chatType === Private), SendChatMsgAck);
    net.onMsg(this, (ack) => this.onSendAck(ack, true), CS2C_SendPrivateChatMsgAck);
    net.onMsg(this, this.onHistory, GetHistoryChatMsgAck);
    net.onMsg(this, this.onPrivateHistory, CS2C_GetHistoryPrivateChatMsgAck);
    net.onMsg(this, this.onInvited, MahjongInviteChatAck);
    net.onMsg(this, PlanetChatAskForCardEvent.emit, CS2C_PlanetChatAskForCard_Ack);
    net.onMsg(this, this.onCardSent, CS2C_PlanetChatToSendCard_Ack);
  }

  /** Returns the answer's code, if one came. If not, the player can send the text again, and it is posted once. */
  private async say(
    message: { content: string },
    Ack: NetMessage<SendAck>,
    held: readonly ChatMsgInfo[],
  ): Promise<number | undefined> {
    const lose = this.lostText.send(message.content, held);
    if (!lose) return Success;
    try {
      // Other players' messages come as the same class.
      return (await this.request(message, Ack, { isAnswer: ({ msg }) => !msg || isOwn(msg) })).code;
    } catch {
      lose();
      this.revive();
      return undefined;
    }
  }

  private async fetchPage(chatType: EChatChannelT, sendTime: number): Promise<ChatMsgInfo[] | undefined> {
    return (await this.ask(new GetHistoryChatMsg({ chatType, sendTime }), GetHistoryChatMsgAck)).ack?.msgs;
  }

  private async fetchPrivatePage(fid: string, sendTime: number): Promise<ChatMsgInfo[] | undefined> {
    const question = new C2CS_GetHistoryPrivateChatMsg({ fid, sendTime });
    return (await this.ask(question, CS2C_GetHistoryPrivateChatMsgAck)).ack?.msgs;
  }

  private async closePrivateGaps(): Promise<void> {
    const fids = [...this._chatPrivateMap.gaps.keys()];
    for (const fid of fids) await this._chatPrivateMap.closeGap(fid, (before) => this.fetchPrivatePage(fid, before));
  }

  private onSendAck({ code, msg }: SendAck, isPrivate: boolean): void {
    let channel: EChatChannelT = DefaultChatT;
    let updated: ChatMsgInfo | undefined;
    let added: ChatMsgInfo | undefined;
    if (code === Success && msg) {
      channel = msg.chatType;
      updated = this.getOldMsg(msg.sendTime, msg.fromUser?.UserId, channel);
      if (updated) {
        syncMsgData(updated, msg);
        signCardHasToUser(updated);
      } else if (this.joined.has(channel) && msg.sendTime >= lastTime(this._chatTypeMap.get(channel))) {
        // An older message stays out, because paging would skip the messages between it and the rest.
        added = msg;
        this.addMsgList([msg]);
        if (channel === Private && !isOwn(msg)) this.unread.countOne(friendOf(msg));
      }
    }
    if (isPrivate) ChatPrivateUpdateEvent.emit(code, msg ?? undefined, updated);
    else ChatMsgUpdateEvent.emit(code, channel, updated, added);
  }

  private onHistory({ code, chatType, msgs }: GetHistoryChatMsgAck): void {
    if (!this.joined.has(chatType)) return;
    if (code === GetHistoryChatMsgAck.AckCode.Success) this.addMsgList(msgs);
    ChatHistoryMsgUpdateEvent.emit(code, chatType);
  }

  private onPrivateHistory({ code, msgs, maxNum }: CS2C_GetHistoryPrivateChatMsgAck): void {
    if (!this.joined.has(Private)) return;
    if (code === CS2C_GetHistoryPrivateChatMsgAck.AckCode.Success) this.addMsgList(msgs);
    ChatHistoryPrivateMsgUpdateEvent.emit(code, maxNum, msgs[0] && friendOf(msgs[0]));
  }

  private onCardSent(ack: CS2C_PlanetChatToSendCard_Ack): void {
    const { HaveSend, Repeated } = CS2C_PlanetChatToSendCard_Ack.AckCode;
    const gift = this.sendToCache;
    if (gift && (ack.code === HaveSend || ack.code === Repeated)) {
      this.trySignCardHasToUser(gift.sendTime, gift.fromUid, Planet);
    }
    this.sendToCache = null;
    PlanetChatToSendCardEvent.emit(ack);
  }

  private addMsgList(msgs: readonly ChatMsgInfo[]): void {
    for (const msg of msgs) {
      this._chatTypeMap.add(msg.chatType, msg);
      if (msg.chatType === Private) this._chatPrivateMap.add(friendOf(msg), msg);
    }
    for (const channel of new Set(msgs.map(({ chatType }) => chatType))) this.updateSeenState(channel);
  }

  private updateSeenState(channel: EChatChannelT): void {
    if (channel !== Planet) return;
    const seenTime = this.getMsgSeenTime(channel);
    const isUnread = ({ msgType, sendTime }: ChatMsgInfo) => msgType !== EChatMsgT.SystemMsg && sendTime > seenTime;
    const count = this._chatTypeMap.get(channel).filter(isUnread).length;
    RedDotManager.instance.setRedDotCount('game,planet,chat,chatUnread', count);
  }
}

/** The time of the last message. The player has read up to then, not up to now: more may be on their way. */
const lastTime = (msgs: readonly ChatMsgInfo[]): number => msgs.at(-1)?.sendTime ?? 0;
