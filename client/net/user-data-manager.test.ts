/*
 * Plays UserDataManager against simulated apps and a server started for these tests. They compare
 * what the manager says before and after it has asked the app or the server, and after a request
 * that failed. Each test gets a new manager but shares the server, so what one test grants or
 * reports there stays for the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { playIn, refuse } from '#host/testing';
import { DAY } from '#schema/times';
import type { EventCount } from '../../server/features/startup/events';
import { enterServer } from './testing';
import { ReportEventName, UserDataManager } from './user-data-manager';

const { server } = await enterServer();

let user: UserDataManager;
beforeEach(() => {
  user = new UserDataManager();
});

test('several apps are Douyin, once they have told their name', async () => {
  playIn(Platform.tt, { getSystemInfo: { appName: 'douyin_lite' } });
  expect(user.checkIsDouyin()).toBe(false);
  await user.getSystemInfo();
  expect(user.checkIsDouyin()).toBe(true);
});

test.each([
  [
    'shows them',
    { authSetting: { 'scope.userInfo': true }, subscriptionsSetting: { itemSettings: { mail: 'accept' } } },
    'accept',
  ],
  ['doesn’t show them', { authSetting: {} }, '已订阅'],
  ['is asked in vain', refuse('no'), '已订阅'],
])('the subscriptions of a player who %s', async (_, getSetting, expected) => {
  playIn(Platform.wx, { getSetting });
  user.setSubscriptionsSettingOnce('mail', '');
  await user.getSettingInfo();
  expect(user.getSubscriptionsSettingOnce('mail')).toBe(expected);
});

test('advertisers hear of players who came by their advertisements', async () => {
  user.clickId = 'ad7';
  user.sources = { query: { clickid: 'ad7' } };
  user.reqReportEvent(ReportEventName.active);
  // The report isn't awaited, so the table is polled until the event turns up.
  const events = server.store.table<EventCount>('events');
  await expect
    .poll(() => events.get('active')?.last)
    .toEqual({ clickid: 'ad7', sources: '{"query":{"clickid":"ad7"}}' });
});

test('the server remembers until midnight which rewards the player had', async () => {
  await user.reqDailyStatus();
  expect(user.todayRecordScreenAward).toBe(false);
  // Granted on the server directly, so the manager learns of it with its next request.
  server.wallet.grantOnce(getUserData().userID, 'recording', [], server.clock.day);
  await user.reqDailyStatus();
  expect(user.todayRecordScreenAward).toBe(true);
  // A request that fails leaves the value learned before as it was.
  server.failures.set({ '/mibo/v1/game/user_daily_status': { code: 10001 } });
  await user.reqDailyStatus();
  expect(user.todayRecordScreenAward).toBe(true);
  // The argument still reads the real time, because a spy calls through until it is given a value.
  // One day later the award has lapsed without another request.
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(DateManager.instance.serverTime + DAY);
  expect(user.todayRecordScreenAward).toBe(false);
});
