import type { Calls, FakeApp } from './fake-app';
import { connectSocket, request } from './net';

/** The player, as the apps know them. They have no picture: its address would be one of the app's servers. */
export const user = { nickName: '小雨', avatarUrl: '', gender: 2 };

export const system = {
  platform: 'ios',
  osType: 'ios',
  SDKVersion: '3.6.7',
  platformVersionCode: 1100,
  model: 'iPhone 15',
};

/** What every app has. */
export const everyApp = (app: FakeApp): Calls => ({
  ...app.events('Show', 'Hide'),
  getSystemInfoSync: system,
  getLaunchOptionsSync: {},
});

/** Requests and sockets, for apps with calls of their own for them. They go out to the real net. */
export const net = (app: FakeApp): Calls => ({ request: request(app), connectSocket: connectSocket(app) });
