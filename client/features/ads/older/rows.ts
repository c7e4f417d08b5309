/** Part of the older way to show videos, which only tests use. */

import { Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { AppApi } from '#host/app-api';
import { createVideo } from '#host/family/video';
import { NativeVideoCode } from '#host/native/native-def';
import { AndroidSdk, IosSdk } from '#host/native/native-sdks';
import { AdState } from '../ads.api';
import { alipayError, hasEndedInDouyin, hasEndedInJd, hasSurelyEnded, jdError, kuaishouError } from '../dialects';
import { AdBase, type Fail, type Success } from './ad-base';
import { VideoAd, type VideoRow } from './video-ad';

/** The older classes. Nothing is created when the file loads, so that builds for players can leave it all out. */

const AdWx = () =>
  new VideoAd({
    // A refused `show` leads to a pause of half a second, then `load` and `show`. If these are
    // refused too, the caller gets RepeatFail with 1; if they take longer than 5 seconds,
    // RepeatFail with 2.
    create: (adUnitId) => createVideo('wx', { adUnitId, multiton: true }),
    steps: ['show'],
    ...patient(),
    shareCodes: [1000, 1002, 1004, 1005, 1006, 5019, 5020, 5032],
    hasPolicy: true,
  });

/**
 * The retry loads before it shows, unlike the first try. When both are refused the video object is
 * destroyed, so the next request creates another.
 */
const AdTt = () =>
  new VideoAd({
    create: (adUnitId) => createVideo('tt', { adUnitId, multiton: false }),
    steps: ['show'],
    retry: ['load', 'show'],
    giveUp: [AdState.RepeatFail],
    isFinished: hasEndedInDouyin,
    shareCodes: [1000, 1002, 1003, 1004, 1005, 1006],
  });

const AdQq = () =>
  new VideoAd({
    // Created through the `wx` kind of video. Because of `keepsFailed`, the same object serves the
    // next request even after two refusals.
    create: (adUnitId) => createVideo('wx', { adUnitId }),
    steps: ['show'],
    retry: ['load', 'show'],
    giveUp: [AdState.RepeatFail],
    keepsFailed: true,
    shareCodes: [1004, 1005, 1006],
  });

/**
 * Without `retry` there is no second try: the first refused step gives up with RepeatFail at once.
 */
const AdOppo = () =>
  new VideoAd({
    create: (adUnitId) => createVideo('qg', { adUnitId }),
    steps: ['load', 'show'],
    giveUp: [AdState.RepeatFail],
    shareCodes: [1001, 1003, 1004],
  });

const AdVivo = () =>
  new VideoAd({
    create: (posId) => createVideo('qg', { posId }),
    steps: ['load', 'show'],
    giveUp: [AdState.RepeatFail],
  });

/**
 * `load` is the whole plan here; the Load listener then starts `show`, once per request. There is
 * no `giveUp`, so a refused step gives no answer by itself and `fail` depends on the Error
 * listener.
 */
const AdHw = () =>
  new VideoAd({
    create: (adUnitId) => createVideo('qg', { adUnitId }),
    steps: ['load'],
    showsOnLoad: true,
    shareCodes: [1002, 1004],
  });

/**
 * The second try calls `show` again without a `load` in between.
 */
const AdKs = () =>
  new VideoAd({
    create: (adUnitId) => createVideo('ks', { adUnitId }),
    steps: ['show'],
    retry: ['show'],
    giveUp: [AdState.RepeatFail],
    readError: kuaishouError,
  });

const AdAlipay = () =>
  new VideoAd({
    create: (adUnitId) => createVideo('my', { adUnitId, multiton: false }),
    steps: ['load', 'show'],
    giveUp: [AdState.Error],
    keepsFailed: true,
    isFinished: hasSurelyEnded,
    readError: alipayError,
    shareCodes: [62001, 61000],
    // NoAd ends the request, since `onError` closes it for every state but Error. With Error it
    // stays open. Share codes such as 61000 are meant to be caught before this is asked.
    errorAnswer: (code) => [code === 1 ? AdState.NoAd : AdState.Error],
  });

/** A version of JD without videos never answers. */
const AdJd = () =>
  new AppApi('jd').part('createRewardedAd')
    ? new VideoAd({
        // With no steps, `play` succeeds at once and the Load listener does the showing. If that
        // `show` is refused, the steps of `patient` follow; their `load` doesn't show the video a
        // second time, because `isTried` is already set.
        create: (linkId) => createVideo('jd', { linkId, advTimerId: release.jd.advTimers[0] }),
        steps: [],
        showsOnLoad: true,
        isRenewed: true,
        ...patient(),
        isFinished: hasEndedInJd,
        readError: jdError,
        shareCodes: [300003],
      })
    : new AdWeb();

/** For WeChat and JD: a pause before the second try, and callers get the app's error codes. */
const patient = (): Partial<VideoRow> => ({
  retry: ['pause', 'load', 'show'],
  giveUp: [AdState.RepeatFail, 1],
  // The state has to be Error: any other would mark the request as over, and the second try would
  // stop before its next step. For WeChat, code 1003 isn't a share code, so the caller gets Error
  // with 1003.
  errorAnswer: (code) => [AdState.Error, code],
});

/**
 * `AdNative` is declared further down, so this must stay a function: using the class while the
 * file loads would throw.
 */
const AdAndroid = () => new AdNative(AndroidSdk);
const AdIos = () => new AdNative(IosSdk);

/** In our own apps the partner shows the videos. */
class AdNative extends AdBase {
  constructor(private readonly sdk: typeof AndroidSdk) {
    // These two codes take the place of an app's share codes: for them the caller is told
    // AdToShare instead of Error.
    super([NativeVideoCode.Unavailable, NativeVideoCode.NoneSuitable]);
  }

  showAdVideo(adId: string, success: Success, fail: Fail): void {
    this.sdk.showRewardVideoAd(adId, success, (code) => {
      // Reported before the code is sorted, so a video that the player closed is reported as well.
      this.reportAdError(code);
      if (code === NativeVideoCode.Closed) fail(AdState.Exit);
      else fail(this.checkFallbackToShare(code) ? AdState.AdToShare : AdState.Error);
    });
  }
}

/** Xiaohongshu has no videos. */
class AdXhs extends AdBase {
  /**
   * Answers at once, so `fail` runs before this method returns.
   */
  showAdVideo(_adId: string, _success: Success, fail: Fail): void {
    fail(AdState.NoAd);
  }
}

/** Never answers. In a browser no feature asks for videos. */
class AdWeb extends AdBase {
  showAdVideo(): void {}
}

export function createOlderAd(platform: Platform): AdBase {
  // Holds functions rather than objects, so that asking for one platform creates nothing for the
  // others.
  const byApp: Partial<Record<Platform, () => AdBase>> = {
    [Platform.wx]: AdWx,
    [Platform.tt]: AdTt,
    [Platform.oppo]: AdOppo,
    [Platform.vivo]: AdVivo,
    [Platform.hw]: AdHw,
    [Platform.qq]: AdQq,
    [Platform.ks]: AdKs,
    [Platform.ios]: AdIos,
    [Platform.android]: AdAndroid,
    [Platform.alipay]: AdAlipay,
    [Platform.xhs]: () => new AdXhs(),
    [Platform.jd]: AdJd,
  };
  // A platform without an entry gets the class that never answers: neither `success` nor `fail` is
  // called. Each call of `createOlderAd` builds a new object with its own videos and listeners.
  return byApp[platform]?.() ?? new AdWeb();
}
