/*
 * Runs `AdManager` on the older classes and checks, app by app, which answers a request gets.
 * `watch` collects them as short texts in a list of its own for each request, while the mocked
 * `reportTACommon` shows what was reported, including answers that `OlderPath` kept from the
 * caller. The fakes need both game time and real time to finish, so `watch` lets both pass before
 * it returns.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { EMITKEY } from '#core/events/emit-key';
import { I18n } from '#core/text/i18n';
import { assets, events } from '#engine';
import { answers, pass } from '#engine/testing';
import type { Entry } from '#host/host';
import { playInApp } from '#host/native/testing/play-in-app';
import { playIn } from '#host/testing';
import type { VideoEnd } from '#host/testing/video';
import { LoginEvent } from '#net/login';
import { enterServer } from '#net/testing';
import { AdManager } from '../ad-manager';
import { GetVedioID } from '../ad-service-config';
import { AdActionType, AdSource, AdState, WXPolicyState } from '../ads.api';

// Vitest moves this call above the imports, so `AdManager` already sees the flag as false when it
// loads. The rest of the module stays real.
vi.mock('#core/environment/build-only', async (own) => ({ ...(await own<object>()), _adV2Flag: false }));

await enterServer();
await assets.open('content/resources.json');
await I18n.instance.init();

const report = vi.spyOn(analytics, 'reportTACommon').mockReturnValue();
/**
 * Keeps the `result` of each 'ad_end' and drops other reports, such as 'ad_start'. A success is
 * reported as 'show', not as a number.
 */
const results = () => report.mock.calls.flatMap(([key, told]) => (key === 'ad_end' ? told!.result : []));
const toasts: string[] = [];
events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));
beforeEach(() => {
  report.mockClear();
  toasts.length = 0;
});

type App = keyof typeof Platform;

/** Asks for a video. Returns a list that collects all answers. */
async function watch(manager: AdManager, seconds = 0.7): Promise<string[]> {
  const heard: string[] = [];
  manager.watchAdV2({
    source: AdSource.getProp,
    source_extra: { action: AdActionType.general },
    selfHandleFallback: true,
    success: () => heard.push('reward'),
    // The enum maps numbers back to names: state 2 with code -501 becomes 'Error -501', and state
    // 5 without a code becomes 'AdToShare'. A code of 0 is left out as well.
    fail: (state, code) => heard.push(`${AdState[state!]} ${code || ''}`.trim()),
  });
  await answers();
  await pass(seconds);
  // The fakes close their videos after a moment of real time.
  await new Promise((done) => setTimeout(done));
  await answers();
  return heard;
}

test.each<App>(['wx', 'tt', 'qq', 'oppo', 'vivo', 'hw', 'ks', 'alipay', 'jd'])(
  'in %s a video rewards its own request, and not the one before, which the player quit',
  async (name) => {
    const app = playIn(Platform[name]);
    app.videos.push('quit');
    const manager = new AdManager();
    // Both lists are compared after the second request, so a reward that went to the first one by
    // mistake would show up as ['Exit', 'reward'].
    expect([await watch(manager), await watch(manager)]).toEqual([['Exit'], ['reward']]);
    expect([results(), app.calls('video.show').length]).toEqual([[AdState.Exit, 'show'], 2]);
  },
);

const told = (errCode: number): VideoEnd => ({ errCode });
const refused: VideoEnd = { errCode: 7, at: 'show', only: 'rejects' };

// An answer with a comma means two calls for one request. `OlderPath` lets the first failure and
// the first success through separately, so 'Error 1003,reward' is a failure followed by a reward.
test.each<[App, VideoEnd[], string]>([
  ['wx', [told(5019)], 'AdToShare'],
  ['wx', [told(1003)], 'Error 1003,reward'],
  ['wx', [refused], 'reward'],
  ['wx', [refused, refused], 'RepeatFail 1'],
  ['wx', [refused, 'silent'], 'RepeatFail 2'],
  ['tt', [told(1003)], 'AdToShare'],
  ['tt', [refused, refused], 'RepeatFail'],
  ['qq', [told(1006)], 'AdToShare'],
  ['qq', [refused], 'reward'],
  ['oppo', [told(1001)], 'AdToShare'],
  ['oppo', [refused], 'RepeatFail'],
  ['vivo', [told(1004)], 'Error'],
  ['hw', [told(1002)], 'AdToShare'],
  ['hw', [refused], ''],
  ['ks', [refused], 'reward'],
  ['ks', [refused, refused], 'RepeatFail'],
  ['alipay', [told(1)], 'NoAd'],
  ['alipay', [told(62001)], 'AdToShare'],
  ['alipay', [refused], 'Error'],
  ['jd', [told(300003)], 'AdToShare'],
  ['jd', [told(7)], 'Error 7,reward'],
  ['jd', [refused, refused], 'RepeatFail 1'],
  ['xhs', [], 'NoAd'],
])('in %s, %j gives "%s"', async (name, ends, answer) => {
  playIn(Platform[name]).videos.push(...ends);
  // More time than the usual 0.7 seconds, because some rows need a second try or have a video that
  // stays silent.
  expect((await watch(new AdManager(), 5.2)).join()).toBe(answer);
});

test.each([
  ['android', 'watched', 'reward'],
  ['android', 'closed', 'Exit'],
  ['ios', 1004, 'AdToShare'],
  ['android', 3, 'Error'],
] as const)('the partner’s video on %s: %s', async (os, end, answer) => {
  playInApp(os, { videos: [end] });
  expect(await watch(new AdManager(), 1.2)).toEqual([answer]);
});

test('an app’s further answers are only reported', async () => {
  const app = playIn(Platform.tt);
  const heard = await watch(new AdManager());
  // The request has its reward by now. The next success is a `DuplicateSucc`; the first failure
  // becomes `Succ2Fail`, since it follows a success; the second failure is a `DuplicateFail`. None
  // of them reaches the caller.
  for (const isEnded of [true, false, false]) app.video.closes({ isEnded });
  expect([heard, toasts]).toEqual([['reward'], []]);
  expect(results()).toEqual(['show', AdState.DuplicateSucc, AdState.Succ2Fail, AdState.DuplicateFail]);
});

test('when an app throws an error, the request fails and the next one is possible', async () => {
  // Without this function the app throws as soon as a video is created. `showAdVideo` catches that
  // and calls `fail`, and the second request shows that the manager isn't left busy.
  playIn(Platform.tt, { createRewardedVideoAd: undefined });
  const manager = new AdManager();
  expect([await watch(manager), await watch(manager)]).toEqual([['Error -501'], ['Error -501']]);
  expect(toasts[0]).toBe('广告获取失败，请稍后再试。');
});

test('the wish that WeChat sends with the video after the login decides between video and sharing', async () => {
  const app = playIn(Platform.wx);
  const manager = new AdManager();
  // The login makes `OlderPath` create the app's class and preload a video. Without it there would
  // be no video yet to tell a wish.
  LoginEvent.emit({} as Entry);
  const wishes = (loaded?: object) => {
    app.video.tells('Load', loaded);
    return [manager.wxIsPolicy(), manager.wxIsPolicyShare(), manager.wxIsPolicyReward()].map(Number).join('');
  };
  // The digits stand for any wish, sharing and reward. With both values at 1 sharing wins, hence
  // 110 and not 111. The last load brings no data and leaves the wish before it in place.
  expect([{ rewardValue: 1 }, {}, { shareValue: 1, rewardValue: 1 }, undefined].map(wishes).join()).toBe(
    '101,000,110,110',
  );

  // The wish for sharing is still in force, so the request opens the share dialog and no video is
  // shown. The reward is there once the app is back in front.
  const heard = await watch(manager);
  app.shows();
  expect([heard, app.calls('shareAppMessage').length, app.calls('video.show')]).toEqual([['reward'], 1, []]);
  manager.reportShareActionBehavior(WXPolicyState.Share, 'friend');
  // `rewardValue` is 0 although the load told 1, in line with sharing having won over the reward.
  const common = { adunit: GetVedioID(), sceneID: 1, strategy: 1, shareValue: 1, rewardValue: 0 };
  expect(app.calls('video.reportShareBehavior')).toEqual([
    { operation: 6, currentShow: 1, inviteUser: 'friend', ...common },
  ]);
});
