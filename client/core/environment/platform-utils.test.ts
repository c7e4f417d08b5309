/*
 * Checks how the platform and its operating system are recognised from the machine's host and the
 * global objects that host apps provide. Each case calls `on` to set up both before it asks; the
 * globals and spies are undone after each test, while the remembered platform is cleared by the
 * next `on`.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Host } from '#engine/machine/machine';
import { headless } from '#engine/testing';
import {
  getOperatingSystem,
  getPlatform,
  isPlatform,
  OperatingSystem,
  Platform,
  resetPlatformCache,
} from './platform-utils';

const machine = headless();
/**
 * The platform is remembered by host, so without the reset the `wechat` rows would all get the
 * first one's answer.
 */
const on = (host: Host, globals: Record<string, unknown> = {}) => {
  machine.host = host;
  resetPlatformCache();
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
};
const system = (platform: string) => ({ getSystemInfoSync: () => ({ platform }) });

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// Kuaishou's row also has `qq`, yet must not count as QQ, whose sign demands that `KSGameGlobal`
// is missing.
test.each<[Platform, Host, Record<string, unknown>?]>([
  [Platform.web, 'browser'],
  [Platform.android, 'android'],
  [Platform.tt, 'douyin'],
  [Platform.wx, 'wechat', { wx: {} }],
  [Platform.qq, 'wechat', { wx: {}, qq: {} }],
  [Platform.ks, 'wechat', { wx: {}, KSGameGlobal: {}, qq: {} }],
  [Platform.xhs, 'wechat', { wx: {}, xhs: {} }],
  [Platform.jd, 'wechat', { wx: {}, jd: {} }],
  [Platform.alipay, 'alipay'],
])('recognises platform %i on a machine of kind %s', (platform, host, globals) => {
  on(host, globals);
  expect(getPlatform()).toBe(platform);
  expect(isPlatform(platform)).toBe(true);
  // Both Alipay platforms have the same sign, but `getPlatform` finds the plain one first.
  expect(isPlatform(Platform.alipay_farm)).toBe(platform === Platform.alipay);
});

test('the platform stays the one that was recognised first', () => {
  on('wechat', { wx: {} });
  getPlatform();
  vi.stubGlobal('qq', {});
  expect(getPlatform()).toBe(Platform.wx);
});

// The fallback is remembered too, so the second call logs nothing.
test('takes an unknown machine for a browser and says so', () => {
  const complaint = vi.spyOn(console, 'error');
  on('toaster' as Host);
  expect([getPlatform(), getPlatform()]).toEqual([Platform.web, Platform.web]);
  expect(complaint).toHaveBeenCalledOnce();
});

// Names are compared in lower case: `iPhone OS` becomes `iphone os`, which gives `IOS`.
// `HarmonyOS` isn't in the table, so it gives `None`.
test.each<[string, OperatingSystem, Host, Record<string, unknown>?]>([
  ['a browser', OperatingSystem.None, 'browser'],
  ['OPPO', OperatingSystem.Android, 'oppo'],
  ['Douyin on an iPhone', OperatingSystem.IOS, 'douyin', { tt: system('iPhone OS') }],
  ['WeChat on Huawei', OperatingSystem.Ohos, 'wechat', { wx: { getDeviceInfo: () => ({ platform: 'OHOS' }) } }],
  ['an older WeChat', OperatingSystem.Windows, 'wechat', { wx: system('windows') }],
  ['vivo', OperatingSystem.Android, 'vivo', { qg: { getSystemInfoSync: () => ({ osType: 'android' }) } }],
  ['a system without a number', OperatingSystem.None, 'douyin', { tt: system('HarmonyOS') }],
])('knows the operating system of %s', (_, expected, host, globals) => {
  on(host, globals);
  expect(getOperatingSystem()).toBe(expected);
});

// `my` lacks `getSystemInfoSync`, so the call throws, and `getOperatingSystem` catches that.
test("a host whose system can't be read has none", () => {
  on('alipay', { my: {} });
  expect(getOperatingSystem()).toBe(OperatingSystem.None);
});
