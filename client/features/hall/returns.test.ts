/*
 * Checks what happens when a player comes back: a new day that began during a game, and results of
 * games that were kept on the device because the server hadn't taken them. The tests for results
 * follow one path: `lose` keeps a result, `TryUploadGamePassData` starts the upload, and the test
 * waits until the result is gone from the device and looks at what the server has stored. They
 * share one server and one player, so counts are compared with those from the start of the test.
 */
import { expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { ERankState, ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { gamesWithPassData, loadGamePassData, saveGamePassData } from '#core/game/pass-data';
import { todayIsWin } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { events } from '#engine';
import { pass, run, until } from '#engine/testing';
import { host } from '#host/hosts';
import { playIn } from '#host/testing';
import { C2LS_BackFlowDrawMap, LS2C_BackFlowDrawMap_Ack } from '#messages/activity';
import { ask } from '#net/ask';
import { getAndLoadMap } from '#net/level-maps';
import type { GameResult } from '#net/results';
import { post } from '#net/server';
import { ItemId } from '#schema/items';
import { EReturnType } from '#schema/returning';
import { DAY } from '#schema/times';
import { playing } from '#testing';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { holdGift } from '../../../server/features/world/rigging';
import { coins } from '../../../server/services/gifts';
import { MainLayer } from './main-layer';

const { GAMEDAILY } = GAMETYPE;
const OVER = '/mibo/v1/game/game_over_ex';
const { server, toasts, shown } = await playing({ activities: ['zodiac', 'theme'] });

test('after a game that went on past midnight, the new day begins when the player is back in the hall', async () => {
  const { calls } = playIn(Platform.wx);
  const joined = () => calls('request').filter(({ url }) => `${url}`.includes('join_game'));
  const hall = shown(MainLayer).node;
  const days = vi.fn();
  OnDayPassedEvent.on(days);
  run(1);
  // Stands for the time in a game: while the hall is inactive, the new day must not be announced,
  // however long that takes.
  hall.active = false;
  const tomorrow = DateManager.instance.serverTime + DAY;
  const clock = vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(tomorrow);
  run(10);
  expect(days).not.toHaveBeenCalled();
  hall.active = true;
  // The hall doesn't announce the day at once. Nothing has happened after 0.9 seconds, and after
  // 4.1 in all the event has come.
  run(0.9);
  expect(days).not.toHaveBeenCalled();
  run(3.2);
  expect(days).toHaveBeenCalledOnce();
  run(6);
  await vi.waitFor(() => expect(joined()).toHaveLength(1));
  expect(joined()[0]!.data).toMatchObject({ is_cross_day: true });
  // The clock still says tomorrow, so this minute shows that one change of day is announced and
  // joined just once.
  run(60);
  expect([days.mock.calls.length, joined().length]).toEqual([1, 1]);
  // Later tests need the real day back, because a kept result counts only on its own day.
  clock.mockRestore();
  OnDayPassedEvent.off(days);
});

/** Keeps the result of a lost game, as if it hadn't reached the server. */
async function lose(type = GAMEDAILY): Promise<string> {
  // The result carries the seed of a map that the server has really given out for this type of
  // game. Without a map, this line throws.
  const { serverMapInfo } = (await getAndLoadMap(type))!;
  const { map_seed_2 } = serverMapInfo;
  const result: Partial<GameResult> = { rank_state: ERankState.failed, rank_time: 60, map_seed_2, version: '1069' };
  saveGamePassData(type, { ...result, play_info: '', removed: 3, rand_times: 0, encrypt_key_version: 0 });
  return map_seed_2;
}
/**
 * The lost games that the server has counted for the player. It is undefined as long as the server
 * has no record, hence the `?? 0` in the tests.
 */
const fails = () => server.store.table<{ record: { fail: number } }>('results').get(getUserData().userID)?.record.fail;

test.each([10006, 10007, 10030])('a result that is refused with code %i is sent again after a login', async (code) => {
  const before = fails() ?? 0;
  const { token } = getUserData();
  // Only the first upload is refused, so the one after the login gets through.
  server.failures.set({ [OVER]: { code, times: 1 } });
  await lose();
  events.emit(EMITKEY.TryUploadGamePassData);
  await until(() => expect(loadGamePassData(GAMEDAILY)).toBeUndefined());
  expect(getUserData().token).not.toBe(token);
  // Exactly one more: the refused attempt must not count as a second lost game.
  expect(fails()).toBe(before + 1);
});

test('a result that is refused for its old key is sent again without a login', async () => {
  const [before, { token }] = [fails() ?? 0, getUserData()];
  server.failures.set({ [OVER]: { code: 10031, times: 1 } });
  await lose();
  events.emit(EMITKEY.TryUploadGamePassData);
  await until(() => expect(loadGamePassData(GAMEDAILY)).toBeUndefined());
  // The same token as before shows that no login took place, unlike with the three codes above.
  expect([fails(), getUserData().token]).toEqual([before + 1, token]);
});

test('a login that fails is repeated after a pause, and then the result is sent', async () => {
  const before = fails() ?? 0;
  const login = vi.spyOn(host(), 'login').mockRejectedValueOnce(new Error('offline'));
  await lose();
  server.failures.set({ [OVER]: { code: 10030, times: 1 } });
  events.emit(EMITKEY.TryUploadGamePassData);
  await pass(20);
  // The first login has failed and the pause isn't over, so nothing has been counted. The second
  // login falls into the next 15.
  expect([login.mock.calls.length, fails() ?? 0]).toEqual([1, before]);
  await pass(15);
  expect([login.mock.calls.length, fails()]).toEqual([2, before + 1]);
  login.mockRestore();
});

test('a kept win that the server refuses is taken back, and the player reads why', async () => {
  await lose();
  // Turns the kept loss into a win, and leaves the rest of the result as it was.
  saveGamePassData(GAMEDAILY, { ...loadGamePassData<GameResult>(GAMEDAILY), rank_state: ERankState.passed });
  events.emit(EMITKEY.TryUploadGamePassData);
  // Read in the same turn as the event, before an answer can arrive: the win counts on the device
  // until the server objects.
  expect(todayIsWin()).toBe(ETodayWinState.win);
  await until(() => expect(toasts).toEqual([expect.stringContaining('未计入')]));
  expect(todayIsWin()).toBe(ETodayWinState.failed);
});

test('a result is kept until the server has answered, even if it refuses the result', async () => {
  const log = vi.spyOn(console, 'warn');
  // A 502 is no answer from the game's server, so the result has to stay on the device.
  server.failures.set({ [OVER]: { status: 502 } });
  await lose();
  events.emit(EMITKEY.TryUploadGamePassData);
  await until(() => expect(log).toHaveBeenCalledWith(expect.anything(), '结算数据重新上传失败', expect.anything()));
  expect(loadGamePassData(GAMEDAILY)).toBeDefined();
  // This code is an answer, if a refusal, and it ends the matter. No second event is emitted: the
  // upload is repeated by itself.
  server.failures.set({ [OVER]: { code: 28002 } });
  await until(() => expect(loadGamePassData(GAMEDAILY)).toBeUndefined());
});

test('the player has the coins of a kept result as soon as the server has it', async () => {
  const count = () => ItemDataManager.instance.getItemCount(ItemId.PlanetCoin);
  const before = count();
  // The listener stays for the tests that follow. With this flag it pays for one game only, and
  // later results bring no coins.
  let isRich = true;
  server.gameEnded.on(({ uid }) => {
    if (!isRich) return undefined;
    isRich = false;
    // The coins are put into the wallet on the server, so the count on the device rises only if
    // the client takes the news over.
    server.wallet.grant(uid, [coins(100)]);
    return { coin: 100 };
  });
  await lose(GAMETYPE.GAMETOPIC);
  events.emit(EMITKEY.TryUploadGamePassData);
  await until(() => expect(count()).toBe(before + 100));
});

test('results of every kind of board game are sent, but only on their own day', async () => {
  const played = () =>
    server.store.table<{ record: { played: object } }>('results').get(getUserData().userID)?.record.played;
  // Returning players get a game only after they have drawn a level.
  server.returners.begin(getUserData().userID, EReturnType.GM);
  await ask('logic', new C2LS_BackFlowDrawMap(), LS2C_BackFlowDrawMap_Ack);
  holdGift(server, getUserData().userID, 100);
  await post({ url: '/mibo/v1/game/zodiac/game_join', data: { type: 1 } });
  // Each type needs a map of its own, which is why the games are prepared first. All results are
  // kept before one event sends them together.
  for (const type of gamesWithPassData) await lose(type);
  events.emit(EMITKEY.TryUploadGamePassData);
  await until(() => expect(gamesWithPassData.filter((type) => loadGamePassData(type))).toEqual([]));
  // One entry for each type, so no result was stored under the name of another game.
  expect(Object.keys(played()!)).toHaveLength(gamesWithPassData.length);

  await lose();
  const { serverTime } = DateManager.instance;
  const clock = vi.spyOn(DateManager.instance, 'serverTime', 'get').mockReturnValue(serverTime + 7 * DAY);
  expect(loadGamePassData(GAMEDAILY)).toBeUndefined();
  clock.mockRestore();
  // Still gone with the clock set back: reading an outdated result removes it, and doesn't merely
  // hide it.
  expect(loadGamePassData(GAMEDAILY)).toBeUndefined();
});
