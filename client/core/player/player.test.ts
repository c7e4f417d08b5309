/*
 * Checks what depends on the server's day: the daily challenge, the kept rankings and answers,
 * weekend worlds and daily prompts. Each test moves the clock with `at` and then asks the
 * functions. The player, the clock and the storage are shared by all tests and not reset between
 * them.
 */
import { expect, test } from 'vitest';
import { headless } from '#engine/testing';
import { ETodayWinState } from '../game/game-result';
import { GameDailyRankSwitch, getWorldMode, miboBrainOpen, setBaseConfig } from '../switches/base-config';
import { DateManager } from '../time/date-manager';
import { getBulletData, setBulletData } from './caches';
import { addTodayJumpCount, checkTodayCanJumpByJumpInfo } from './jump-prompt';
import { getDeadNum, getRankDataNew, player, saveDailyData, setRankDataNew, todayIsWin } from './player';
import { getTopicName } from './topic';

const machine = headless();

/**
 * Times without a zone are read as local time, so midnight here is the midnight of the machine
 * that runs the tests.
 */
async function at(time: string): Promise<void> {
  DateManager.instance.askServer = async () => Date.parse(time);
  await DateManager.instance.reqServerTime();
}

test("the day's challenge begins anew at midnight", async () => {
  await at('2025-03-07T23:58');
  expect(todayIsWin()).toBe(ETodayWinState.none);
  saveDailyData(false);
  expect(todayIsWin()).toBe(ETodayWinState.failed);
  saveDailyData(true);
  expect(todayIsWin()).toBe(ETodayWinState.win);
  await at('2025-03-08T00:00');
  expect(todayIsWin()).toBe(ETodayWinState.none);
});

// The grave is one more than the number of steps reached, and a step counts from its exact value:
// 799 failures pass nine steps and earn grave 10, 800 pass all ten.
test.each([
  [0, 1],
  [9, 1],
  [10, 2],
  [799, 10],
  [800, 11],
])('%i failures earn grave %i', (fails, grave) => expect(getDeadNum(fails)).toBe(grave));

test('each side of a topic has its name', () => {
  const topics = [{ ID: 1, Name: '书生#武生' }];
  const nameOf = (topic_id: number, side: number) => {
    Object.assign(player.topicModel, { topic_id, side });
    return getTopicName(topics);
  };
  expect([nameOf(1, 1), nameOf(1, 2), nameOf(1, 0), nameOf(2, 1)]).toEqual(['书生', '武生', '', '咪波']);
});

// At 10:00 the limit of 1200 seconds applies; at 23:50 only about 600 are left in the day, so
// midnight comes first. A closed ranking is an empty list, whereas null means that nothing is
// kept.
test('the ranking is kept for twenty minutes, at most until midnight, and may be closed', async () => {
  const ranking = { list: [1], user: 2 };
  for (const [kept, still, gone] of [
    ['2025-03-07T10:00', '2025-03-07T10:20', '2025-03-07T10:21'],
    ['2025-03-07T23:50', '2025-03-07T23:59:59', '2025-03-08T00:00'],
  ] as const) {
    await at(kept);
    setRankDataNew(ranking);
    await at(still);
    expect(getRankDataNew()).toEqual(ranking);
    await at(gone);
    expect(getRankDataNew()).toBeNull();
  }
  setBaseConfig({ dailyrank: GameDailyRankSwitch.close });
  expect(getRankDataNew()).toEqual({ list: [], user: null });
});

// 7 March 2025 is a Friday, so the days run from Thursday to Monday, and then to the next Friday.
test('the UFO comes on Friday and leaves on Monday', async () => {
  setBaseConfig({ worldMode: 'UFO' });
  const seen: string[] = [];
  for (const day of ['06', '07', '08', '09', '10', '14']) {
    await at(`2025-03-${day}T12:00`);
    seen.push(getWorldMode());
  }
  expect(seen).toEqual(['', 'UFO', 'UFO', 'UFO', '', 'UFO']);
  setBaseConfig({ worldMode: 'moon' });
  expect(getWorldMode()).toBe('moon');
});

test('the promotion comes once a day; players are asked to try another game on two days', async () => {
  setBaseConfig({ miboBrainOpen: 7 });
  const seen: unknown[] = [];
  for (const time of ['07T10:00', '07T11:00', '08T10:00', '09T10:00']) {
    await at(`2025-03-${time}`);
    // This is read before the count goes up, since asking once already rules out the rest of the
    // day. On the 9th the count has reached two, so the answer stays false.
    const asks = checkTodayCanJumpByJumpInfo();
    if (asks) await addTodayJumpCount();
    seen.push([miboBrainOpen(), asks]);
  }
  expect(seen).toEqual([
    [7, true],
    [undefined, false],
    [7, true],
    [7, false],
  ]);
});

// A browser would always drop the answer, hence the app host. The answer may be kept for 3600
// seconds and only 20 minutes pass, so it's the change of day that removes it.
test("the stored answers about the day's play count in an app, if the player has played today", async () => {
  machine.host = 'oppo';
  await at('2025-03-20T23:50');
  saveDailyData(false);
  setBulletData(['hello']);
  expect(getBulletData()).toEqual(['hello']);
  await at('2025-03-21T00:10');
  expect(getBulletData()).toBeNull();
});
