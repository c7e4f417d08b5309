/*
 * Checks which environment is chosen for a host and a build, and how its addresses are completed.
 * The cases share one headless machine and change its host; some also override a function of the
 * build, which is undone after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import type { Host } from '#engine/machine/machine';
import { headless } from '#engine/testing';
import * as build from './build-only';
import { checkIsTest, getEnvConfig, isAlipayFarmOrTest, isDasmirCN, isDasmirOS } from './data-env';

// With `spy` the real functions keep running until a case overrides one.
vi.mock('./build-only', { spy: true });

const machine = headless();
afterEach(() => vi.resetAllMocks());

test.each<[string, Host, () => void]>([
  ['beta', 'browser', () => {}],
  ['onlineOppo', 'oppo', () => {}],
  ['onlineAlipay', 'alipay', () => {}],
  ['onlineAlipayFarm', 'alipay', () => vi.mocked(build.isAliFarm).mockReturnValue(true)],
  ['dasMirCn', 'ios', () => {}],
  ['beta', 'ios', () => vi.mocked(build.isBetaEnv).mockReturnValue(true)],
  ['betaCloud', 'ios', () => vi.mocked(build.getBuildEnvName).mockReturnValue('betaCloud')],
])('takes the servers of %s on a machine of kind %s', (env, host, prepare) => {
  machine.host = host;
  prepare();
  expect(getEnvConfig().evn).toBe(env);
  // True of these rows, not of every name: `betaFire` has no `isTest`.
  expect(checkIsTest()).toBe(env.startsWith('beta'));
  expect(isAlipayFarmOrTest()).toBe(env === 'onlineAlipayFarm');
  expect(isDasmirCN()).toBe(env === 'dasMirCn');
  expect(isDasmirOS()).toBe(false);
});

// Addresses without a scheme get the machine's origin in front; for sockets `http` then becomes
// `ws`.
test('a checkout plays on the server that the page came from', () => {
  Object.assign(machine, { host: 'browser', origin: 'http://127.0.0.1:5000' });
  expect(getEnvConfig()).toMatchObject({
    host: ['http://127.0.0.1:5000'],
    cfgHost: 'http://127.0.0.1:5000/',
    socketHost: 'ws://127.0.0.1:5000/gateway/ws',
    reportServerUrl: 'http://127.0.0.1:5000/analytics',
  });
});
