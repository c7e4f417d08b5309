/*
 * Plays the bundle dialog against a simulated partner app and a test server. Each test lines up
 * how the store ends its payments, taps prices, and compares what the app was told with what the
 * player sees. The server, the player and the list of toasts are set up once for all tests.
 */
import { expect, test, vi } from 'vitest';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { spot } from '#engine/onlooker';
import { pass, tap } from '#engine/testing';
import { playInApp } from '#host/native/testing/play-in-app';
import { playing } from '#testing';
import { AdActionType, AdSource, Ads } from '../../ads/ads.api';
import { PayMgr } from './pay-mgr';

const { server, uid, toasts, open, taps, sees, isSeen, sleeps } = await playing({ controls: true, hall: false });

async function opens() {
  const { partner } = playInApp('android');
  await open(ResConfig.adsPop);
  // Gives the calls in the order they were made, each as its parsed JSON argument, so index 1 of
  // `reqPay` is the second order.
  const told = (name: string) => partner.calls(name).map(([text]) => JSON.parse(`${text}`));
  return { partner, told };
}

test('a payment that fails says so, at the store or at the server', async () => {
  const { partner, told } = await opens();
  partner.till.ends.push({ error: 'no' }, 'late');
  await taps('$5.99');
  await taps('$9.99');
  const body = JSON.stringify({ order: told('reqPay')[1].orderId, failed: true });
  await fetch(`${server.address}/controls/bundle-paid`, { method: 'PUT', body });
  await pass(3);
  // The store's error is told by `onPayRst` and the server's by `isConfirmed`, both with the same
  // text, so it has to appear twice.
  expect([toasts, isSeen('生效中')]).toEqual([['Pay Err', 'Pay Err'], false]);
});

test('when a player taps two bundles at once, only one goes to the store', async () => {
  const { partner, told } = await opens();
  partner.till.ends.push({ error: 'no' }, { error: 'no' });
  // Both spots are found before the first tap, and nothing is awaited in between. So the second
  // tap comes while the first order is still being created, and `noReenter` drops it.
  for (const price of ['$5.99', '$9.99'].map(spot)) tap(price!);
  await pass(1);
  expect(told('reqPay')).toMatchObject([{ money: '599' }]);
});

test('the game asks for an unpaid order eight times, with ever longer pauses, and sells nothing else until then', async () => {
  const { partner, told } = await opens();
  const asked: number[] = [];
  // Bound before the spy replaces it, because the replacement still has to call the real method.
  const find = server.routes.find.bind(server.routes);
  const spy = vi.spyOn(server.routes, 'find').mockImplementation((method, path) => {
    if (method === 'GET' && path.endsWith('order/get_info')) asked.push(server.clock.now / 1000);
    return find(method, path);
  });
  partner.till.ends.push('late', { error: 'no' });
  await taps('$5.99');
  PayMgr.instance.onPayRst({ product: told('reqPay')[0], rst: { status: '1' } });
  // The first order is still unconfirmed, so `reqCreateOrder` returns before it asks the server
  // for anything.
  await taps('$9.99');
  await pass(80);
  spy.mockRestore();
  // The pauses are 2, 4, 6 and so on up to 14 seconds, which add up to these times. No pause
  // follows the eighth question.
  expect(asked.map((time) => Math.round(time - asked[0]!))).toEqual([0, 2, 6, 12, 20, 30, 42, 56]);
  expect(told('reqPay')).toHaveLength(1);
  await taps('$9.99');
  expect(told('reqPay')).toHaveLength(2);
});

test("a bundle removes the app's ads, and can be renewed in its last three days", async () => {
  const { partner, told } = await opens();
  partner.till.ends.push('late');
  await taps('$5.99');
  // One lost answer counts as not confirmed, so the game has to ask again.
  server.failures.set({ '/mibo/buy/order/get_info': { reply: 'cut', times: 1 } });
  await partner.till.tellsLate();
  await sees('生效中');
  expect(isSeen('咪波咪波月卡')).toBe(false);
  expect(told('reqPay')).toMatchObject([{ money: '599', currency: 'USD', zoneId: '1', roleId: uid }]);
  const events = told('dasmirEventReport').map(({ eventKey }) => eventKey.split(',')[0]);
  expect(events).toEqual(['af_addcart', 'af_purchase_599', 'af_purchase']);

  const success = vi.fn();
  use(Ads)!.watchAdV2({ source: AdSource.getProp, source_extra: { action: AdActionType.general }, success });
  expect([success.mock.calls.length, told('showRewardVideoAd')]).toEqual([1, []]);

  await taps('close');
  // Four of the seven days go by. A little less than three remain, which counts as 2 full days and
  // so brings up the button for renewal.
  await sleeps(4 * 24);
  await open(ResConfig.adsPop);
  await sees('剩余2天23小时');
  await taps('续费');
  await taps('$9.99');
  // The 30 new days are added to the 2 days and 23 hours that were left.
  await sees('剩余32天23小时');
});
