/*
 * Tests the functions of `sdk.ts` against fake apps. `playIn` chooses the platform and says how
 * each function of the app answers: null lets the call succeed, `refuse` lets it fail, `silence`
 * never answers, and undefined leaves the function out. The tests then look at the options that
 * `calls` has recorded, at the message for the player, or at the saved user data.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { SetupKey, userSetting } from '#core/player/user-setting';
import { getUserData } from '#core/save/save';
import { events, machine } from '#engine';
import { headless } from '#engine/testing';
import { watchLimits } from '../testing/time-limits';
import {
  copyToClipboard,
  createCanvas,
  getUserInfo,
  savePngToAlbum,
  showToast,
  VibrateType,
  vibrateLong,
  vibrateShort,
} from './sdk';
import { playIn, refuse, silence } from './testing';
import { type Options, reply } from './testing/fake-app';

const browser = headless();
// The settings are shared by all tests here. Without the reset, the test that switches vibration
// off would silence short buzzes in later ones.
afterEach(() => {
  userSetting.setup = 0;
  vi.restoreAllMocks();
});

const strong = { type: 'heavy', style: 'heavy' };

// The last two columns are the options expected for the short and the long call. An empty list
// means no call at all: Xiaohongshu gets no long buzz, although the fake app offers one.
test.each<[string, Platform, unknown[], unknown[]]>([
  ['WeChat', Platform.wx, [strong], [{}]],
  ['Xiaohongshu', Platform.xhs, [strong], []],
  ['QQ', Platform.qq, [strong], [{}]],
  ['Douyin', Platform.tt, [{}], [{}]],
  ['OPPO', Platform.oppo, [{ type: 'light' }], []],
  ['Huawei', Platform.hw, [{}], []],
])('the strongest short buzz, and a long one, in %s', (_, platform, short, long) => {
  const { calls } = playIn(platform, { vibrateShort: null, vibrateLong: null });
  vibrateShort(VibrateType.Long);
  vibrateLong();
  expect([calls('vibrateShort'), calls('vibrateLong')]).toMatchObject([short, long]);

  // Setting the `Shake` bit switches short buzzes off. The count of short calls therefore stays at
  // 1, while the long ones, which ignore the setting, are recorded a second time.
  userSetting.setup = SetupKey.Shake;
  vibrateShort();
  vibrateLong();
  expect(calls('vibrateShort')).toHaveLength(1);
  expect(calls('vibrateLong')).toEqual([...long, ...long]);
});

// There is no `expect` here: the test fails when one of the two calls throws.
test('functions that the app’s version lacks are not called', () => {
  playIn(Platform.wx, { vibrateShort: undefined, setClipboardData: undefined });
  vibrateShort();
  copyToClipboard('7');
});

test('texts are copied by the app, or by the browser', () => {
  // No app has been chosen yet, so the text has to reach the headless browser. After `playIn` the
  // same function has to go to JD.
  copyToClipboard('7');
  expect(browser.copied).toBe('7');
  const { calls } = playIn(Platform.jd, { setClipboardData: null });
  copyToClipboard('8');
  expect(calls('setClipboardData')).toMatchObject([{ data: '8' }]);
});

const takes = { setClipboardData: null };
/**
 * Refuses under both names, because not every app copies through a function called
 * `setClipboardData`.
 */
const refuses = { setClipboardData: refuse({}), setClipboard: refuse({}) };

// OPPO and vivo report a failure even though the fake app would take the text, since their hosts
// offer no copying. The row with `silence` fails only because the waiting time runs out.
test.each([
  [Platform.wx, takes, '已复制到剪贴板'],
  [Platform.hw, takes, '已复制到剪贴板'],
  [Platform.wx, refuses, '复制失败'],
  [Platform.tt, refuses, '复制失败'],
  [Platform.hw, refuses, '复制失败'],
  [Platform.alipay, refuses, '复制失败'],
  [Platform.wx, { setClipboardData: silence }, '复制失败'],
  [Platform.oppo, takes, '复制失败'],
  [Platform.vivo, takes, '复制失败'],
])('a player who copies a text in app %i, which gives %o, reads %s', async (platform, answers, words) => {
  playIn(platform, answers);
  const told = vi.fn();
  events.once(EMITKEY.SHOWMAINTIPS, told);
  // Has to come before the copy, which starts its time limit at once. Awaiting `runOut` then
  // brings the silent app to its end without a real wait of ten seconds.
  const runOut = watchLimits();
  copyToClipboard('7');
  await runOut();
  expect(told).toHaveBeenCalledExactlyOnceWith(words);
});

test('toasts are in the log, also in apps that can’t show them', () => {
  const error = vi.spyOn(console, 'error');
  playIn(Platform.oppo, { showToast: null });
  showToast({ title: 'no', icon: 'error' });
  // The icon `error` sends the title to the error log, once.
  expect(error.mock.calls).toEqual([[expect.any(String), 'no']]);
});

test.each([Platform.oppo, Platform.vivo, Platform.hw])('app %i isn’t asked for the profile', async (platform) => {
  // The fake app would tell a name, so the empty list of calls and the empty `nickName` show that
  // the app was never asked.
  const { calls } = playIn(platform, { getUserInfo: { userInfo: { nickName: 'x', avatarUrl: 'x' } } });
  expect(await getUserInfo()).toBe(false);
  expect(calls('getUserInfo')).toEqual([]);
  expect(getUserData().nickName).toBe('');
});

// The number says how many pictures end up in the album. In the second row the player first
// refuses, then confirms the dialog and grants the right in the settings, which gives 1. In the
// third the settings come back without the right, which gives 0.
test.each<[string, Record<string, unknown>, number]>([
  ['allowed', { authorize: null }, 1],
  [
    'allowed after all',
    { showModal: { confirm: true }, openSetting: { authSetting: { 'scope.writePhotosAlbum': true } } },
    1,
  ],
  ['refused again', { showModal: { confirm: true }, openSetting: { authSetting: {} } }, 0],
  ['refused', { showModal: { confirm: false } }, 0],
])('saving the screen in the album, when that is %s', async (_, answers, saved) => {
  const canvas = {
    width: 2,
    height: 3,
    toTempFilePath: (options: Options) => reply({ tempFilePath: 'screen.png' }, options),
  };
  vi.spyOn(machine(), 'canvas', 'get').mockReturnValue(canvas as never);
  // By default the right is refused. The row's answers are spread later, so `authorize: null` in
  // the first row overrides that.
  const usual = { authorize: refuse('no'), saveImageToPhotosAlbum: null, showToast: null };
  const { calls } = playIn(Platform.wx, { ...usual, ...answers });
  await savePngToAlbum();
  // With `saved` 1 this expects `['screen.png']`, with 0 an empty list. The toast follows the same
  // count, so a refusal must not claim success.
  expect(calls('saveImageToPhotosAlbum').map(({ filePath }) => filePath)).toEqual(Array(saved).fill('screen.png'));
  expect(calls('showToast')).toHaveLength(saved);
});

test.each([
  [Platform.wx, 'saveImageToPhotosAlbum', { filePath: 'screen.png' }],
  [Platform.jd, 'showToast', { title: '截图已保存至相册' }],
  [Platform.tt, 'shareAppMessage', { imageUrl: 'screen.png' }],
])('in app %i a picture of the screen leads to the call %s', async (platform, call, options) => {
  vi.spyOn(machine(), 'canvas', 'get').mockReturnValue({ toTempFilePathSync: () => 'screen.png' } as never);
  // The computed key adds the function that the row expects where the usual three lack it, as with
  // `shareAppMessage` for Douyin.
  const { calls } = playIn(platform, { authorize: null, saveImageToPhotosAlbum: null, showToast: null, [call]: null });
  await createCanvas();
  expect(calls(call)).toMatchObject([options]);
});

test('Douyin is asked for the profile unless it is skipped', async () => {
  playIn(Platform.tt, { getUserInfo: { userInfo: { nickName: '小雨', avatarUrl: 'a.png' } } });
  // The skipped call has to come first, because the second one saves the name. Inside each array
  // the name is read after the awaited call, so it shows what that call left behind.
  expect([await getUserInfo(true), getUserData().nickName]).toEqual([false, '']);
  expect([await getUserInfo(), getUserData().nickName]).toEqual([true, '小雨']);
});
