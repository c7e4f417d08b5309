import { TEvent } from '#core/events/t-event';
import { Log } from '#core/log';
import { getUserData, isLogin } from '#core/save/save';
import { timers } from '#engine';
import { type EChatChannelT, JoinChatType, JoinChatTypeAck, QuitChatTypeAck } from '#messages/chat';
import { ChatConnectSuccess, PlanetChatHeartBeat } from '#messages/gateway';
import { Net } from '#net/socket/net';
import { ENetKey, NetStatus } from '#net/socket/net-consts';
import { kickCodes, NetDataMgrBase, socketUrl } from './net-data-mgr-base';

/** A channel was joined, on whichever connection of the chat route. */
export const ChatJoinedTypeEvent = new TEvent<[code: JoinChatTypeAck['code']]>();
/** The server didn't let the player into a channel. */
export const ChatJoinRefusedEvent = new TEvent<[channel: EChatChannelT]>();

/** What players are told when the chat route is down. */
export const CHAT_OFFLINE = '网络异常，请稍后重试';

/** Seconds for which a view waits for the chat route before it tells the player. */
export const CHAT_PATIENCE = 10;

const HEARTBEAT_SECONDS = 240;

/** A connection of its own on the chat route: it joins its channels after every greeting, and shows no dialogs. */
export abstract class ChatConnection extends NetDataMgrBase {
  protected override _url = '';
  protected override _netKey = ENetKey.chat;
  /** The connector's last status. */
  protected _netState = NetStatus.UnConnected;

  get inConnected(): boolean {
    return this._net !== null && this._netState === NetStatus.Connected;
  }

  /** Keeps a connection that is up. Any other is replaced before this returns. */
  override async initNet(): Promise<void> {
    if (this._net?.isNetStatusEnable()) return;
    this.closeNet();
    // Managers are made before the environment is known.
    this._url = this._defaultWs = socketUrl('/ws_chat');
    const net = new Net();
    this._net = net;
    net.onNewSession = () => void this.initNet();
    net.init(this._url, getUserData().token, this._netKey);
    this.registerNetMsg();
    if (isLogin()) net.connect();
    else void this.withToken((net, token) => net.connectWith(token));
  }

  override closeNet(): void {
    this.clearTimer();
    super.closeNet();
  }

  /** Without a connection the message is dropped. */
  sendMsg(message: object): void {
    this._net?.sendMsg(message).catch((error) => Log.Warn('聊天消息发送失败', error));
  }

  /** For players who try again: replaces a connection that won't come back by itself. */
  protected revive(): void {
    const isOver = this._netState in kickCodes || this._netState === NetStatus.ServerFull;
    if (this._net && isOver) void this.initNet();
  }

  clearTimer(): void {
    timers.cancel(this, this.beat);
  }

  /** The server has greeted the player. Here a manager `join`s its channels. */
  protected abstract joinChannels(): void;

  /** Here a manager gives a new connector the handlers of its own messages. */
  protected abstract registerActNetMsg(net: Net): void;

  /** Hook: a channel is joined, and `ChatJoinedTypeEvent` has been told. */
  protected onJoined(_ack: JoinChatTypeAck): void {}

  /** Hook: the connection is down, and open questions get no answer. Called for each attempt that fails, too. */
  protected onDropped(): void {}

  protected join(chatType: EChatChannelT): void {
    if (this.inConnected) this.sendMsg(new JoinChatType({ chatType }));
  }

  protected override registerNetMsg(): void {
    const net = this._net!;
    net.setStatusChangeCB(this.onNetStatusChange);
    net.onMsg(this, this.onChatConnectSuccess, ChatConnectSuccess);
    net.onMsg(this, this.onJoinTypeAck, JoinChatTypeAck);
    net.onMsg(this, this.onQuitChatTypeAck, QuitChatTypeAck);
    this.registerActNetMsg(net);
  }

  protected override onNetStatusChange = (status: NetStatus): void => {
    this._netState = status;
    const isOver = status === NetStatus.ServerClose || status === NetStatus.TimeOut;
    if (!isOver && status !== NetStatus.Disconnect) return;
    this.onDropped();
    // After a plain drop the connector tries again by itself; otherwise it stays down until the next `initNet`.
    if (isOver) this._net?.resetConnect(this._url, getUserData().token);
    else this._net?.resetToken(getUserData().token);
  };

  private onChatConnectSuccess(): void {
    this.joinChannels();
    this.clearTimer();
    timers.add(this, this.beat, { interval: HEARTBEAT_SECONDS });
  }

  private onJoinTypeAck(ack: JoinChatTypeAck): void {
    if (ack.code === JoinChatTypeAck.AckCode.Fail) {
      Log.Warn('加入聊天频道失败', ack.chatType);
      ChatJoinRefusedEvent.emit(ack.chatType);
      return;
    }
    ChatJoinedTypeEvent.emit(ack.code);
    this.onJoined(ack);
  }

  private onQuitChatTypeAck({ code }: QuitChatTypeAck): void {
    if (code === QuitChatTypeAck.AckCode.Fail) Log.Warn('退出聊天频道失败');
  }

  private readonly beat = (): void => this.sendMsg(new PlanetChatHeartBeat());
}
