import { Log } from '#core/log';
import type { Closing, SocketEvents } from '#engine';
import { endsSession, NetCloseCode, type NetStatus } from '../net-consts';
import { causeOf, NetLog } from '../net-log';

/** One attempt to connect, with the functions that hear how it goes. */
export interface ConnectOptions {
  /** The address with its query. */
  url: string;
  /** Tells this attempt from earlier ones. */
  connectId: number;
  onConnected?(connectId: number): void;
  onConnectErr(error: unknown, connectId: number): void;
  onDisconnect(closing: Closing, connectId: number): void;
  onMessage(bytes: Uint8Array): void;
}

/** A socket of a host. */
export interface HostSocket {
  send(bytes: Uint8Array): void | Promise<void>;
  close(closing: Closing): void;
}

/** What a host tells about its socket. */
export interface HostSocketEvents extends SocketEvents {
  /** The socket couldn't be made after all. */
  refuse(error: unknown): void;
}

interface Attempt {
  socket?: HostSocket;
  /** None when nobody listens any more. */
  options?: ConnectOptions;
  isClosed?: boolean;
}

const FORCED: Closing = { code: NetCloseCode.ClientClose, reason: '客户端强制关闭' };

export const logFailedClose = (error: unknown): void => Log.Error('关闭长连接失败', causeOf(error));

/** Holds one socket of a host at a time, and tells the connector what happens to it. */
export abstract class Adapter {
  private attempt: Attempt = {};

  /** What the log says in this host. */
  protected abstract readonly words: { opened: string; failed: string; closed: string; refused: string };

  protected abstract open(url: string, events: HostSocketEvents): HostSocket;

  /** Tells when the device loses its network or finds one, where the host says so. */
  setNetworkChangeCallback(_callback: (status: NetStatus) => void): void {}

  /** True when the socket has opened, false after an error. Rejects when there can be no socket. */
  connect(options: ConnectOptions): Promise<boolean> {
    this.close();
    const { url, connectId } = options;
    const attempt: Attempt = { options };
    this.attempt = attempt;
    return new Promise<boolean>((resolve, refuse) => {
      attempt.socket = this.open(url, {
        refuse,
        open: () => {
          // Some hosts don't close a socket that hasn't opened yet. Left open, it would be a second login.
          if (attempt.isClosed) return shut(attempt, FORCED);
          NetLog.log(this.words.opened, connectId);
          attempt.options?.onConnected?.(connectId);
          resolve(true);
        },
        error: (error) => {
          if (attempt.options) NetLog.warn(`${this.words.failed} ${connectId} ${causeOf(error)}`);
          attempt.options?.onConnectErr(error, connectId);
          resolve(false);
        },
        close: (closing) => {
          attempt.isClosed = true;
          if (attempt.options) NetLog.warn(`${this.words.closed} ${connectId} ${closing.code}`);
          attempt.options?.onDisconnect(closing, connectId);
        },
        message: (bytes) => attempt.options?.onMessage(bytes),
      });
    }).catch((error) => {
      NetLog.warn(`${this.words.refused} ${connectId} ${causeOf(error)}`);
      throw error;
    });
  }

  /** With a code that ends the session, the connector hears no more of this socket. */
  close(closing = FORCED): void {
    if (endsSession(closing.code)) this.clear();
    if (!this.attempt.isClosed) shut(this.attempt, closing);
  }

  async sendMsg(bytes: Uint8Array): Promise<void> {
    await this.attempt.socket?.send(bytes);
  }

  /** The connector hears no more of the present socket. */
  clear(): void {
    this.attempt.options = undefined;
  }
}

function shut(attempt: Attempt, closing: Closing): void {
  try {
    attempt.socket?.close(closing);
    attempt.isClosed = true;
  } catch (error) {
    logFailedClose(error);
  }
}
