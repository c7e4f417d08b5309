/*
 * Runs the real adapters behind the service, each against a fake of its app. `serve` sets up the
 * app, the queue of how its videos will go, and the service; requests then collect their answers
 * as short strings. `wait` lets the game's time and the fakes move on, while adding to
 * `machine.time` makes a request old at one stroke. The first group holds for the apps in its
 * table alike, and the tables and tests after it pin down where the apps differ.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import * as analytics from '#core/analytics/analytics';
import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { headless, pass } from '#engine/testing';
import { playIn } from '#host/testing';
import type { Calls } from '#host/testing/fake-app';
import type { VideoEnd } from '#host/testing/video';
import { SECOND } from '#schema/times';
import { AdService } from '../ad-service';
import { adConfigProvider } from '../ad-service-config';
import { AdActionType, AdSource, AdState } from '../ads.api';
import { XhsAdapter } from './xhs-adapter';

const machine = headless();
const report = vi.spyOn(analytics, 'reportTACommon').mockReturnValue();
/**
 * What was told with each report of one kind, in the order of sending.
 */
const reported = (key: string) => report.mock.calls.flatMap(([each, told]) => (each === key ? [told] : []));
// The switch is static and the last test turns it on, so it has to be reset for each test.
beforeEach(() => {
  XhsAdapter.OFFLINE = false;
});
afterEach(() => report.mockClear());

type App = keyof typeof Platform;

/**
 * `ends` says how the next videos go, one entry for each. When the queue is used up, further
 * videos are watched to the end. `answers` replaces what the app's own calls give back. The app
 * must be in place before `init`, which asks for the platform.
 */
function serve(name: App, ends: VideoEnd[] = [], answers: Calls = {}) {
  const app = playIn(Platform[name], answers);
  app.videos.push(...ends);
  const service = new AdService();
  service.init(adConfigProvider, { debug() {}, info() {}, warn() {}, error() {} });
  /** Asks for a video. Returns a list that collects all answers. */
  const request = (adSlotId?: string): string[] => {
    const heard: string[] = [];
    service.showAdVideo({
      adSlotId,
      source: AdSource.getProp,
      source_extra: { action: AdActionType.general },
      success: () => heard.push('reward'),
      // A missing code or 0 leaves only the name of the state, so a player who quits gives "Exit"
      // and a refusal gives "Processing -102".
      fail: (state, code) => heard.push(`${AdState[state!]} ${code || ''}`.trim()),
    });
    return heard;
  };
  // Apps create their videos by one of these two calls, so both are gathered, with the arguments
  // of each call.
  const made = () => [...app.calls('createRewardedVideoAd'), ...app.calls('createRewardedAd')];
  return { app, request, made, adapter: service.adapter! };
}

/** Lets frames pass, and then real time, in which the fakes close their videos. */
async function wait(seconds: number): Promise<void> {
  await pass(seconds);
  // A timer without delay runs after the promise callbacks that are already waiting, so their
  // answers have arrived when this returns.
  await new Promise((done) => setTimeout(done));
}

/**
 * Without `at` the video fails before it is shown. `only` limits the failure to one of its two
 * ways: the error event or the rejected promise.
 */
const error = (errCode: number, more: { at?: 'show'; only?: 'tells' | 'rejects' } = {}) => ({ errCode, ...more });
const unit = (name: App) => release.videos[Platform[name]];

// The second column is exactly what the app must be asked for when a video object is created. The
// third is what a request has heard when its video stays silent and the next request comes.
describe.each<[App, asked: object, silence: string[]]>([
  ['wx', { adUnitId: unit('wx'), multiton: true, disableFallbackSharePage: false }, ['Error -1']],
  ['tt', { adUnitId: unit('tt'), multiton: false }, ['Error -1']],
  ['qq', { adUnitId: unit('qq') }, []],
  ['ks', { adUnitId: unit('ks') }, []],
  ['oppo', { adUnitId: unit('oppo') }, []],
  ['vivo', { posId: unit('vivo') }, []],
  ['hw', { adUnitId: unit('hw') }, []],
  ['alipay', { adUnitId: unit('alipay'), multiton: false }, []],
  ['jd', { linkId: unit('jd'), advTimerId: release.jd.advTimers[0] }, []],
  ['xhs', { adUnitId: unit('xhs'), multiton: true }, ['RepeatFail -1']],
])('in %s', (name, asked, silence) => {
  // The load event comes when both requests are over, as from an app that loads its next video by
  // itself. After five more seconds there must still be only two shows. JD makes an object for
  // each request, the others in the table keep one.
  test('a video is watched, the player quits the next one, and no other plays by itself', async () => {
    const { app, request, made } = serve(name, ['watched', 'quit']);
    const first = request();
    await wait(0.1);
    const second = request();
    await wait(0.1);
    app.video.tells('Load', {});
    await wait(5.1);
    expect([first, second]).toEqual([['reward'], ['Exit']]);
    expect(made()).toEqual(name === 'jd' ? [asked, asked] : [asked]);
    expect(app.calls('video.show')).toHaveLength(2);
    expect(reported('ad_end')).toMatchObject([{ result: 'show' }, { result: AdState.Exit, err_code: -1 }]);
  });

  // After eleven seconds the first request is past the limit of ten, so the second is let through.
  // Where the third column is empty, the first is dropped without an answer.
  test('a video that never ends blocks the next request for ten seconds at most', async () => {
    const { app, request } = serve(name, ['silent']);
    const first = request();
    await wait(11);
    const second = request();
    // The adapter for Xiaohongshu asks only once, and then waits for this event.
    if (name === 'xhs') app.video.tells('Load');
    await wait(0.1);
    expect([first, second]).toEqual([silence, ['reward']]);
  });

  // The time jumps without a frame, so anything the old request still has planned can come due
  // only while the new video plays. The counts of loads, shows and destroyed objects must
  // therefore stay the same for six seconds. Then the close event may reward only the new request.
  test('an old request never interferes with the new one', async () => {
    const { app, request } = serve(name, [error(7), 'playing']);
    const old = request();
    await wait(0.1);
    machine.time += 10 * SECOND;
    const next = request();
    if (name === 'xhs') app.video.tells('Load');
    await wait(0.1);
    const asked = () => ['load', 'show', 'destroy'].map((call) => app.calls(`video.${call}`).length);
    const before = asked();
    await wait(6);
    expect([asked(), next]).toEqual([before, []]);
    app.video.closes({ isEnded: true, isCompleted: true });
    // The old request may have heard of its failure, depending on the app, but never of a reward.
    expect([old.includes('reward'), next]).toEqual([false, ['reward']]);
  });
});

// biome-ignore format: a table
test.each<[App, VideoEnd[], answer: string, objects: number]>([
  ['wx', [error(1004)], 'AdToShare 1004', 1],
  ['wx', [error(1003)], 'reward', 1],
  ['wx', [error(1001), error(1003, { at: 'show' })], 'RepeatFail -103', 2],
  ['tt', [error(120002)], 'AdToShare 120002', 1],
  ['tt', [error(1003, { at: 'show' })], 'AdToShare 1003', 1],
  ['tt', [error(20000)], 'reward', 1],
  ['tt', [error(1001), error(7)], 'RepeatFail -103', 2],
  ['tt', [error(1004, { only: 'rejects' })], '', 1],
  ['qq', [error(1004)], 'RepeatFail -103', 1],
  ['qq', [error(1004, { only: 'tells' })], '', 1],
  ['ks', [error(1004)], 'reward', 2],
  ['ks', [error(7), error(7)], 'RepeatFail -103', 2],
  ['ks', [error(7, { only: 'tells' })], '', 1],
  ['oppo', [error(1004, { only: 'tells' })], 'Error 1004', 1],
  ['oppo', [error(7, { at: 'show', only: 'rejects' })], 'Error 7', 1],
  ['vivo', [error(1004)], 'reward', 1],
  ['vivo', [error(7), error(7, { at: 'show' })], 'RepeatFail -103', 1],
  ['hw', [error(1002)], 'AdToShare 1002', 1],
  ['hw', [error(1003, { at: 'show' })], 'Error 1003', 1],
  ['hw', [error(1004, { at: 'show', only: 'rejects' })], '', 1],
  ['alipay', [error(62001)], 'AdToShare 62001', 1],
  ['alipay', [error(61001)], 'Error 61001', 1],
  ['alipay', [error(61000, { only: 'rejects' })], 'Error 61000', 1],
  ['jd', [error(1004)], 'AdToShare 1004', 2],
  ['jd', [error(5020, { at: 'show', only: 'rejects' })], 'AdToShare 5020', 2],
  ['jd', [error(5020, { at: 'show' })], 'Error 5020', 2],
  ['jd', [error(1001)], 'reward', 2],
  ['jd', [error(1001), error(1001, { at: 'show', only: 'rejects' })], 'RepeatFail 1001', 2],
])('in %s, %j gives "%s", after the next request %i objects were made', async (name, ends, answer, objects) => {
  // Each row gives the ways in which videos fail, what the first request hears, and the objects
  // made for both requests together. For vivo, `error(1004)` gives "reward" with 1 object, so the
  // second try and the next request use the object of the first. An empty answer means that the
  // first request was still open and gave way only after the jump of ten seconds. `join` would
  // show a second answer behind a comma.
  const { request, made } = serve(name, ends);
  const heard = request();
  await wait(0.7);
  machine.time += 10 * SECOND;
  const next = request();
  await wait(0.1);
  expect([heard.join(), next, made().length]).toEqual([answer, ['reward'], objects]);
});

// Apps tell in different ways whether a video was watched. In Kuaishou a count of 0 outweighs
// `isEnded`, which decides only when there is no count; in Douyin a count of 1 is enough. JD
// ignores `isEnded`. Closing without any data is a reward in four of these apps, but not in vivo.
test.each<[App, object | undefined, string]>([
  ['tt', { count: 1, isEnded: false }, 'reward'],
  ['tt', undefined, 'reward'],
  ['ks', { count: 0, isEnded: true }, 'Exit'],
  ['ks', { isEnded: true }, 'reward'],
  ['qq', undefined, 'reward'],
  ['oppo', undefined, 'reward'],
  ['alipay', undefined, 'reward'],
  ['vivo', undefined, 'Exit'],
  ['jd', { isEnded: true }, 'Exit'],
])('in %s a video that closes with %j gives "%s"', async (name, result, answer) => {
  const { app, request } = serve(name, ['playing']);
  const heard = request();
  await wait(0.1);
  app.video.closes(result);
  expect(heard).toEqual([answer]);
});

// Here the calls exist but give back nothing. For JD that is "Error -1", unlike "NoAd -105" in the
// last test, where the call itself is absent.
test.each<[App, string]>([
  ['tt', 'NoAd -105'],
  ['qq', 'NoAd -105'],
  ['ks', 'Error -105'],
  ['hw', 'NoAd'],
  ['alipay', 'NoAd -1'],
  ['jd', 'Error -1'],
])('when %s gives us no video object, the answer is "%s"', async (name, answer) => {
  const heard = serve(name, [], {
    createRewardedVideoAd: () => undefined,
    createRewardedAd: () => undefined,
  }).request();
  await wait(0.1);
  expect(heard).toEqual([answer]);
});

// While a video plays, Douyin and Alipay refuse a second request. QQ and Huawei let it through,
// and then the one close event belongs to the second, so the first hears nothing.
test.each<[App, first: string[], second: string[]]>([
  ['tt', ['reward'], ['Processing -102']],
  ['alipay', ['reward'], ['Processing -102']],
  ['qq', [], ['reward']],
  ['hw', [], ['reward']],
])('in %s, only one of two requests for a video is rewarded', async (name, ...answers) => {
  const { app, request } = serve(name, ['playing']);
  const first = request();
  await wait(0.1);
  const second = request();
  await wait(0.1);
  app.video.closes({ isEnded: true });
  expect([first, second]).toEqual(answers);
});

// The apps describe an error in different shapes, which must become one number and one text.
// Alipay's "61001" turns into a number, and JD's code is read from the JSON within `errMsg`. If
// that can't be parsed, the raw text is reported with -1. The lists must have the same length, so
// Xiaohongshu's empty one means that nothing is reported.
test.each<[App, told: object, object[]]>([
  ['tt', { errCode: 7 }, [{ err_code: 7, err_msg: 'inCallback:Unknown' }]],
  ['ks', { code: 7, msg: 'no' }, [{ err_code: 7, err_msg: 'no' }]],
  ['hw', {}, [{ err_code: -1, err_msg: '广告拉取失败' }]],
  ['alipay', { error: '61001', errorMessage: 'no' }, [{ err_code: 61001, err_msg: 'no' }]],
  ['jd', { errMsg: '{"error":{"code":7,"errorMessage":"no"}}' }, [{ err_code: 7, err_msg: 'no' }]],
  ['jd', { errMsg: 'broken' }, [{ err_code: -1, err_msg: 'broken' }]],
  ['xhs', { errCode: 7 }, []],
])('in %s, the error %j is reported as %j', async (name, told, reports) => {
  const { app, request } = serve(name, ['playing']);
  request();
  await wait(0.1);
  app.video.tells('Error', told);
  expect(reported('ad_fail')).toMatchObject(reports);
});

// The failed load has a second try planned. The error event that comes first uses it up: the
// request ends with -103, and a second later there is still only one load.
test('in Douyin, a second error before the second try ends the request', async () => {
  const { app, request } = serve('tt', [error(1001)]);
  const heard = request();
  await wait(0.1);
  app.video.tells('Error', { errCode: 1001 });
  await wait(1);
  expect([heard, app.calls('video.load').length]).toEqual([['RepeatFail -103'], 1]);
  // One failing load is reported by its event and by its rejected promise, and the second report
  // is the promise's.
  expect(reported('ad_fail')[1]).toMatchObject({ err_msg: 'inPromise:no video' });
});

// With `tells` alone the promise of the first load stays open. In the six seconds, whatever waits
// for it can come due while the second video plays, and the reward must still arrive.
test('in Douyin, a first load that never ends doesn’t disturb the video of the second try', async () => {
  const { app, request } = serve('tt', [error(1001, { only: 'tells' }), 'playing']);
  const heard = request();
  await wait(6);
  app.video.closes({ count: 1 });
  expect(heard).toEqual(['reward']);
});

// The first request finds nothing loaded and needs a second try. After the close QQ loads the next
// video itself, so the second request shows it at once with a count of 0. The next load of its own
// meets `error(7)`, so the third request has to load again. That makes two loads asked for by the
// adapter.
test('QQ shows a video that it has loaded by itself at once, and otherwise tries a second time', async () => {
  const { app, request } = serve('qq', ['watched', 'watched', error(7)]);
  for (let count = 0; count < 3; count++) {
    request();
    await wait(0.1);
  }
  expect(reported('ad_end')).toMatchObject([1, 0, 1].map((retry_count) => ({ result: 'show', retry_count })));
  expect(app.calls('video.load')).toHaveLength(2);
});

test('each request removes all listeners from Huawei’s video, and adds its own', async () => {
  const { app, request } = serve('hw');
  for (const _ of [1, 2]) {
    request();
    await wait(0.1);
  }
  // The calls get no listener as argument, which takes away all of that event at once. Each of the
  // three is made once over the two requests.
  expect(['Load', 'Close', 'Error'].map((event) => app.calls(`video.off${event}`))).toEqual(Array(3).fill([undefined]));
});

test('the report tells when OPPO has shown its page for sharing', async () => {
  const { app, request } = serve('oppo');
  app.answers({
    createRewardedVideoAd: app.thing('own', { load: null, show: { isFallBack: true } }, 'Load', 'Close', 'Error'),
  });
  // The video object is created only now, so the answers set after `serve` still count.
  request();
  await wait(0.1);
  app.tells('own.Close');
  expect(reported('ad_end')).toMatchObject([{ result: 'show', use_fallback_share_page: 1 }]);
});

test('Alipay’s first video object serves all places, until it is destroyed', async () => {
  const { request, made, adapter } = serve('alipay');
  for (const place of ['a', 'b', 'c']) {
    request(place);
    await wait(0.1);
    // The object was made for "a", but "b" uses it too, so destroying "b" removes it and "c" needs
    // a new one.
    if (place === 'b') adapter.destroy(place);
  }
  expect(made().map(({ adUnitId }) => adUnitId)).toEqual(['a', 'c']);
});

// The answers are compared without any waiting, so they must have come within the call itself.
// While Xiaohongshu is switched off, each request is rewarded although no video object is made.
test('JD without videos, and Xiaohongshu while we have none there, answer at once and without reports', () => {
  expect(serve('jd', [], { createRewardedAd: undefined }).request()).toEqual(['NoAd -105']);
  XhsAdapter.OFFLINE = true;
  const { request, made } = serve('xhs');
  expect([request(), request(), made(), reported('ad_start')]).toEqual([['reward'], ['reward'], [], []]);
});
