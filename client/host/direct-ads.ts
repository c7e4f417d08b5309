// Nothing in the game uses this.

/**
 * The apps' advertisements without the ad service. Features use that service, and players' builds leave this file out.
 */

import { getPlatform, isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { Audio } from '#core/sound/audio';
import { isNoneShareVideoMapOption } from '#core/switches/base-config';
import { I18n } from '#core/text/i18n';
import { TtSdk } from './douyin/tt-sdk';
import { KeptVideos } from './family/kept-videos';
import { SharePolicy } from './family/share-policy';
import {
  createVideo,
  hasEnded,
  type RewardedVideo,
  type VideoError,
  type VideoLoaded,
  type VideoResult,
  WXPolicyState,
} from './family/video';
import { AndroidSdk, IosSdk } from './native/native-sdks';

/** Gets "quit", "no-fit", the app's code or its whole error, and the same in words. */
type Fail = (reason?: unknown, text?: string) => void;

interface VideoOptions {
  id: string;
  tag?: string;
  success?(): void;
  fail?: Fail;
  /** The app has no video that fits. */
  nofit?: Fail;
}

/** A video, with the functions that hear how it ends. */
interface VideoEntry {
  video?: RewardedVideo;
  close?(result?: VideoResult): void;
  error?(error: VideoError): void;
}

const { wx, qq, tt, ks, oppo, vivo, hw, android, ios, web } = Platform;

const makers: Partial<Record<Platform, (id: string) => RewardedVideo | undefined>> = {
  [wx]: (adUnitId) => createVideo('wx', { adUnitId, multiton: true }),
  [qq]: (adUnitId) => createVideo('qq', { adUnitId, multiton: true }),
  [tt]: (adUnitId) => createVideo('tt', { adUnitId, multiton: true }),
  [ks]: (adUnitId) => createVideo('ks', { adUnitId }),
  [oppo]: (adUnitId) => createVideo('qg', { adUnitId }),
  [vivo]: (posId) => createVideo('qg', { posId }),
  [hw]: (adUnitId) => createVideo('qg', { adUnitId, multiton: true }),
};

const NO_FIT = ['no-fit', '没有合适的广告'] as const;
const noFitCodes = [1004, 1005, 1006];
const IS_SHOWN = "can't invoke load() while video-ad is showed";

const videoAdMap = new Map<string, VideoEntry>();
const videos = new KeptVideos();
const policy = new SharePolicy(videos, 'scenelD');
/** What to do after the next load of an ad unit. */
const afterLoad = new Map<string, () => void>();

export const { wxIsPolicy, wxIsPolicyShare, wxIsPolicyReward, reportRewardBehavior, reportShareActionBehavior } =
  policy;

/**
 * Gives the video of an ad unit. The caller's functions hear how it ends. Without `renew`, a video that has listeners
 * already keeps those instead.
 */
export function preloadVideoAd(
  id: string,
  onRewarded?: () => void,
  onFail?: Fail,
  onNoFit?: Fail,
  renew = true,
): VideoEntry {
  const kept = videoAdMap.get(id);
  if (kept) Log.Info(renew ? '[video ad] 清空回调方法' : '[video ad] 使用已有回调方法');
  if (!id || (kept && !renew)) return kept ?? {};
  const create = (): RewardedVideo | undefined => {
    try {
      return makers[getPlatform()]?.(id);
    } catch (error) {
      Log.Warn(`创建 VideoAd 失败(err: ${error})!!!`);
      onNoFit?.(...NO_FIT);
      return undefined;
    }
  };
  const listeners = {
    Load(loaded?: VideoLoaded) {
      if ([wx, qq, ks].some(isPlatform)) policy.onLoad(loaded);
      afterLoad.get(id)?.();
      afterLoad.delete(id);
    },
    Close(result?: VideoResult) {
      if (hasEnded(result)) onRewarded?.();
      else {
        tell(I18n.instance.trans('dropped_out'));
        onFail?.('quit', '中途退出');
      }
      if (isPlatform(wx)) policy.reportClose(hasEnded(result), id);
      Audio.playBGM('sdk close');
    },
    Error({ errCode, errMsg }: VideoError) {
      if (noFitCodes.includes(errCode!)) onNoFit?.(...NO_FIT);
      else onFail?.(errCode, errMsg);
      reportRewardBehavior(WXPolicyState.Fail, id);
      Audio.playBGM('sdk error');
    },
  };
  const video = videos.hear(id, create, listeners);
  if (video) videoAdMap.set(id, { video, close: listeners.Close, error: listeners.Error });
  return videoAdMap.get(id) ?? {};
}

/** Plays a video for a reward. False when no video is needed, or the app has none. */
export function watchAdVideo(options: VideoOptions): boolean {
  const { id, tag, success, fail } = options;
  if (isPlatform(web) || !id || isNoneShareVideoMapOption()) {
    success?.();
    return false;
  }
  Log.Info('[sdk] watch ad video', tag);
  if (isPlatform(android)) AndroidSdk.showRewardVideoAd(id, success, fail);
  if (isPlatform(ios)) IosSdk.showRewardVideoAd(id, success, fail);
  return getPlatform() in makers ? new Showing(options).begin() : true;
}

/** Shows one video. The caller hears one outcome, and of a failure only when no try is left. */
class Showing {
  private isOver = false;
  private isTrying = false;

  constructor(private readonly options: VideoOptions) {}

  begin(): boolean {
    const { id, success, fail, nofit } = this.options;
    // During a try the same error also rejects that try, and is handled there.
    const onFail: Fail = (...why) => (!this.isTrying || why[0] === 'quit') && this.settle(() => fail?.(...why));
    const onNoFit: Fail = (...why) => this.settle(() => nofit?.(...why));
    const { video } = preloadVideoAd(id, () => this.settle(success), onFail, onNoFit);
    if (video) void (isPlatform(hw) ? this.showWhenLoaded(video) : this.showOrReload(video));
    return video !== undefined;
  }

  /** In Huawei only the listeners hear how it goes. */
  private async showWhenLoaded(video: RewardedVideo): Promise<void> {
    afterLoad.set(this.options.id, () => {
      Log.Info('ad loaded. ###### ');
      if (!this.isOver) void failureOf(() => video.show());
    });
    await failureOf(() => video.load());
  }

  private async showOrReload(video: RewardedVideo): Promise<void> {
    this.isTrying = true;
    const first = await failureOf(() => video.show());
    const second = first && !this.isOver ? await failureOf(() => this.reload(video)) : null;
    this.isTrying = false;
    if (!first) this.onShown(video);
    else if ([first.errMsg, second?.errMsg].includes(IS_SHOWN)) Log.Warn(`[sdk] ${IS_SHOWN}, ignore operation.`);
    else if (second) this.settle(() => this.options.fail?.(second));
  }

  private async reload(video: RewardedVideo): Promise<void> {
    await video.load();
    Log.Info('手动加载成功');
    if (!this.isOver) await video.show();
  }

  private onShown(video: RewardedVideo): void {
    if (isPlatform(wx) || isPlatform(qq)) void failureOf(() => video.show());
    else if (!isPlatform(ks)) Log.Info('[sdk] 激励视频广告显示成功');
    if (isPlatform(wx)) reportRewardBehavior(WXPolicyState.Show, this.options.id);
  }

  private settle(answer?: () => void): void {
    if (this.isOver) return;
    this.isOver = true;
    answer?.();
  }
}

async function failureOf(act: () => Promise<unknown>): Promise<VideoError | null> {
  try {
    await act();
    return null;
  } catch (error) {
    return (error ?? {}) as VideoError;
  }
}

/** Other kinds of advertisements: Douyin has banners, our app on Android has all the rest. */
export const showBannerAd = (): void => void (isPlatform(tt) && TtSdk.showBannerAd());
export const hideBannerAd = (): void => void (isPlatform(tt) && TtSdk.hideBannerAd());

type Tagged = Parameters<typeof AndroidSdk.showFullScreenAd>[0];
const inAndroid = () => (isPlatform(android) ? AndroidSdk : undefined);

export const showInterstitialAd = ({ tag }: Tagged): void => inAndroid()?.showInterstitialAd(tag);
export const showFullScreenAd = (ad: Tagged): void => inAndroid()?.showFullScreenAd(ad);
export const showBigImageAd = (ad: Tagged): void => inAndroid()?.showBigImageAd(ad);
export const hideBigImageAd = (ad: Tagged): void => inAndroid()?.hideBigImageAd(ad);
