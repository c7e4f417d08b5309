/*
 * Drives a NetSocket through the app sockets of several platforms without a network. socketIn
 * starts a connection on a task whose methods are mocks, so nothing opens, closes or fails until a
 * test calls a handler that the adapter registered. The tests then check what reached the task and
 * the connector.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { headless } from '#engine/testing';
import { playIn } from '#host/testing';
import { NetStatus } from '../net-consts';
import { NetSocket } from '../net-socket';

headless();

/** A socket in an app whose task does nothing by itself. */
function socketIn(platform: Platform) {
  const names = ['onOpen', 'onError', 'onClose', 'onMessage', 'onNetworkStatusChange', 'send', 'close'] as const;
  const task = Object.fromEntries(names.map((name) => [name, vi.fn()]));
  const app = playIn(platform, { connectSocket: () => task, onNetworkStatusChange: () => {} });
  const connector = { onConnected: vi.fn(), onConnectErr: vi.fn(), onDisconnect: vi.fn(), onMessage: vi.fn() };
  const socket = new NetSocket();
  void socket.connect({ url: 'ws://gate', connectId: 1, ...connector });
  return {
    app,
    socket,
    connector,
    // The first argument of each call so far, in order: for onOpen and its like the adapter's
    // handler, for send and close the options.
    given: (name: (typeof names)[number]) => task[name]!.mock.calls.map(([first]) => first),
  };
}

test('a socket that opens although it was closed is closed again, and nobody hears of it', () => {
  const { socket, connector, given } = socketIn(Platform.wx);
  socket.close();
  // The attempt is already closed but the task opens all the same, so the adapter calls close
  // again. Hence the two entries below.
  given('onOpen')[0]();
  given('onClose')[0]({ code: 3002 });
  expect(given('close')).toMatchObject([{ code: 3002, reason: '客户端强制关闭' }, { code: 3002 }]);
  expect(Object.values(connector).flatMap(({ mock }) => mock.calls)).toEqual([]);
});

test('a frame goes in a buffer of its own, and a failure comes back', async () => {
  const { socket, given } = socketIn(Platform.wx);
  const sent = socket.sendData(new Uint8Array([1, 2, 3, 4]).subarray(1, 3));
  const [{ data, fail }] = given('send');
  // The view covers 2 of 4 bytes. Handing over its buffer without a copy would send 1, 2, 3, 4.
  expect([...new Uint8Array(data)]).toEqual([2, 3]);
  fail({ errMsg: 'closed' });
  await expect(sent).rejects.toEqual({ errMsg: 'closed' });
});

test.each([
  [Platform.wx, true],
  [Platform.alipay, true],
  [Platform.ks, false],
])('does %s tell how the network is? %s', (platform, tells) => {
  const { app, socket, given } = socketIn(platform);
  const heard: NetStatus[] = [];
  socket.setNetworkStatusChangeCallback((status) => heard.push(status));
  // Alipay's listener sits on the socket task, so the callback is set after connect has made one.
  const listeners = platform === Platform.alipay ? given('onNetworkStatusChange') : app.calls('onNetworkStatusChange');
  for (const listener of listeners) for (const isConnected of [false, true]) listener({ isConnected });
  expect(heard).toEqual(tells ? [NetStatus.Disconnect, NetStatus.Connected] : []);
});
