import { getPlatform, Platform } from '#core/environment/platform-utils';
import type { Closing } from '#engine';
import { AppApi } from '#host/app-api';
import type { NetStatus } from './net-consts';
import type { Adapter, ConnectOptions } from './platform/adapter';
import { Alipay } from './platform/alipay';
import { NetWx } from './platform/net-wx';
import { Web } from './platform/web';

/** The apps that have sockets of their own. Two of them don't tell how the network is. */
const adapters: Partial<Record<Platform, () => Adapter>> = {
  [Platform.wx]: () => new NetWx(new AppApi('wx')),
  [Platform.jd]: () => new NetWx(new AppApi('wx')),
  [Platform.qq]: () => new NetWx(new AppApi('qq')),
  [Platform.tt]: () => new NetWx(new AppApi('tt')),
  [Platform.ks]: () => new NetWx(new AppApi('ks'), false),
  [Platform.xhs]: () => new NetWx(new AppApi('xhs'), false),
  [Platform.alipay]: () => new Alipay(new AppApi('my')),
  [Platform.alipay_farm]: () => new Alipay(new AppApi('my')),
};

/** A socket for bytes, in whichever app the game runs. */
export class NetSocket {
  private readonly adapter = adapters[getPlatform()]?.() ?? new Web();

  /** Closes the former socket without a notice, and opens another. Rejects when there can be none. */
  connect(options: ConnectOptions): Promise<boolean> {
    return this.adapter.connect(options);
  }

  close(closing?: Closing): void {
    this.adapter.close(closing);
  }

  sendData(bytes: Uint8Array): Promise<void> {
    return this.adapter.sendMsg(bytes);
  }

  setNetworkStatusChangeCallback(callback: (status: NetStatus) => void): void {
    this.adapter.setNetworkChangeCallback(callback);
  }
}
