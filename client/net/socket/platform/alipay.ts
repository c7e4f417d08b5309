import { fromBase64, toBase64 } from '#schema/base64';
import { NetWx, type NetworkListener } from './net-wx';

/** The sockets of Alipay, which carries bytes as Base64. */
export class Alipay extends NetWx {
  /** Without this the app has one socket for the whole game. */
  protected override readonly wishes = { multiple: true };

  protected override watchNetwork(listener: NetworkListener): void {
    this.wxSocket?.onNetworkStatusChange?.(listener);
  }

  protected override pack(bytes: Uint8Array): object {
    return { data: toBase64(bytes), isBuffer: true };
  }

  protected override unpack(message: unknown): Uint8Array {
    return fromBase64((message as { data: string }).data) ?? new Uint8Array();
  }
}
