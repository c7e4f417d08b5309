import { reportTACommon } from '#core/analytics/analytics';
import { Log } from '#core/log';
import { getUserData, isLogin } from '#core/save/save';
import { type Closing, machine, timers } from '#engine';
import { QuitChatType } from '#messages/chat';
import { HeartBeatReqInfo } from '#messages/gateway';
import { packSocket, readPush } from '#schema/frame';
import { opcodeOf } from '#schema/message';
import { doubtConnection } from '../doubt';
import { get, isDone } from '../server';
import { FrameOrder } from './frame-order';
import { ENetKey, endsSession, isSentAway, NetCloseCode, NetLoginType, NetStatus } from './net-consts';
import { NetDispatcher } from './net-dispatcher';
import { NetHeartBeat } from './net-heart-beat';
import { causeOf, NetLog } from './net-log';
import { NetSocket } from './net-socket';
import { type NetMessage, NoAnswer, type RequestOptions } from './requests';

/** Seconds before each attempt to connect again. */
const retryDuration = [1, 2, 2, 3, 3, 4, 5, 10];
/** Seconds for which a connection must hold before the next drop gets all attempts again. */
const resetRetryTimesAfterSuccess = 10;
/** Seconds after which an attempt that hasn't opened has failed. */
const OPENING_LIMIT = 10;

/** Seconds that a connection stays for the answer to a claim after the player has left. */
const LAST_ANSWER = 5;

/** Asks the gateway to number its frames. */
const RELIABLE = encodeURIComponent(JSON.stringify({ isReliable: true }));

/** What a close code means. All others are a plain `Disconnect`. */
const statusAfter: Partial<Record<number, NetStatus>> = {
  [NetCloseCode.ClientClose]: NetStatus.ClientClose,
  [NetCloseCode.MessageLost]: NetStatus.MessageLost,
  [NetCloseCode.ServerClose]: NetStatus.ServerClose,
  [NetCloseCode.ServerKick]: NetStatus.Kicked,
  [NetCloseCode.ServerFull]: NetStatus.ServerFull,
};

const statusNames: Record<NetStatus, string> = {
  [NetStatus.UnConnected]: '未连接',
  [NetStatus.Connecting]: '正在连接',
  [NetStatus.Connected]: '连接成功',
  [NetStatus.Disconnect]: '断开连接',
  [NetStatus.Kicked]: '被服务器踢下线',
  [NetStatus.TimeOut]: '重连超时',
  [NetStatus.ClientClose]: '客户端主动断开',
  [NetStatus.ServerClose]: '服务器断开',
  [NetStatus.ServerFull]: '服务队列已满',
  [NetStatus.MessageLost]: '消息包丢失',
};

/**
 * One connection to the gateway, which connects again by itself after a drop. It resumes nothing: messages that were on
 * their way are lost, and those that are sent meanwhile are dropped.
 */
export class Net extends NetDispatcher {
  /** Hook: the server didn't let this connection in because the session had ended, and now there is a new session. */
  onNewSession: () => void = () => {};
  private url = '';
  /** Without a token the connection stays closed. */
  private token = '';
  /** The token of the latest attempt. Empty once the server has let that in. */
  private tried = '';
  private netKey = ENetKey.none;
  private buildNumber = 0;
  private readonly socket = new NetSocket();
  private readonly heartBeat = new NetHeartBeat();

  private status = NetStatus.UnConnected;
  private statusChangeCB: ((status: NetStatus) => void) | null = null;
  /** The latest attempt, and whether it still goes on. It ends only once, even if a host says so several times. */
  private connectId = 0;
  private isAttemptOn = false;
  private firstConnect = true;
  /** Another device has taken over. */
  private isReplaced = false;
  private attempts = 0;

  private msgSendNo = 0;
  /** When the last message was sent; -1 when none was. */
  private sentAt = -1;
  private frames = new FrameOrder();

  /** Attempts to connect again that were made since the connection last held. */
  get retryTimes(): number {
    return this.attempts;
  }

  getNetStatus(): NetStatus {
    return this.status;
  }

  isNetStatusEnable(): boolean {
    return this.status === NetStatus.Connected;
  }

  /** There is one listener. It hears changes only. */
  setStatusChangeCB(listener: ((status: NetStatus) => void) | null): void {
    this.statusChangeCB = listener;
  }

  /** The address comes without a query. */
  init(url: string, token: string, netKey = ENetKey.none): void {
    this.url = url;
    this.token = token;
    this.netKey = netKey;
    Log.Info('net connector url', url);
  }

  resetToken(token: string): void {
    this.token = token;
  }

  /**
   * Further attempts go to this address, and are counted from the start. This neither closes nor opens a connection.
   */
  resetConnect(url: string, token: string): void {
    NetLog.log('链接重置');
    this.url = url;
    this.token = token;
    this.attempts = 0;
    this.resetNumbers();
  }

  /** Without a build number the last one counts. */
  connect(buildNumber = 0): void {
    const isUnderWay = this.status === NetStatus.Connecting || this.status === NetStatus.Connected;
    if (isUnderWay || !this.token) {
      NetLog.log(isUnderWay ? '======重复链接' : '======没有token');
      return;
    }
    this.buildNumber = buildNumber || this.buildNumber;
    const connectId = ++this.connectId;
    this.tried = this.token;
    this.isAttemptOn = true;
    this.after(OPENING_LIMIT, this.giveUpOpening);
    this.onNetStatusChange(NetStatus.Connecting);
    // The listener may have closed the connector.
    if (!this.isCurrent(connectId)) return;
    const loginType = this.firstConnect ? NetLoginType.LoginNormal : NetLoginType.LoginRetry;
    this.socket
      .connect({
        url: `${this.url}?token=${this.token}&login_type=${loginType}&bn=${this.buildNumber}&misc_type=${RELIABLE}`,
        connectId,
        onConnected: (id) => this.onConnected(id),
        onConnectErr: (error, id) => this.onConnectErr(error, id),
        onDisconnect: ({ code }, id) => this.onDisconnect(code, id),
        onMessage: (frame) => this.isCurrent(connectId) && this.onReceiveMsg(frame),
      })
      .catch(() => this.onDisconnect(undefined, connectId));
  }

  /** Takes a token and connects. Without a token it can't, and the listener hears `TimeOut`. */
  connectWith(token: string, buildNumber = 0): void {
    this.token = token;
    if (token) this.connect(buildNumber);
    else this.statusChangeCB?.(NetStatus.TimeOut);
  }

  /** After a code that `endsSession` the connection stays closed. After other codes it connects again. */
  close(closing: Closing = { code: NetCloseCode.ClientClose, reason: '主动关闭连接' }): void {
    NetLog.warn('主动关闭连接');
    this.heartBeat.stopBeat();
    this.attempts = 0;
    if (endsSession(closing.code)) {
      this.token = '';
      this.offAllMsg();
      this.requests.drop('closed');
      this.endAttempt();
    }
    this.socket.close(closing);
    // On a dead line the host's own notice would take minutes.
    this.onDisconnect(closing.code, this.connectId);
  }

  /**
   * Closes the connection for good, but waits for the answers to claims first. Other messages are ignored meanwhile.
   */
  leave(): void {
    this.statusChangeCB = null;
    const claimed = this.requests.leave();
    if (!claimed) {
      this.close();
      return;
    }
    // Without a token it doesn't connect again after a drop.
    this.token = '';
    this.heartBeat.stopBeat();
    this.offWhere(({ decoder }) => !this.requests.awaited(decoder.N.OpCode));
    this.after(LAST_ANSWER, () => this.requests.drop('closed'));
    void claimed.then(() => this.close());
  }

  /** Stops trying to connect. The listener hears `TimeOut`, as after the last attempt. */
  giveUp(): void {
    this.socket.close();
    this.endAttempt();
    this.onNetStatusChange(NetStatus.TimeOut);
  }

  /** Without a connection nothing is sent, and nobody is told. Rejects when the host can't send. */
  async sendMsg(message: object): Promise<void> {
    if (!this.isOpen) {
      NetLog.log('网络未连接', this.netKey);
      return;
    }
    const isHeartBeat = message instanceof HeartBeatReqInfo;
    const frame = packSocket(message, isHeartBeat ? 0 : this.msgSendNo);
    if (!isHeartBeat) {
      if (this.showLog) Log.C2S(`ws ===> (${this.msgSendNo})${opcodeOf(message)}`, message);
      this.msgSendNo = (this.msgSendNo + 1) & 255;
      // Many connections end with this message. It changes nothing that the player owns.
      if (!(message instanceof QuitChatType)) this.sentAt = machine().date();
    }
    await this.socket.sendData(frame);
  }

  /** Sends a message and gives its answer, which a handler of that class hears too. Rejects with `NoAnswer`. */
  request<Answer>(message: object, Ack: NetMessage<Answer>, options?: RequestOptions<Answer>): Promise<Answer> {
    if (!this.isOpen) return Promise.reject(new NoAnswer('offline'));
    this.known.add(Ack.N.OpCode);
    return this.requests.make(() => this.sendMsg(message), Ack, options);
  }

  private get isOpen(): boolean {
    return this.isAttemptOn && this.isNetStatusEnable();
  }

  private isCurrent(connectId: number): boolean {
    return this.isAttemptOn && connectId === this.connectId;
  }

  private onConnected(connectId: number): void {
    if (!this.isCurrent(connectId)) {
      NetLog.log('链接id异常', connectId);
      return;
    }
    timers.cancel(this, this.giveUpOpening);
    this.firstConnect = false;
    // On the other device the player may have won, bought or spent anything.
    if (this.isReplaced) doubtConnection();
    this.isReplaced = false;
    this.resetNumbers();
    this.after(resetRetryTimesAfterSuccess, this.resetRetryTimes);
    this.onNetStatusChange(NetStatus.Connected);
  }

  private onConnectErr(error: unknown, connectId: number): void {
    NetLog.log(connectId === this.connectId ? '链接错误' : '错误id异常', causeOf(error));
    this.onDisconnect(undefined, connectId);
  }

  private onDisconnect(code: number | undefined, connectId: number): void {
    if (connectId !== this.connectId) {
      NetLog.log('断开id异常', connectId);
      return;
    }
    // The player has left and waited only for claims. Now their answers can't come any more.
    if (!this.token) this.requests.drop('closed');
    // The server's own code counts, even if the host has told of an error before.
    if (!this.token || !(this.isAttemptOn || isSentAway(code))) return;
    this.endAttempt();
    if (endsSession(code)) this.firstConnect = true;
    // Another device took over. The player decides whether to reconnect.
    if (code === NetCloseCode.ServerKick) {
      if (this.tried) void this.checkSession();
      else this.isReplaced = true;
    }
    this.onNetStatusChange(statusAfter[code ?? 0] ?? NetStatus.Disconnect);
    // The listener may have connected anew.
    if (connectId !== this.connectId) return;
    this.status = NetStatus.UnConnected;
    if (!endsSession(code)) this.checkRetry();
  }

  /** Asks the server something, because any question renews a session that has ended. */
  private async checkSession(): Promise<void> {
    const { connectId } = this;
    await isDone(get({ url: '/mibo/v1/game/check_session' }));
    const isWaiting = this.token !== '' && connectId === this.connectId;
    if (isWaiting && isLogin() && getUserData().token !== this.tried) this.onNewSession();
  }

  private endAttempt(): void {
    this.isAttemptOn = false;
    timers.cancelAll(this);
    this.requests.drop();
    // The last answers may have been lost on their way.
    if (this.sentAt >= this.heartBeat.heardUntil) doubtConnection();
    this.sentAt = -1;
  }

  private readonly giveUpOpening = (): void => {
    this.socket.close();
    this.onDisconnect(undefined, this.connectId);
  };

  private checkRetry(): void {
    if (!this.token) return;
    const wait = retryDuration[this.attempts];
    if (wait === undefined) {
      NetLog.log('不再尝试重连，请重启游戏以重新连接');
      this.onNetStatusChange(NetStatus.TimeOut);
    } else {
      NetLog.log(`${wait}秒后重新尝试连接服务器，剩余重试次数`, retryDuration.length - this.attempts);
      this.after(wait, this.retry);
    }
  }

  private readonly retry = (): void => {
    if (this.status === NetStatus.Connecting) {
      NetLog.warn('已经正在重试连接中，不能再次执行重连');
      return;
    }
    this.attempts++;
    try {
      this.connect();
    } catch (error) {
      Log.Error('长链接重试失败', error);
    }
  };

  private readonly resetRetryTimes = (): void => {
    NetLog.log('重置网络重连次数');
    this.attempts = 0;
  };

  private onReceiveMsg(frame: Uint8Array): void {
    this.tried = '';
    const packet = readPush(frame);
    if (!packet) {
      const isTiny = frame.length < 2;
      Log.Error(isTiny ? '协议消息错误，长度小于两个字节' : '协议解析失败');
      reportTACommon('world_net_err', { action: isTiny ? 0 : 1 });
      return;
    }
    if (packet.sequence === undefined) {
      this.handleMessage(-1, packet);
      return;
    }
    const now = machine().date();
    this.frames.add(packet.sequence, packet, now);
    // A handler may close the connection.
    while (this.isOpen) {
      const { msgRecvNo } = this.frames;
      const next = this.frames.take();
      if (!next) break;
      this.handleMessage(msgRecvNo, next);
    }
    if (!this.isOpen || !this.frames.isLost(now)) return;
    Log.Error(`丢失了消息包${this.frames.msgRecvNo}, 断开连接!!!`);
    // The lost frame may have been the answer to anything.
    this.sentAt = now;
    this.close({ code: NetCloseCode.MessageLost, reason: '消息包丢失' });
  }

  private onNetStatusChange(status: NetStatus): void {
    NetLog.log('网络状态变更：', status, statusNames[status], this.netKey);
    const isNew = status !== this.status;
    this.status = status;
    if (status === NetStatus.Connected) this.heartBeat.init(this);
    else this.heartBeat.stopBeat();
    if (isNew) this.statusChangeCB?.(status);
  }

  private resetNumbers(): void {
    this.msgSendNo = 0;
    this.frames = new FrameOrder();
  }

  private after(seconds: number, call: () => void): void {
    timers.add(this, call, { delay: seconds, repeat: 0 });
  }
}
