/*
 * Runs the client's services against the server from `enterServer`, and checks both what the
 * caller gets and what the server's tables then hold. A test plans trouble by address in
 * `server.failures`, calls a service, and compares the client's memory with the table row of the
 * same user. The tests share one server, one user and the services' own module state, so their
 * order matters: the red-dot tests build on the positions that earlier ones left.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { initTA, reportFatalError } from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { getUserSetting, setUniversalMaskValue, setUserSetting, userSetting } from '#core/player/user-setting';
import { getUserData } from '#core/save/save';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { ServerStatus } from '#core/switches/server-status';
import { events } from '#engine';
import { pass, run } from '#engine/testing';
import { playIn } from '#host/testing';
import { RedDotType } from '#messages/player';
import { SECOND } from '#schema/times';
import type { EventCount } from '../../server/features/startup/events';
import { corvaneRewardGet } from './account-platform';
import { getShareCount, setShareCount } from './game-calls';
import { joinGame } from './join-game';
import { MsgMarkerKey, MsgMarkerManager } from './msg-marker-manager';
import { getUserRankInfo } from './results';
import { ChangeRedDotInfo, createIntegerArray, GetRedDotInfo, getOnePositions, requestRedDot } from './server-red-dots';
import { getAdCount } from './statistics';
import { enterServer } from './testing';

const { server, machine } = await enterServer();
const { userID } = getUserData();

/**
 * Nothing empties this list between tests. The account platform test expects exactly one text in
 * it, so a tip shown by any earlier test would make that one fail.
 */
const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
// Some tests end with a plan still in place, such as the fixed body for `get_user_setting`.
// Without this reset it could answer the calls of the next test.
beforeEach(() => {
  server.failures.set({});
});

test.each([Platform.web, Platform.wx])('settings of every kind reach the server from app %i', async (platform) => {
  playIn(platform);
  await Promise.all([setUserSetting('notice', 5), setUserSetting('read_match_award', 'r1')]);
  // Two bits of one setting change at the same moment. The server must end up with 32 + 2048 =
  // 2080, so neither change may overwrite the other.
  await Promise.all([setUniversalMaskValue(32, true), setUniversalMaskValue(2048, true)]);
  const kept = server.store.table('settings').get(userID);
  expect(kept).toEqual({ notice: 5, read_match_award: 'r1', universal_mask: 2080 });
  server.store.table('settings').set(userID, { notice: 6 });
  expect(await getUserSetting()).toBe(true);
  expect(userSetting.notice).toBe(6);
});

test.each([
  [1045, true],
  [1001, false],
])('a player who comes to WeChat by scene %i followed an advertisement: %s', async (scene, isAd) => {
  const { calls } = playIn(Platform.wx, { getLaunchOptionsSync: { scene } });
  expect(await joinGame()).toBe(true);
  expect(calls('request')[0]!.data).toEqual({ is_advert_user: isAd, is_cross_day: false });
});

// Each pair is checked in both directions. 5 has bits 0 and 2 set, which are positions 1 and 3;
// bit 0 of the second number is 30 + 0 + 1 = 31. The round trip needs ascending positions and no
// zero at the end of the numbers: `[5, 0]` would come back as `[5]`.
test.each([
  [[5], [1, 3]],
  [[0, 1], [31]],
  [
    [2 ** 29 + 1, 2 ** 29 + 1, 1],
    [1, 30, 31, 60, 61],
  ],
  [[], []],
])('flags %j are the positions %j', (words, positions) => {
  expect(getOnePositions(words)).toEqual(positions);
  expect(createIntegerArray(positions)).toEqual(words);
});

test('seen red dots stay seen, also those that another device saw meanwhile', async () => {
  const { PlayerCard } = RedDotType;
  server.store.table('redDots').set(userID, { [PlayerCard]: [1] });
  server.failures.set({ '/mibo/v1/game/logic_server/v1': { status: 502, times: 1 } });
  expect(await requestRedDot()).toBe(false);
  expect(GetRedDotInfo(PlayerCard)).toEqual([]);
  // Neither change names position 1, and the failed read left the client without it. It can only
  // come from the server's table, so this fails if a change simply replaces what the server has.
  await Promise.all([ChangeRedDotInfo(PlayerCard, [3]), ChangeRedDotInfo(PlayerCard, [31])]);
  expect(GetRedDotInfo(PlayerCard)).toEqual([1, 3, 31]);
  // Positions 1 and 3 make 1 + 4 = 5 in the first number, and 31 is the lowest bit of the second.
  expect(server.store.table('redDots').get(userID)).toEqual({ [PlayerCard]: [5, 1] });
});

test('an entry without flags leaves the seen red dots as they are', async () => {
  // `read` leaves out entries with an empty `value`, so the positions from the test before must
  // survive.
  server.store.table('redDots').set(userID, { [RedDotType.PlayerCard]: [] });
  expect(await requestRedDot()).toBe(true);
  expect(GetRedDotInfo(RedDotType.PlayerCard)).toEqual([1, 3, 31]);
});

test('red dots stay seen when the server does not hear of it, and are sent along with the next', async () => {
  const { SkinCollection } = RedDotType;
  server.failures.set({ '/mibo/v1/game/logic_server/v1': { status: 502, times: 1 } });
  // The array is filled from left to right, so the positions are read after the change has failed.
  expect([await ChangeRedDotInfo(SkinCollection, [1]), GetRedDotInfo(SkinCollection)]).toEqual([false, [1]]);
  await ChangeRedDotInfo(SkinCollection, [2]);
  // 3 is bits 0 and 1, positions 1 and 2. The second change named just 2, so the 1 came along from
  // the change that failed.
  expect(server.store.table('redDots').get(userID)).toMatchObject({ [SkinCollection]: [3] });
});

test('a setting that is refused goes back; one that is lost on the way stays, and is sent again', async () => {
  const url = '/mibo/v1/game/user_setting';
  server.failures.set({ [url]: { code: 1, times: 1 } });
  expect([await setUserSetting('board_id', 4), userSetting.board_id]).toEqual([false, 0]);
  // The index makes the values 5 and 6. Each round thus stores a new value, and what the round
  // before left in the table can't pass for success.
  for (const [id, loss] of [
    { status: 502, times: 1 },
    { code: 10006, times: 2 },
  ].entries()) {
    server.failures.set({ [url]: loss });
    expect([await setUserSetting('board_id', 5 + id), userSetting.board_id]).toEqual([false, 5 + id]);
    // The test doesn't call the service again. The value must reach the table by the client's own
    // later attempt while this time passes.
    await pass(3);
    expect(server.store.table('settings').get(userID)).toMatchObject({ board_id: 5 + id });
  }
  // A good answer without `data` still counts as success.
  server.failures.set({ '/mibo/v1/game/get_user_setting': { body: { err_code: 0 } } });
  expect(await getUserSetting()).toBe(true);
});

test("the player's own row of the ranking is asked for again after ten seconds of the device's clock", async () => {
  const first = await getUserRankInfo();
  // One millisecond short of the limit the kept row is still used. `toBe` compares identity: each
  // request builds a new object, so this shows whether the server was asked again even when the
  // contents are equal.
  machine.time += 10 * SECOND - 1;
  expect(await getUserRankInfo()).toBe(first);
  machine.time += 1;
  expect(await getUserRankInfo()).not.toBe(first);
});

test('a marker waits until it was shown', async () => {
  const markers = new MsgMarkerManager();
  const { segment_award } = MsgMarkerKey;
  server.store.table('markers').set(userID, { [segment_award]: 1 });
  expect(markers.getMsgMarkerInfo(segment_award)).toBe(0);
  expect(await markers.getMsgMarker()).toBe(true);
  // The plan covers one call: the first removal is refused and the marker stays at 1, then the
  // second goes through.
  server.failures.set({ '/mibo/v1/game/remove_msg_marker': { code: 1, times: 1 } });
  expect(await markers.removeMsgMarker(segment_award)).toBe(false);
  expect(markers.getMsgMarkerInfo(segment_award)).toBe(1);
  expect(await markers.removeMsgMarker(segment_award)).toBe(true);
  expect(markers.getMsgMarkerInfo(segment_award)).toBe(0);
  expect(server.store.table('markers').get(userID)).toEqual({});
});

test('the account platform gives a reward once', async () => {
  server.players.link(getUserData().userID, 'tt');
  expect(await corvaneRewardGet('DyWatchReward')).toEqual([{ item_id: 670, item_count: 1 }]);
  expect(await corvaneRewardGet('DyWatchReward')).toBeUndefined();
  expect(toasts).toEqual(['奖励只能领取一次哦！']);
});

test('the services of the client get their answers', async () => {
  await GameModelDataManager.instance.getServerGameModel();
  expect(GameModelDataManager.instance.isOpen('serverRandomItemOpen')).toBe(true);
  expect(await getAdCount()).toBe(true);
  expect([await setShareCount(1), await setShareCount(9)]).toEqual([true, false]);
  expect((await getShareCount())?.[1]).toEqual({ count: 1 });

  initTA();
  reportFatalError({ payload: 'no' });
  run(2);
  const received = () => server.store.table<EventCount>('events').get('fatal_error');
  // `reportFatalError` gives nothing to wait for here, so the server's table is polled until the
  // event has arrived.
  await vi.waitFor(() => expect(received()?.last).toMatchObject({ properties: { payload: 'no', user_id: userID } }));

  await ServerStatus.instance.getServerStatus();
  const showClosed = vi.spyOn(ServerStatus.instance, 'showClosed');
  server.failures.set({
    '/mibo/config/server/status': { body: { err_code: 0, data: { status: 1, content: '维护' } } },
  });
  // The call isn't awaited; the spy tells when the answer has been handled.
  void ServerStatus.instance.getServerStatus();
  await vi.waitFor(() => expect(showClosed).toHaveBeenCalledWith('维护'));
  server.failures.set({ '/mibo/config/server/status': { body: { err_code: 0, data: { status: 1 } } } });
  void ServerStatus.instance.getServerStatus();
  // The spy still counts the call from before, so 2 means one more. A status without `content`
  // must show the notice too.
  await vi.waitFor(() => expect(showClosed).toHaveBeenCalledTimes(2));
});
