/*
 * Checks how shares are counted per prop against a test server: before the counts are known, over
 * two days, after an advertisement, and on iPhones. The tests use the same server and player, so
 * stored shares outlast a test.
 */
import { expect, test, vi } from 'vitest';
import * as platforms from '#core/environment/platform-utils';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { answers, pass, run } from '#engine/testing';
import { enterServer } from '#net/testing';
import { PropType } from '#rules/operation';
import { DAY } from '#schema/times';
import { ShareDataManager } from './share-data-manager';

const { server } = await enterServer();

const { remove, cancel, random } = PropType;
const onServer = () => server.store.table<object>('shares').get(getUserData().userID);
const chances = (shares: ShareDataManager) => [remove, cancel, random].map((prop) => shares.chances(prop));

test('each prop can be earned twice a day by sharing, as soon as the server has told the counts', async () => {
  const shares = new ShareDataManager();
  // Has no effect, since the counts aren't known yet: remove still has both chances below.
  shares.setShareCount(remove);
  server.failures.set({ '/mibo/v1/game/item/share/info_map': { status: 502, times: 2 } });
  await shares.getServerShareCount();
  expect(chances(shares)).toEqual([0, 0, 0]);
  await pass(10);
  expect(chances(shares)).toEqual([2, 2, 2]);
  // The count goes 0, 1, 2. The third call finds the limit reached and sends nothing.
  for (let time = 0; time < 3; time++) shares.setShareCount(remove);
  expect(chances(shares)).toEqual([0, 2, 2]);
  await vi.waitFor(() => expect(JSON.stringify(onServer())).toContain('"1":{"count":2}'));

  await shares.getServerShareCount();
  expect(chances(shares)).toEqual([0, 2, 2]);
  const tomorrow = server.clock.now + DAY;
  server.clock.set({ time: tomorrow });
  vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(tomorrow);
  await shares.getServerShareCount();
  expect(chances(shares)).toEqual([2, 2, 2]);
});

test('a player who came by an advertisement has no chances, even if the server is slow to count', async () => {
  server.failures.set({ '/mibo/v1/game/item/share/incr': { status: 502, times: 1 } });
  const shares = new ShareDataManager();
  // Without counts this only sets the flag. The request below uses up the chances once its answer
  // is in.
  await shares.setExpendFlag();
  void shares.getServerShareCount();
  await vi.waitFor(() => {
    // Time has to move on, because a failed call is repeated only after a sleep of 2 seconds.
    run(1);
    expect(JSON.stringify(onServer())).toContain('"1":{"count":2},"2":{"count":2},"3":{"count":2}');
  });
  expect(chances(shares)).toEqual([0, 0, 0]);
});

test('the app on iPhones has one chance', async () => {
  // The test before left each prop at 2, which would leave no chances here.
  server.store.table('shares').delete(getUserData().userID);
  const shares = new ShareDataManager();
  await shares.getServerShareCount();
  shares.setShareCount(cancel);
  await answers();
  vi.spyOn(platforms, 'isPlatform').mockImplementation((platform) => platform === platforms.Platform.ios);
  // One share of cancel is read as 2 on iPhones, so 2 - 2 = 0. Props with a count of 0 keep 2.
  expect(chances(shares)).toEqual([2, 0, 2]);
});
