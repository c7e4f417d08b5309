/*
 * Plays whole exchanges between the game and a simulated app, with one platform for each test run.
 * `playIn` takes the platform and the answers that replace the app's usual ones. The test then
 * calls the SDK and plays the app's part, sending events with `tells`, `hides` and `shows`, or
 * changing answers halfway with `answers`. Results are read from the recorded calls, from
 * callbacks and from `toasts`. The tests share one headless machine, whose time they set by hand
 * or let run with `pass` and `run`.
 */
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { getItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { events } from '#engine';
import { headless, pass, run } from '#engine/testing';
import { SECOND } from '#schema/times';
import { AlipaySdk } from './alipay/alipay-sdk';
import { TTCommonCode, TtSdk } from './douyin/tt-sdk';
import { host } from './hosts';
import { HuaweiSdk } from './huawei/huawei-sdk';
import { JdSdk } from './jd/jd-sdk';
import { KsSdk } from './kuaishou/ks-sdk';
import * as Sdk from './sdk';
import { playIn, refuse, silence } from './testing';
import { type Calls, type Options, reply } from './testing/fake-app';
import type { VideoEnd } from './testing/video';
import { WxSdk } from './wechat/wx-sdk';

/** Things that take more than one call to the app. */

const machine = headless();
const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
afterEach(() => {
  // Empties the array in place, because the listener above keeps pushing into this same array.
  toasts.length = 0;
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const { wx, xhs, jd, qq, ks, tt, alipay, hw, oppo } = Platform;

// In apps with lists, round 0 gives "hide hide once back". One `hide` is then removed, so round 1
// gives "hide back", and after the second removal round 2 is silent. Apps without lists keep one
// listener: round 0 gives "hide back", and both later rounds are silent. `once` is added first but
// heard last, and `withdrawn` must not be heard at all.
test.each([
  [wx, 'hide hide once back hide back'],
  [xhs, 'hide hide once back hide back'],
  [jd, 'hide hide once back hide back'],
  [qq, 'hide hide once back hide back'],
  [ks, 'hide hide once back hide back'],
  [alipay, 'hide hide once back hide back'],
  [tt, 'hide back'],
  [oppo, 'hide back'],
])('leaving and coming back in app %i is heard as: %s', (platform, expected) => {
  const app = playIn(platform);
  const heard: string[] = [];
  const hide = () => void heard.push('hide');
  // Records the scene and not a fixed word, so "back" in the expected text also proves that the
  // app's options reach the listener.
  const back = (options?: { scene?: unknown }) => void heard.push(`${options?.scene}`);
  const withdrawn = () => void heard.push('withdrawn');
  Sdk.setOnHideOnce(() => void heard.push('once'));
  Sdk.setOnHide(hide);
  Sdk.setOnHide(hide);
  Sdk.setOnShow(back);
  Sdk.setOnShowOnce(withdrawn);
  Sdk.setOffShowOnce(withdrawn);
  for (let round = 0; round < 3; round++) {
    app.hides();
    app.shows({ scene: 'back' });
    // `hide` was added twice. In apps with lists this removes only one of the two.
    Sdk.setOffHide(hide);
    // With lists, `back` has to stay for a second round, to show that it is still heard after one
    // `hide` has gone.
    if (round > 0 || expected === 'hide back') Sdk.setOffShow(back);
  }
  expect(heard.join(' ')).toBe(expected);
});

// The title changes after the card was handed over. A card copied at registration would still say
// "old" here and fail, while the timeline's answer doesn't depend on this card.
test('menus ask for the card when they are tapped; Kuaishou’s timeline has a card of its own', () => {
  const app = playIn(ks);
  const card = { title: 'old', imageUrl: 'p', query: '1' };
  Sdk.setOnShareAppMessage(card);
  card.title = 'new';
  expect(app.tells('ShareAppMessage')).toEqual([card]);
  expect(app.tells('ShareTimeline')).toEqual([{ title: 'Tufflo', imageUrl: '', query: 'a=1&b=2' }]);
});

// The number is how many seconds the player is away the first time. Three seconds pass without a
// question, 2.9 lead to a modal, and with `validate` off even one second counts as shared. A
// question that can't be shown ends in `fail`.
test.each<[string, Platform, seconds: number, validate: boolean, Calls, string]>([
  ['after a while', wx, 3, true, {}, 'success complete'],
  ['at once', jd, 2.9, true, {}, 'modal success'],
  ['at once, and the question fails', wx, 1, true, { showModal: refuse({}) }, 'modal fail'],
  ['at once, unquestioned', wx, 1, false, {}, 'success complete'],
  ['in another app', xhs, 1, true, {}, 'local local'],
])('sharing has one outcome for a player who is back %s', async (_, platform, seconds, validate, answers, expected) => {
  const app = playIn(platform, answers);
  const heard: string[] = [];
  // An argument given to the callback takes the place of its name, which is how the Xiaohongshu
  // row comes to read "local local".
  const hear = (name: string) => (how?: string) => void heard.push(how ?? name);
  const outcome = { success: hear('success'), fail: hear('fail'), complete: hear('complete') };
  (platform === jd ? JdSdk : WxSdk).wxShareWithCallBack({ title: 't', imageUrl: 'p', validate, ...outcome });
  // The second absence of 5 seconds would be long enough to count as shared. Nothing may be added
  // by it, because the first return has already settled the outcome.
  for (const away of [seconds, 5]) {
    machine.time += away * SECOND;
    app.shows();
    await pass(0.05);
  }
  // Modals are put in front of the callbacks whatever their real order, so this checks how many
  // there were and not when they came.
  expect([...app.calls('showModal').map(() => 'modal'), ...heard].join(' ')).toBe(expected);
});

test.each<[VideoEnd, object]>([
  ['watched', { isWatched: true }],
  ['quit', { isWatched: false, reason: '观看失败' }],
  [
    { errCode: 1004, errMsg: 'no ad' },
    { isWatched: false, reason: 'no ad' },
  ],
])('the outcome of a video that ends as %j', async (end, outcome) => {
  // The ending is queued before the video is asked for. An error's own message becomes the reason,
  // and a video that was merely quit gets the general text.
  playIn(ks).videos.push(end);
  expect(await KsSdk.showRewardVideoAd('v')).toEqual(outcome);
});

// The second `Load` comes when nobody is waiting, so it must not start the video. The next request
// then plays without a further `Load`, which makes two shows in all. Its early `Close` reaches
// only the new caller's `fail`: `first` stays at one call and `success` at none.
test('Douyin has one video, which answers its latest caller, and plays again only when asked to', () => {
  const app = playIn(tt);
  app.answers({ createRewardedVideoAd: app.thing('video', { show: null }, 'Load', 'Close', 'Error') });
  const [first, success, fail] = [vi.fn(), vi.fn(), vi.fn()];
  TtSdk.rewardVideoAd({ id: 'v', success: first });
  app.tells('video.Load');
  app.tells('video.Close', { isEnded: true });
  app.tells('video.Load');
  TtSdk.rewardVideoAd({ id: 'other', success, fail });
  app.tells('video.Close', { isEnded: false });
  const counts = [first.mock.calls, success.mock.calls, fail.mock.calls, app.calls('video.show')];
  expect(counts.map(({ length }) => length)).toEqual([1, 0, 1, 2]);
});

// The first `Load` shows the banner. The one after `hideBannerAd` must not bring it back, but the
// second request does, with the same banner: one created, two shows, one hide. The error then goes
// to the `fail` of that second request, although the banner was made for the first.
test('Douyin’s banner comes when it has loaded, and then only when it is asked for', () => {
  const app = playIn(tt);
  const fail = vi.fn();
  TtSdk.showBannerAd({ id: 'b' });
  expect(app.calls('banner.show')).toEqual([]);
  app.tells('banner.Load');
  TtSdk.hideBannerAd();
  app.tells('banner.Load');
  TtSdk.showBannerAd({ fail });
  app.tells('banner.Error', {});
  const counts = [app.calls('createBannerAd'), app.calls('banner.show'), app.calls('banner.hide'), fail.mock.calls];
  expect(counts.map(({ length }) => length)).toEqual([1, 2, 1, 1]);
});

/**
 * Offers both ways of taking a picture, since apps differ in which they use, and the test merges
 * the calls of both. The broken height shows that fractions are dropped: 20.5 becomes a
 * `destHeight` of 20.
 */
const canvas = (width: number, tempFilePath = 'shot') => ({
  width,
  height: 20.5,
  toTempFilePathSync: vi.fn(() => tempFilePath),
  toTempFilePath: vi.fn((options: Options) => reply({ tempFilePath }, options)),
});
/**
 * The player refuses the album at first and then allows it on the settings page.
 */
const granted = { authorize: refuse({}), openSetting: { authSetting: { 'scope.album': true } } };

// A missing `shot` means that no picture may be taken, while `{}` asks for exactly one with
// whatever options. A missing `toast` means that the app must show none. `savePngToAlbum` has to
// resolve in every row, even when the app refuses a step.
test.each<[string, Platform, ReturnType<typeof canvas>, Calls, shot: object | undefined, toast?: string]>([
  ['HarmonyOS', wx, canvas(10), { getDeviceInfo: { platform: 'ohos' } }, { destHeight: 20, quality: 0.8 }, '朋友圈'],
  ['WeChat without a screen', wx, canvas(0), {}, undefined],
  ['QQ', qq, canvas(10), {}, { fileType: 'jpg', quality: '1.0' }, '快快分享吧'],
  ['Douyin, allowed after all', tt, canvas(10), granted, { fileType: 'jpg', quality: 1 }, '快快分享吧'],
  ['Douyin with a full album', tt, canvas(10), { saveImageToPhotosAlbum: refuse({}) }, {}, '截图保存失败'],
  ['Douyin without its question', tt, canvas(10), { ...granted, showModal: refuse({}) }, {}],
  ['OPPO', oppo, canvas(10), {}, { fileType: 'png' }, '快快分享吧'],
  ['OPPO without a file', oppo, canvas(10, ''), {}, {}],
])('saving the screen comes to an end in %s', async (_, platform, screen, answers, shot, toast) => {
  vi.spyOn(machine, 'canvas', 'get').mockReturnValue(screen as never);
  const { calls } = playIn(platform, answers);
  await Sdk.savePngToAlbum();
  const shots = [...screen.toTempFilePath.mock.calls, ...screen.toTempFilePathSync.mock.calls].flat();
  expect(shots).toMatchObject(shot ? [shot] : []);
  expect(calls('showToast').map(({ title }) => title)).toEqual(toast ? [expect.stringContaining(toast)] : []);
});

// The test calls no SDK method, so the listener for updates must already be in place when `playIn`
// returns.
test.each([
  [wx, true, 1],
  [tt, false, 0],
  [xhs, true, 0],
])('app %i has a newer version of the game, and the player wants it: %s', async (platform, confirm, times) => {
  const app = playIn(platform, { showModal: { confirm } });
  app.tells('updates.UpdateReady');
  await pass(0.05);
  expect(app.calls('updates.applyUpdate')).toHaveLength(times);
});

// The rejections tell the stages apart: 1 without the plugin, 2 when no timeline could be made, 3
// when the timeline reports an error. 0 means posted.
test('a post to the club waits until the timeline is ready, once in a run', async () => {
  const app = playIn(wx);
  vi.stubGlobal('requirePlugin', undefined);
  WxSdk.initMiniGameCommon();
  await expect(WxSdk.miniGamePushFeed('e', '')).rejects.toBe(1);
  const listeners: Record<string, () => void> = {};
  const line = app.thing('line', { pushFeed: null, on: (name: string, call: never) => (listeners[name] = call) });
  // The first attempt gives no timeline and later ones do, so a failed attempt must not be
  // remembered as final.
  const createGameTimeLine = vi.fn().mockReturnValueOnce(undefined).mockReturnValue(line);
  vi.stubGlobal('requirePlugin', () => ({ default: () => ({ canIUse: () => true, createGameTimeLine }) }));
  run(0.1);
  await expect(WxSdk.miniGamePushFeed('e', '')).rejects.toBe(2);
  const [broken, pushed] = (['error', 'ready'] as const).map((event) => {
    const pushing = WxSdk.miniGamePushFeed('e', 'q');
    expect(app.calls('line.pushFeed')).toEqual([]);
    // The event is sent without awaiting anything, so the listeners must be set by the time
    // `miniGamePushFeed` returns its promise.
    listeners[event]!();
    return pushing;
  });
  await expect(broken).rejects.toBe(3);
  // No event is sent for the last post: once the timeline is ready, posts go straight through.
  // With the one that waited, that makes two calls of `pushFeed`.
  expect([await pushed, await WxSdk.miniGamePushFeed('e', 'q')]).toEqual([0, 0]);
  expect(app.calls('line.pushFeed')).toMatchObject(Array(2).fill({ eventId: 'e', query: 'q' }));
});

test('the icon of another game is loaded once for each time that it is shown', async () => {
  const { calls } = playIn(wx);
  // Showing twice in a row loads once, and showing after a hide loads again: two loads, two shows,
  // one hide. The methods are called detached from `WxSdk`, so they can't rely on `this`.
  for (const step of [WxSdk.showGameIcon, WxSdk.showGameIcon, WxSdk.hideGameIcon, WxSdk.showGameIcon]) await step();
  expect(['load', 'show', 'hide'].map((name) => calls(`gameIcon.${name}`).length)).toEqual([2, 2, 1]);
});

test('a device that can’t show the welfare week says so, and remembers it', async () => {
  playIn(wx, { createPageManager: { load: () => Promise.reject(new Error('old')) } });
  await WxSdk.openUrl();
  expect([toasts, getItem(STORAGEKEY.WelfareWeek)]).toEqual([['当前设备暂不支持该活动'], 1]);
});

// A successful jump stays pending while the player is away and resolves with true on their return.
// A refused or absent call resolves with false at once, and the later return must not add a second
// result.
test.each<[Calls, boolean, string[]]>([
  [{}, true, []],
  [{ navigateToNative: refuse({}) }, false, ['跳转失败，请稍后重试。']],
  [{ navigateToNative: undefined }, false, [expect.stringContaining('版本过低')]],
])('JD’s shop with %j is visited: %s', async (answers, isVisited, told) => {
  const app = playIn(jd, answers);
  const done = vi.fn();
  void JdSdk.navigateToNative('pay').then(done);
  await pass(1);
  expect(done).toHaveBeenCalledTimes(isVisited ? 0 : 1);
  app.shows();
  await pass(0.05);
  expect([done.mock.calls, app.calls('showModal').map(({ content }) => content)]).toEqual([[[isVisited]], told]);
});

// The second launch has no task in its query, and this must not erase the "X" of the first. Both
// launches are reported all the same, each with its own query.
test('JD keeps the task that the player came for', () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  const app = playIn(jd, { getLaunchOptionsSync: { query: { assignmentParams: 'X' } } });
  Sdk.getLaunchOptions();
  app.answers({ getLaunchOptionsSync: { query: {} } });
  Sdk.getLaunchOptions();
  expect(JdSdk.getAssignmentParam()).toBe('X');
  expect(report.mock.calls.map(([, told]) => told)).toEqual([{ desc: '{"assignmentParams":"X"}' }, { desc: '{}' }]);
});

test('WeChat counts its files when the player has come to the hall', async () => {
  const report = vi.spyOn(analytics, 'reportTACommon');
  const getSavedFileList = (options: Options) => reply({ fileList: [{ size: 3 }] }, options);
  playIn(wx, { getFileSystemManager: { getSavedFileList } });
  host().arrived!();
  await pass(0.05);
  expect(report.mock.calls).toEqual([['file_cache', { fileCount: 1, totalSize: 3 }]]);
});

test('Alipay keeps the way by which the player came first', () => {
  const first = { query: { channel: 'farm' } };
  const app = playIn(alipay, { getLaunchOptionsSync: first });
  AlipaySdk.getLaunchOptionsSync();
  app.answers({ getLaunchOptionsSync: {} });
  expect(AlipaySdk.getLaunchOptionsSync()).toEqual(first);
});

const fails = (errNo: number) => ({ requestFeedSubscribe: refuse({ errNo }) });

// An answer without an error can still be a `Fail`, and then no toast appears. Of the three error
// numbers only 21100 gives `Event`; 1 stands for numbers without a text of their own, which get
// the general one.
test.each<[Calls, TTCommonCode, string[]]>([
  [{}, TTCommonCode.Success, []],
  [{ requestFeedSubscribe: {} }, TTCommonCode.Fail, []],
  [{ showModal: { confirm: false } }, TTCommonCode.Fail, ['授权取消']],
  [{ showModal: refuse({}) }, TTCommonCode.Fail, ['授权失败']],
  [fails(21100), TTCommonCode.Event, ['APP不支持该功能!']],
  [fails(10601), TTCommonCode.Fail, ['登录过期，请退出后重新登录!']],
  [fails(1), TTCommonCode.Fail, ['授权失败，请稍后重试!']],
])('a player subscribes to the feed, and Douyin answers %j', async (answers, code, told) => {
  playIn(tt, answers);
  expect([await TtSdk.requestFeedSubscribe(), toasts]).toEqual([code, told]);
});

test('a film that Douyin finds too short isn’t shared', async () => {
  playIn(tt, { shareAppMessage: refuse({ errNo: 21105 }) });
  // Reads the flag directly after each step, so starting and stopping must change it without
  // waiting for the app.
  const isFilming = [TtSdk.recorderStart, TtSdk.recorderStop].map((step) => {
    step();
    return TtSdk.inRecordScreen;
  });
  expect([isFilming, await TtSdk.shareAppMessage('f'), toasts]).toEqual([
    [true, false],
    false,
    ['录屏小于3s，无法分享'],
  ]);
});

// The picture is `floor(3 * chance + 1.5)`: 0 gives 1, 0.17 gives floor(2.01) = 2, and 0.84 gives
// floor(4.02) = 4. As the chance stays below 1, the result can't reach 5.
test.each([
  [0, 1],
  [0.17, 2],
  [0.84, 4],
])('Huawei shares one of four pictures: the random number %f chooses picture %i', async (chance, picture) => {
  vi.spyOn(Math, 'random').mockReturnValue(chance);
  const { calls } = playIn(hw);
  const success = vi.fn();
  Sdk.share(success);
  // `success` comes 0.1 seconds after the app's answer, so it is still missing at 0.05 and there
  // by 0.15.
  await pass(0.05);
  expect(success).not.toHaveBeenCalled();
  await pass(0.1);
  expect(success).toHaveBeenCalledOnce();
  const imagePath = `/images/share-picture/mibo-rally-${picture}.jpg`;
  expect(calls('serviceShare')).toMatchObject([{ shareType: 2, imagePath }]);
});

// While the app lacks the call, nothing is remembered, so the first question leaves the way open
// for the later ones. Those two share one promise, which gives an empty text when the limit of 3
// seconds runs out.
test('Huawei is asked for the device’s number once, answered or not; apps without the call each time', async () => {
  const app = playIn(hw, { getOAID: undefined });
  await HuaweiSdk.getOaid();
  app.answers({ getOAID: silence });
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  // Registered before the assertion, so that real timers return even if it fails.
  onTestFinished(() => void vi.useRealTimers());
  const asked = [HuaweiSdk.getOaid(), HuaweiSdk.getOaid()];
  vi.advanceTimersByTime(3 * SECOND);
  expect([await Promise.all(asked), app.calls('getOAID').length]).toEqual([['', ''], 1]);
});

test('Xiaohongshu shares into WeChat where it can', () => {
  const { calls } = playIn(xhs);
  Sdk.share(() => {});
  expect([calls('shareToWechatMessage').length, calls('shareAppMessage').length]).toEqual([1, 0]);
});
