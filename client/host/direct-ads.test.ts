/*
 * These tests play rewarded videos in faked apps and compare what the caller hears with how the
 * video ended. A list of endings is queued in the fake, `watch` asks for a video, and the
 * listeners or the rejected calls lead to one outcome or none. Later tests send events to the
 * video by hand, and the last ones cover other kinds of advertisements.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Platform } from '#core/environment/platform-utils';
import { Audio } from '#core/sound/audio';
import { I18n } from '#core/text/i18n';
import { assets } from '#engine';
import { answers, headless } from '#engine/testing';
import * as ads from './direct-ads';
import { playInApp } from './native/testing/play-in-app';
import { playIn } from './testing';
import type { VideoEnd } from './testing/video';

headless();
await assets.open('content/resources.json');
// A player who quits is told so in a translated message, so the texts have to be ready.
await I18n.instance.init();
const playBGM = vi.spyOn(Audio, 'playBGM').mockReturnValue();
beforeEach(() => {
  // Clears the recorded calls but keeps the replacement, so no music plays in later tests.
  playBGM.mockClear();
});

/** Videos are kept for the run, so each test has an ad unit of its own. */
let places = 0;

async function watch(id = `place-${++places}`) {
  const heard: unknown[] = [];
  // A whole error object is noted as "refused", while words and bare codes are kept. This shows
  // whether a failure came from a rejected call or from a listener.
  const hear = (reason: unknown) => heard.push(typeof reason === 'object' ? 'refused' : reason);
  const isBegun = ads.watchAdVideo({ id, success: () => hear('reward'), fail: hear, nofit: hear });
  await answers();
  // The fakes close their videos by the real clock.
  await new Promise((done) => setTimeout(done));
  return { id, isBegun, heard };
}

const SHOWING = { errCode: 7, errMsg: "can't invoke load() while video-ad is showed" };

// An ending is used up by one attempt. In oppo the first show fails with 7 and the reload
// succeeds, so there is a reward; in vivo both fail, and the caller gets the second error. Huawei
// isn't retried, and its listener passes on the bare 7. Code 1005 counts as "no-fit" at once.
// Alipay has no maker here, so the call returns true and nothing is heard.
test.each<[keyof typeof Platform, VideoEnd[], isBegun: boolean, unknown[]]>([
  ['wx', [], true, ['reward']],
  ['qq', ['quit'], true, ['quit']],
  ['ks', [], true, ['reward']],
  ['tt', [{ errCode: 1005 }], true, ['no-fit']],
  ['oppo', [{ errCode: 7 }], true, ['reward']],
  ['vivo', [{ errCode: 7 }, { errCode: 7 }], true, ['refused']],
  ['wx', [SHOWING, { errCode: 7 }], true, []],
  ['hw', [], true, ['reward']],
  ['hw', [{ errCode: 7 }], true, [7]],
  ['alipay', [], true, []],
  ['web', [], false, ['reward']],
])('the outcome of a video in %s that ends as %j', async (name, ends, isBegun, heard) => {
  playIn(Platform[name]).videos.push(...ends);
  expect(await watch()).toMatchObject({ isBegun, heard });
});

test('without an ad unit the reward is free; an app that makes no video counts as having none that fits', async () => {
  playIn(Platform.wx, { createRewardedVideoAd: undefined });
  expect(await watch('')).toMatchObject({ isBegun: false, heard: ['reward'] });
  expect(await watch()).toMatchObject({ isBegun: false, heard: ['no-fit'] });
});

test('an ad unit has one video, which answers its latest caller, unless that keeps the former listeners', async () => {
  const app = playIn(Platform.hw);
  // Keeps the video open, so that a second caller can come before it ends.
  app.videos.push('playing');
  const first = await watch();
  const second = await watch(first.id);
  const third = vi.fn();
  // With `renew` false the second caller's listeners stay, and the entry that comes back is
  // theirs.
  const { video, close, error } = ads.preloadVideoAd(first.id, third, third, third, false);
  expect([video, close, error]).toEqual([app.video.api, expect.any(Function), expect.any(Function)]);
  app.video.closes();
  expect([first.heard, second.heard, third.mock.calls]).toEqual([[], ['reward'], []]);
  // Both calls of `watch` show the one video, so there are two shows but one creation.
  expect(['createRewardedVideoAd', 'video.show'].map((call) => app.calls(call).length)).toEqual([1, 2]);
});

test('a player who quits is noticed, also when the app confirms only afterwards that the video was shown', async () => {
  const app = playIn(Platform.oppo);
  app.videos.push('silent');
  const { heard } = await watch();
  // The show is still unconfirmed, so other failures would be left to that try. Quitting is
  // exempt, or the caller would never hear of it.
  app.video.closes({ isEnded: false });
  expect(heard).toEqual(['quit']);
});

test('WeChat is told how its wish for a video went, and the music comes back', async () => {
  const app = playIn(Platform.wx);
  app.videos.push('playing');
  const { id } = await watch();
  app.video.tells('Load', { shareValue: 1, rewardValue: 1 });
  expect([ads.wxIsPolicy(), ads.wxIsPolicyShare(), ads.wxIsPolicyReward()]).toEqual([true, true, false]);
  app.video.tells('Close', { isEnded: false });
  // The caller already had its outcome when the player quit. The listener still reports this error
  // to WeChat and starts the music again.
  app.video.tells('Error', { errCode: 1005 });
  const told = app.calls('video.reportShareBehavior');
  expect(told.map(({ operation }) => operation)).toEqual([1, 3, 2, 5]);
  const fields = { currentShow: 0, strategy: 1, adunit: id, scenelD: 1, rewardValue: 1, shareValue: 0 };
  expect(told[1]).toEqual({ operation: 3, ...fields });
  expect(playBGM.mock.calls).toEqual([['sdk close'], ['sdk error']]);
});

test.each([
  ['android', 1],
  ['ios', 0],
] as const)('other kinds of advertisements in our app on %s', (os, count) => {
  const { partner } = playInApp(os);
  // Outside Android these functions find no SDK and do nothing, which is why iOS counts 0 calls.
  for (const act of [ads.showInterstitialAd, ads.showFullScreenAd, ads.showBigImageAd, ads.hideBigImageAd])
    act({ tag: 'a' });
  const calls = ['showInterstitial', 'showFullScreenAd', 'showBigImage', 'hideBigImage'];
  expect(calls.map((call) => partner.calls(call).length)).toEqual(Array(4).fill(count));
});

// The banner goes through Douyin's own SDK, so the fake has to see one created and then hidden.
test('only Douyin has a banner', () => {
  const app = playIn(Platform.tt);
  ads.showBannerAd();
  ads.hideBannerAd();
  expect(['createBannerAd', 'banner.hide'].map((call) => app.calls(call).length)).toEqual([1, 1]);
});
