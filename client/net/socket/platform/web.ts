import { machine } from '#engine';
import { Adapter, type HostSocket, type HostSocketEvents } from './adapter';

/** The standard WebSocket: of browsers, of the native app, and of the hosts without a way of their own. */
export class Web extends Adapter {
  protected readonly words = {
    opened: 'socket 服务器连接已打开',
    failed: '--- 无法连接服务器 ---',
    closed: ' socket ---  socket 连接关闭 ---',
    refused: 'socket connect err',
  };

  protected open(url: string, events: HostSocketEvents): HostSocket {
    return machine().openSocket(url, events);
  }
}
