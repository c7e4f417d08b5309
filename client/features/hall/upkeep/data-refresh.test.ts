/*
 * Checks when the hall asks the server for fresh data, and that failed or missing answers don't
 * leave it outdated. The tests share one game and one server and move its clock, often to just
 * before or after midnight. They bring the hall back through `SHOWMODULE` or `backToHall` and
 * count calls of `reqItems` as refreshes.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { ERankState, ETodayWinState } from '#core/game/game-result';
import { MODULETYPE } from '#core/game/game-type';
import { AddressDataManager } from '#core/player/address-data-manager';
import { todayIsWin } from '#core/player/player';
import { getDayEndTime } from '#core/save/items';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { events } from '#engine';
import { pass } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { getUserRankInfo } from '#net/results';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';

const { server, sleeps, backToHall } = await playing();
// Without this, the tables that never load and the counted calls would carry over into the next
// test.
afterEach(() => vi.restoreAllMocks());

const refreshes = () => vi.spyOn(ItemDataManager.instance, 'reqItems');
/** Sleeps until this many seconds after the next midnight. */
const atMidnight = (seconds: number) => sleeps((getDayEndTime() + 1 + seconds) / 3600);

test('a player who starts the game in the first seconds of a day gets the latest data, too', async () => {
  // Entering takes a minute.
  await atMidnight(3 - 60);
  // It is now 57 seconds before midnight, and a minute of entering ends at three seconds past. The
  // first `onEnable` asks even within `RUSH`.
  const refresh = refreshes();
  await backToHall();
  await pass(0.5);
  expect(refresh).toHaveBeenCalledOnce();
});

test('beneath a feature the hall is not refreshed, even at midnight, but as soon as the player is back', async () => {
  await pass(2);
  const refresh = refreshes();
  events.emit(EMITKEY.SHOWMODULE, MODULETYPE.TOPIC);
  await atMidnight(0);
  // Twelve seconds lie beyond the ten of `RUSH`, so the return below may ask at once.
  await pass(12);
  expect(refresh).not.toHaveBeenCalled();
  events.emit(EMITKEY.SHOWMODULE);
  await pass(0.5);
  expect(refresh).toHaveBeenCalledOnce();
});

test('asking for the hall while it is shown refreshes it, once a second at most', async () => {
  await pass(2);
  const refresh = refreshes();
  const counts: number[] = [];
  for (const _ of [1, 2, 3]) {
    events.emit(EMITKEY.SHOWMODULE, MODULETYPE.COMMON);
    await pass(0.6);
    counts.push(refresh.mock.calls.length);
  }
  // The requests come at 0, 0.6 and 1.2 seconds. The second is too early and doesn't move
  // `lastUpdateTime`, so the third is measured from the first and passes.
  expect(counts).toEqual([1, 1, 2]);
});

test('what the server didn’t answer is known some seconds later, without a game in between', async () => {
  await pass(60);
  server.switches.add({ news: true });
  const now = server.clock.seconds;
  const run = { announced: now, opens: now, closes: now + 900, ends: now + 900 };
  server.calendar.singles.set('7', { type: EActivityType.ProvinceActivity, ...run });
  const paths = ['challenge/info', 'activity/status'].map((name) => `/mibo/v1/game/${name}`);
  // Each of the two questions fails twice and is then answered. No further `SHOWMODULE` follows,
  // so the repeats have to come by themselves.
  server.failures.set(Object.fromEntries(paths.map((path) => [path, { reply: 'cut', times: 2 }])));
  events.emit(EMITKEY.SHOWMODULE);
  const isKnown = () => [
    GameModelDataManager.instance.getActivityServerInfo('news'),
    ActivityDataMgr.instance.checkActivityOpen(EActivityType.ProvinceActivity),
  ];
  await pass(1);
  expect(isKnown()).toEqual([undefined, false]);
  await pass(10);
  expect(isKnown()).toEqual([true, true]);
});

test('the hall learns what the player has, even if the tables that it loads first never come', async () => {
  await pass(2);
  const refresh = refreshes();
  vi.spyOn(AddressDataManager.instance, 'loadCfg').mockReturnValue(new Promise(() => {}));
  vi.spyOn(ItemDataManager.instance, 'loadDropCfg').mockReturnValue(new Promise(() => {}));
  events.emit(EMITKEY.SHOWMODULE);
  // `learnTables` gives up waiting after ten seconds, and the items are asked for after it.
  await pass(11);
  expect(refresh).toHaveBeenCalledOnce();
});

test('an answer about a win that comes just before midnight does not lock the new day', async () => {
  await atMidnight(-13);
  // Two seconds before midnight the win arrives. The 15 seconds further down lead to 13 past it,
  // when the win of the old day must be gone.
  await pass(11);
  const body = { err_code: 0, data: { user: { state: ERankState.passed } } };
  server.failures.set({ '/mibo/v1/game/user_rank_info': { body, times: 1 } });
  await getUserRankInfo();
  expect(todayIsWin()).toBe(ETodayWinState.win);
  await pass(15);
  expect(todayIsWin()).toBe(ETodayWinState.none);
});
