/*
 * Plays an application for the test from the typed name to the answer. The fake server either
 * fails the login with a given code or admits the player, and the tests read the toast, the
 * visible page, the stored name and the calls to `cb`. They share one running game, so the hook
 * before each test resets what the last one left behind.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { playIn } from '#host/testing';
import { playing } from '#testing';

const { server, machine, uid, open, taps, types, isSeen, toasts } = await playing({ hall: false });
const storedName = () => getItem<string>(STORAGEKEY.BetaWxName);
const cb = vi.fn();

beforeEach(async () => {
  cb.mockClear();
  // A name stored by an earlier test would otherwise carry over into the newly opened dialog.
  setItem(STORAGEKEY.BetaWxName, '');
  await open(ResConfig.playerTestPop, { cb });
});

async function applies(): Promise<void> {
  await types('input-row/input', 'xiaoman');
  await taps('提交申请');
}

// Of these codes only 35003 means that the application has arrived, so only there is the name
// stored and shown. In no row may `cb` be called.
test.each([
  [35000, '测试未开启', '还没申请', ''],
  [35001, '没有获得公测资格', '还没申请', ''],
  [35003, '公测资格申请中', '申请已提交！', 'xiaoman'],
  [35005, '资格申请失败', '还没申请', ''],
  [10001, expect.stringContaining('login err 10001'), '还没申请', ''],
])('the player reads what code %i means, and can’t apply twice', async (code, toast, heading, name) => {
  const { calls } = playIn(Platform.wx);
  server.failures.set({ '/mibo/v1/user/login_wx': { code } });
  await applies();
  expect([toasts.at(-1), isSeen(heading), storedName(), cb.mock.calls]).toEqual([toast, true, name, []]);
  // With the name shown, the input must be gone. In the other rows a second tap on the button must
  // not lead to another login, which the count below proves.
  if (name) expect([isSeen(name), isSeen('input-row/input')]).toEqual([true, false]);
  else await taps('提交申请');
  expect(calls('login')).toHaveLength(1);
});

test('an empty name doesn’t use up the try, and an admitted player is told so and goes on', async () => {
  // The player's WeChat account belongs to the current player.
  const { openId } = server.players.get(uid);
  // Together with the login code in the next line, this makes the WeChat login find the current
  // player.
  server.store.table<string>('accounts').set(`wx:${openId}`, uid);
  const { calls } = playIn(Platform.wx, { login: { code: openId } });
  await types('input-row/input', 'wrong');
  await taps('clear');
  await taps('提交申请');
  // The single toast proves that `clear` really emptied the input, as “wrong” would have been
  // sent.
  expect(toasts).toEqual(['请输入微信号']);
  await applies();
  expect(JSON.stringify(calls('request'))).toContain('xiaoman');
  expect([isSeen('恭喜你获得测试资格!'), isSeen('input-row'), storedName()]).toEqual([true, false, 'xiaoman']);
  expect(cb).toHaveBeenCalledOnce();

  const quit = vi.spyOn(machine, 'quit');
  await taps('退出小程序');
  expect([quit.mock.calls.length, isSeen('player-test-pop')]).toEqual([1, false]);
});

test('in other apps nothing happens, and the button to leave only closes the dialog', async () => {
  // The spy from the test before is still in place, so its earlier call has to be cleared.
  const quit = vi.spyOn(machine, 'quit').mockClear();
  await applies();
  // Without `playIn` the app isn't WeChat: no toast, no change of page, and no stored name.
  expect([toasts, isSeen('还没申请'), storedName()]).toEqual([[], true, '']);
  await taps('退出小程序');
  expect([quit.mock.calls.length, isSeen('player-test-pop')]).toEqual([0, false]);
});
