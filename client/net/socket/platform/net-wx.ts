/*
 * Turns the callback-style socket task of an app into the HostSocket that Adapter works with.
 * Adapter.connect calls open, which asks the app for a task, ties the task's events to the
 * adapter's handlers and returns send and close. Bytes pass through pack on the way out and unpack
 * on the way in, which a subclass overrides where its app carries them differently.
 */
import { Log } from '#core/log';
import type { Closing } from '#engine';
import type { AppApi } from '#host/app-api';
import { NetStatus } from '../net-consts';
import { causeOf, NetLog } from '../net-log';
import { Adapter, type HostSocket, type HostSocketEvents, logFailedClose } from './adapter';

export type NetworkListener = (network: { isConnected: boolean }) => void;

/** A socket as these apps hand it out. */
interface SocketTask {
  onOpen(call: () => void): void;
  onError(call: (error: unknown) => void): void;
  onClose(call: (closing: Closing) => void): void;
  onMessage(call: (message: { data: unknown }) => void): void;
  send(options: object): void;
  close(options: object): void;
  /** Only in Alipay. */
  onNetworkStatusChange?(call: NetworkListener): void;
}

/** The sockets of WeChat, and of the apps whose API is modelled on it. */
export class NetWx extends Adapter {
  protected readonly words = {
    opened: 'socket 服务器连接已打开',
    failed: 'socket --- 无法连接服务器 ---',
    closed: 'socket --- socket 连接关闭 ---',
    refused: 'socket 创建连接失败',
  };
  /** Further options for the app, besides the address. */
  protected readonly wishes: object = {};
  protected wxSocket?: SocketTask;

  constructor(
    private readonly app: AppApi,
    private readonly tellsNetwork = true,
  ) {
    super();
  }

  override setNetworkChangeCallback(callback: (status: NetStatus) => void): void {
    this.watchNetwork(({ isConnected }) => callback(isConnected ? NetStatus.Connected : NetStatus.Disconnect));
  }

  protected watchNetwork(listener: NetworkListener): void {
    // With tellsNetwork false nothing is registered, and the callback isn't called.
    if (this.tellsNetwork) this.app.tryCall('onNetworkStatusChange', listener);
  }

  /** Copies the bytes, because the app sends a whole buffer. */
  protected pack(bytes: Uint8Array): object {
    // For a view of 2 bytes in a buffer of 4, slice makes a buffer of 2, while the view's own
    // buffer would bring all 4.
    return { data: bytes.slice().buffer };
  }

  protected unpack(data: unknown): Uint8Array {
    return new Uint8Array(data as ArrayBuffer);
  }

  protected open(url: string, events: HostSocketEvents): HostSocket {
    const task = this.app.call<SocketTask>('connectSocket', {
      url,
      ...this.wishes,
      fail: events.refuse,
      success: (made?: { socketTaskId?: number; errMsg?: string }) =>
        NetLog.log('socket 创建连接成功', made?.socketTaskId, made?.errMsg),
      complete: () => NetLog.log('socket 创建连接完成'),
    });
    // Kept for subclasses that listen on the task itself. It is undefined until the first connect,
    // and each further one replaces it.
    this.wxSocket = task;
    task.onOpen(events.open);
    task.onError(events.error);
    task.onClose(events.close);
    task.onMessage(({ data }) => events.message(this.unpack(data)));
    return {
      send: (bytes) =>
        new Promise((resolve, reject) => {
          // The app reports a failed send by callback, so it takes this reject to make the await
          // in sendMsg throw.
          const fail = (error: unknown) => {
            Log.Error('发送数据失败', causeOf(error));
            reject(error);
          };
          task.send({ ...this.pack(bytes), success: () => resolve(), fail });
        }),
      // Failures that the app reports by callback are logged here, while shut in the adapter
      // catches what close throws at once.
      close: (closing) => task.close({ ...closing, fail: logFailedClose }),
    };
  }
}
