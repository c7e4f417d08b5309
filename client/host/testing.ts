import { onTestFinished } from 'vitest';
import { getPlatform, Platform, resetPlatformCache } from '#core/environment/platform-utils';
import { type Closing, machine } from '#engine';
import type { Host as MachineHost } from '#engine/machine/machine';
import { fromBase64, toBase64 } from '#schema/base64';
import type { Answers } from './send';

type Options = Partial<Answers<unknown>> & Record<string, unknown>;

/** An answer that says no. */
class Refusal {
  constructor(readonly error: unknown) {}
}
export const refuse = (error: unknown) => new Refusal(error);

/** How each app is recognised: its kind of machine, the global name of its API, and other names it has. */
const apps: Partial<Record<Platform, [MachineHost, string?, ...string[]]>> = {
  [Platform.web]: ['browser'],
  [Platform.android]: ['android'],
  [Platform.ios]: ['ios'],
  [Platform.wx]: ['wechat', 'wx'],
  [Platform.jd]: ['wechat', 'wx', 'jd'],
  [Platform.xhs]: ['wechat', 'wx', 'xhs'],
  [Platform.qq]: ['wechat', 'qq'],
  [Platform.ks]: ['wechat', 'ks', 'KSGameGlobal'],
  [Platform.tt]: ['douyin', 'tt'],
  [Platform.oppo]: ['oppo', 'qg'],
  [Platform.vivo]: ['vivo', 'qg'],
  [Platform.hw]: ['huawei', 'qg'],
  [Platform.alipay]: ['alipay', 'my'],
};

const system = { platform: 'ios', osType: 'ios', SDKVersion: '3.6.7', platformVersionCode: 1100 };

/** What every app answers, unless the test says otherwise. */
const usual = { getSystemInfoSync: system, getDeviceInfo: system, getLaunchOptionsSync: {}, request };

/**
 * Lets the running test play in an app. The app has the functions that are named here, answers with these values, and
 * remembers what it was asked: `calls(name)` gives the options of each call. Requests and sockets go out to the real
 * net, in the form that the app gives them.
 */
export function playIn(platform: Platform, answers: Record<string, unknown> = {}) {
  const all: [name: string, options: Options][] = [];
  const answerTo = (name: string, answer: unknown) => (options: Options) => {
    all.push([name, options]);
    if (typeof answer === 'function') return answer(options);
    if (answer instanceof Refusal) queueMicrotask(() => options.fail?.(answer.error));
    else if (options?.success) queueMicrotask(() => options.success!(answer));
    return answer;
  };
  const api = Object.fromEntries(
    Object.entries({ ...usual, connectSocket: connectSocket(platform), ...answers }).map(([name, answer]) => [
      name,
      answerTo(name, answer),
    ]),
  );
  const [host, ...names] = apps[platform]!;
  const world = globalThis as unknown as Record<string, unknown>;
  for (const name of names) world[name!] = api;
  Object.assign(machine(), { host });
  resetPlatformCache();
  if (getPlatform() !== platform) throw new Error('Two apps at once: each test plays in one');
  onTestFinished(() => {
    for (const name of names) delete world[name!];
    Object.assign(machine(), { host: 'browser' });
    resetPlatformCache();
  });
  return { calls: (called: string) => all.filter(([name]) => name === called).map(([, options]) => options) };
}

/** How apps send requests: records as JSON, and the answer's status under one of two names. */
function request({ url, method, data, header, headers, responseType, dataType, success, fail }: Options) {
  const running = new AbortController();
  fetch(url as string, {
    method: method as string,
    headers: { 'content-type': 'application/json', ...(header ?? headers ?? {}) },
    body: data ? JSON.stringify(data) : undefined,
    signal: running.signal,
  })
    .then(async (reply) => {
      const bytes = await reply.arrayBuffer();
      const wantsBytes = [responseType, dataType].includes('arraybuffer');
      success?.({ statusCode: reply.status, status: reply.status, data: wantsBytes ? bytes : decode(bytes) });
    })
    .catch(fail);
  return running;
}

/** Apps decode JSON by themselves, and hand over as text what is none. */
function decode(bytes: ArrayBuffer): unknown {
  const text = new TextDecoder().decode(bytes);
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

/** How apps open sockets. They carry whole buffers; Alipay carries Base64, and hands out a socket only when asked to. */
const connectSocket =
  (platform: Platform) =>
  ({ url, multiple, success }: Options) => {
    const isAlipay = platform === Platform.alipay;
    const listeners: Record<string, (event?: unknown) => void> = {};
    const socket = machine().openSocket(url as string, {
      open: () => listeners.onOpen?.(),
      error: (error) => listeners.onError?.({ errMsg: `${error}` }),
      close: (closing) => listeners.onClose?.(closing),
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
        if (!bytes) return fail?.({ errMsg: 'sendSocketMessage:fail invalid data' });
        socket.send(bytes as Uint8Array);
        success?.({});
      },
      close: (closing: Closing) => socket.close(closing),
    };
  };
