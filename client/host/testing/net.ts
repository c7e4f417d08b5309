/*
 * Carries a fake app's requests and sockets over the real net, translating between the app's
 * conventions and those of `fetch` and the device's socket. Alipay differs in field names and in
 * how it packs bytes, so both functions branch on the platform.
 */
import { Platform } from '#core/environment/platform';
import type { Closing } from '#engine';
import { fromBase64, toBase64 } from '#schema/base64';
import type { FakeApp, Options } from './fake-app';

/** How apps send requests: records as JSON, and the answer's status under one of two names. */
export const request =
  ({ platform }: FakeApp) =>
  ({ url, method, data, header, headers, responseType, dataType, success, fail }: Options) => {
    const running = new AbortController();
    const sent = new Headers((platform === Platform.alipay ? headers : header) as Record<string, string> | undefined);
    // `Headers` ignores case, so a caller's "Content-Type" is kept too.
    if (!sent.has('content-type')) sent.set('content-type', 'application/json');
    fetch(url as string, {
      method: method as string,
      headers: sent,
      body: typeof data === 'object' ? JSON.stringify(data) : (data as string | undefined),
      signal: running.signal,
    })
      .then(async (reply) => {
        const bytes = await reply.arrayBuffer();
        const wantsBytes = (platform === Platform.alipay ? dataType : responseType) === 'arraybuffer';
        // `fetch` rejects when the net fails or the request is aborted, not for a status such as
        // 404, which therefore arrives here.
        success?.({
          [platform === Platform.alipay ? 'status' : 'statusCode']: reply.status,
          data: wantsBytes ? bytes : decode(bytes, dataType),
        });
      })
      .catch(fail);
    // The controller's `abort` lets the caller cancel the request.
    return running;
  };

/** Apps decode JSON unless another type is named. They hand over an answer that isn't JSON as text. */
function decode(bytes: ArrayBuffer, type: unknown = 'json'): unknown {
  const text = new TextDecoder().decode(bytes);
  try {
    return type === 'json' ? JSON.parse(text) : text;
  } catch {
    return text;
  }
}

/** How apps open sockets. They carry whole buffers; Alipay carries Base64, and hands out a socket only when asked to. */
export const connectSocket =
  ({ platform, device }: FakeApp) =>
  ({ url, multiple, success }: Options) => {
    const isAlipay = platform === Platform.alipay;
    // Looked up when an event comes, so the game can set listeners after the socket is made. Each
    // name holds one, and a later one replaces it.
    const listeners: Record<string, (event?: unknown) => void> = {};
    const socket = device.openSocket(url as string, {
      open: () => listeners.onOpen?.(),
      error: (error) => listeners.onError?.({ errMsg: `${error}` }),
      close: (closing) => listeners.onClose?.(closing),
      // `slice` copies, so `buffer` holds just this message even if `bytes` is a view into a
      // larger buffer.
      message: (bytes) =>
        listeners.onMessage?.({ data: isAlipay ? { data: toBase64(bytes), isBuffer: true } : bytes.slice().buffer }),
    });
    success?.({ socketTaskId: 1, errMsg: 'connectSocket:ok' });
    if (isAlipay && !multiple) return undefined;
    const listen = (name: string) => [name, (call: () => void) => Object.assign(listeners, { [name]: call })];
    return {
      ...Object.fromEntries(['onOpen', 'onError', 'onClose', 'onMessage'].map(listen)),
      send({ data, isBuffer, success, fail }: Options) {
        const bytes = isAlipay
          ? isBuffer && fromBase64(data as string)
          : data instanceof ArrayBuffer && new Uint8Array(data);
        // Text is refused, as is Alipay data without `isBuffer`; an empty buffer still passes,
        // being an object.
        if (!bytes) return fail?.({ errMsg: 'sendSocketMessage:fail invalid data' });
        socket.send(bytes as Uint8Array);
        success?.({});
      },
      close: (closing: Closing) => socket.close(closing),
    };
  };
