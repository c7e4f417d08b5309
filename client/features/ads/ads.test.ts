/*
 * Plays requests for videos through a real `AdManager`, against a fake app and a fake server.
 * `watchInWeChat` queues how the coming videos end and then asks for one; `watch` asks again with
 * the same manager and app. The tests then drive the app, by closing its video or bringing the
 * page back, and check the callbacks, the toasts and the calls that the app received. Toasts and
 * server failures are shared by the tests and cleared before each.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { PayState } from '#core/player/pay-state';
import { getItem, setItem } from '#core/save/items';
import { getUserData } from '#core/save/save';
import { STORAGEKEY } from '#core/save/storage-key';
import { GameMapOption, setBaseConfig } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { assets, events } from '#engine';
import { clearStage, page, pass, until } from '#engine/testing';
import type { Entry } from '#host/host';
import { NativeBridge } from '#host/native/native-bridge';
import { playIn } from '#host/testing';
import type { VideoEnd } from '#host/testing/video';
import { LoginEvent } from '#net/login';
import { enterServer } from '#net/testing';
import { DAY, MINUTE } from '#schema/times';
import { AdManager } from './ad-manager';
import { GetVedioID } from './ad-service-config';
import { AdActionType, AdSource, AdState, WXPolicyState } from './ads.api';
import { AdsDataManager } from './ads-data-manager';
import { reportAfAd } from './partner-milestones';

const { server } = await enterServer();
await assets.open('content/resources.json');
await I18n.instance.init();

const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
beforeEach(() => {
  clearStage();
  toasts.length = 0;
  server.failures.set({});
});

/** Asks for a video in WeChat. `videos` tells how each one ends. */
function watchInWeChat(manager: AdManager, ...videos: VideoEnd[]) {
  const app = playIn(Platform.wx);
  app.videos.push(...videos);
  return {
    app,
    shown: (times = 1) => until(() => expect(app.calls('video.show')).toHaveLength(times), 1),
    behaviors: () => app.calls('video.reportShareBehavior').map(({ operation }) => operation),
    ...watch(manager),
  };
}

/**
 * Each call makes its own pair of mocks, so a test with several requests can tell which of them
 * got an answer.
 */
function watch(manager: AdManager, selfHandleFallback = false) {
  const [success, fail] = [vi.fn(), vi.fn()];
  const source_extra = { action: AdActionType.dailyLevel };
  manager.watchAdV2({ source: AdSource.getProp, source_extra, success, fail, selfHandleFallback });
  return { success, fail };
}

test('a player who watches a video in WeChat gets the reward once, and the video is counted', async () => {
  const manager = new AdManager();
  const { app, shown, behaviors, success, fail } = watchInWeChat(manager, 'playing', 'playing');
  await shown();
  expect(app.calls('createRewardedVideoAd')[0]).toMatchObject({ adUnitId: GetVedioID(), multiton: true });
  expect(success).not.toHaveBeenCalled();

  GameManager.instance.gameStart();
  app.video.closes({ isEnded: true });
  // The app tells of the same close twice, and the reward must still come once.
  app.video.closes({ isEnded: true });
  expect(success).toHaveBeenCalledTimes(1);
  expect(fail).not.toHaveBeenCalled();
  // Only the first three are compared, because the second close may add reports of its own.
  expect(behaviors().slice(0, 3)).toEqual([WXPolicyState.Show, WXPolicyState.Success, WXPolicyState.Click]);
  expect(GameManager.instance.gameAdCount).toBe(1);
  // The count reaches the server by a request, so it has to be waited for, unlike the reward
  // above.
  await vi.waitFor(() => expect(server.store.table('ads').get(getUserData().userID)).toBe(1));

  // The same video object shows the next video.
  const next = watch(manager);
  await shown(2);
  // A close without any result counts as watched to the end here.
  app.video.closes();
  expect(next.success).toHaveBeenCalledTimes(1);
});

// 1001 and 1003 are errors after which another try is made, so the first row needs two ends for
// one request. The 'playing' that the test adds behind them is left for the request that follows.
test.each<[VideoEnd[], AdState, number, string]>([
  [[{ errCode: 1001 }, { errCode: 1003 }], AdState.RepeatFail, -103, '广告获取失败，请稍后再试.错误码：-103'],
  [['silent'], AdState.Error, -1, '广告获取失败，请稍后再试错误码：-1'],
])('a video that ends as %j brings no reward, and the next one has a chance', async (ends, state, code, toast) => {
  const manager = new AdManager();
  const { shown, success, fail } = watchInWeChat(manager, ...ends, 'playing');
  // Comparing the whole list of calls also proves that two failed tries give the caller a single
  // failure.
  await until(() => expect(fail.mock.calls).toEqual([[state, code]]));
  expect([success.mock.calls, toasts]).toEqual([[], [toast]]);
  watch(manager);
  await shown();
});

test('a player who leaves before the end of the video gets nothing', async () => {
  const { app, shown, behaviors, success, fail } = watchInWeChat(new AdManager(), 'playing');
  await shown();
  app.video.closes({ isEnded: false });
  expect(success).not.toHaveBeenCalled();
  expect(fail.mock.calls[0]![0]).toBe(AdState.Exit);
  expect(toasts).toEqual(['中途退出，不下发游戏奖励']);
  // The full list, so an early close sends `Close` where a watched video sends `Success`, and
  // nothing else differs.
  expect(behaviors()).toEqual([WXPolicyState.Show, WXPolicyState.Close, WXPolicyState.Click]);
});

test('when WeChat has no video, players can share instead, unless the caller handles that itself', async () => {
  const manager = new AdManager();
  // One end for each of the two requests below: 1004 leads to sharing without a second try.
  const { app, success } = watchInWeChat(manager, { errCode: 1004 }, { errCode: 1004 });
  await vi.waitFor(() => expect(app.calls('shareAppMessage')).toHaveLength(1));
  expect(success).not.toHaveBeenCalled();
  // The player comes back from sharing. The reward waits for this, as the check before it shows.
  page.emit('show');
  expect(success).toHaveBeenCalledTimes(1);

  const own = watch(manager, true);
  await vi.waitFor(() => expect(own.fail).toHaveBeenCalledWith(AdState.AdToShare, 1004));
  // Still the one from the first request: with `selfHandleFallback` the caller gets `AdToShare`
  // and no sharing is opened for it.
  expect(app.calls('shareAppMessage')).toHaveLength(1);
});

test('only one video is shown at a time, but after ten seconds the next request gets a chance', async () => {
  const manager = new AdManager();
  const { app, shown, ...first } = watchInWeChat(manager, 'playing');
  await shown();
  const second = watch(manager);
  // Just over the 10,000 milliseconds after which `guardProcessing` drops a request that isn't
  // over. The second request came before that and was told to wait, which is the only toast.
  await pass(10.1);
  const third = watch(manager);
  await shown(2);
  expect(toasts).toEqual(['加载中, 请稍后...']);
  app.video.closes();
  // The close belongs to the third request alone. The dropped first one must not be paid by a
  // video that was shown for another.
  expect([first, second, third].map(({ success }) => success.mock.calls.length)).toEqual([0, 0, 1]);
});

test('without a network the player is told so at once', async () => {
  // Only the request for the server's time fails. That is enough to refuse the video, with the
  // code -503 rather than the status 502.
  server.failures.set({ '/mibo/v1/server_time': { status: 502 } });
  const { fail } = watchInWeChat(new AdManager());
  await vi.waitFor(() => expect(fail).toHaveBeenCalledWith(AdState.Error, -503));
  expect(toasts).toEqual(['网络错误，请稍后重试~']);
});

interface Peace extends Pick<Entry, 'free_ad'> {
  adFree?: boolean;
  absent?: GameMapOption;
}

// The purchase ends 60 seconds from now. `Date.now()` is divided by 1000 because `end` is in
// seconds, and `checkAdFree` wants it to be later than the server's time and `type` to be above 0.
test.each([
  ['in a browser', Platform.web, {}, []],
  ['with an ad-free card', Platform.wx, { adFree: true }, ['免广告特权生效！']],
  ['in a game without videos', Platform.wx, { absent: GameMapOption.noShareVideo }, []],
  ['with a purchase in the partner’s app', Platform.ios, { free_ad: { type: 1, end: Date.now() / 1000 + 60 } }, []],
])('the reward needs no video %s', (_, platform, { adFree = false, absent, free_ad }: Peace, told) => {
  const manager = new AdManager();
  playIn(platform);
  PayState.instance.adFree = adFree;
  setBaseConfig({ absent });
  LoginEvent.emit({ free_ad } as Entry);
  const { success } = watch(manager);
  // The card and the switches are put back before anything is checked, so a failed check doesn't
  // carry them into later tests. It works because the decision is made within `watchAdV2`, without
  // waiting.
  PayState.instance.adFree = false;
  setBaseConfig({});
  expect(success).toHaveBeenCalledTimes(1);
  expect(toasts).toEqual(told);
});

test('a login without a purchase leaves videos as they are', async () => {
  const manager = new AdManager();
  // `setAdsBuyData` turns null into type 0 and end 0, for which `checkAdFree` is false, so the
  // video is shown.
  LoginEvent.emit({ free_ad: null } as Entry);
  await watchInWeChat(manager, 'playing').shown();
});

test('the partner hears of new players who watch many videos', () => {
  playIn(Platform.android);
  const call = vi.spyOn(NativeBridge, 'callNative').mockReturnValue();
  getUserData().registerTime = `${Date.now()}`;
  for (let count = 1; count <= 21; count++) reportAfAd();
  const names = call.mock.calls.map(([name, told]) => `${name} ${(told as { eventKey: string }).eventKey}`);
  expect(names).toEqual([...Array(3).fill('eventReportCn '), 'dasmirEventReport af_ad20,af_ad20', 'eventReportCn ']);

  // Registered a day and a minute ago, the player no longer counts as new: the 22nd report leaves
  // `times` at 21.
  getUserData().registerTime = `${Date.now() - DAY - MINUTE}`;
  reportAfAd();
  expect(getItem(STORAGEKEY.AdInfo).times).toBe(21);
});

test('a run that keeps its session knows what the player bought in an earlier run', () => {
  const earlier = new AdsDataManager();
  earlier.setAdsBuyData({ type: 1, end: Number.MAX_SAFE_INTEGER });
  // No login is emitted here. The new manager has nothing in memory, so `checkAdFree` reads what
  // the earlier one stored.
  expect(new AdsDataManager().checkAdFree()).toBe(true);
  earlier.setAdsBuyData();
  expect(new AdsDataManager().checkAdFree()).toBe(false);
  // Earlier versions have stored the purchase on devices in this form.
  setItem(STORAGEKEY.AdsBuyData, '{"type":1,"end":9007199254740991}');
  expect(new AdsDataManager().checkAdFree()).toBe(true);
});
