import { AppApi } from '../app-api';

/** What WeChat says with a loaded video: 1 for what it would like us to offer. */
export interface VideoLoaded {
  shareValue?: number;
  rewardValue?: number;
  /** A page for sharing may come in place of the video. */
  useFallbackSharePage?: boolean;
}

/** How a video ended. Douyin and Kuaishou also count the watched videos, and JD calls `isEnded` `isCompleted`. */
export interface VideoResult {
  isEnded?: boolean;
  count?: number;
  isCompleted?: boolean;
}

/** What went wrong. The fields come in pairs: those of most apps, of Kuaishou, and of Alipay. */
export interface VideoError {
  errCode?: number;
  errMsg?: string;
  code?: number;
  msg?: string;
  error?: number | string;
  errorMessage?: string;
}

/** An advertisement that the app plays for a reward. */
export interface RewardedVideo {
  load(): Promise<unknown>;
  /** OPPO tells when its page for sharing came in place of the video. */
  show(): Promise<{ isFallBack?: boolean } | undefined>;
  onLoad(call: (loaded?: VideoLoaded) => void): void;
  onClose(call: (result?: VideoResult) => void): void;
  onError(call: (error: VideoError) => void): void;
  destroy?(): void;
  /** Only JD has this. */
  removeAllListeners?(): void;
  /** Only WeChat has this. */
  reportShareBehavior?(behavior: object): void;
}

/** What we report to WeChat about videos, and about sharing in their place. */
export enum WXPolicyState {
  /** A video is on the screen, or sharing is offered. */
  Show = 1,
  /** A video was closed, or sharing was chosen. */
  Click = 2,
  /** A video was closed before its end. */
  Close = 3,
  Success = 4,
  Fail = 5,
  /** Somebody came by a shared card. */
  Share = 6,
  /** The name of `Share` in the apps' classes. */
  ShareInvoke = Share,
}

/** Asks the app with this global name for a video. Throws where it has none. */
export const createVideo = (app: string, options: object): RewardedVideo | undefined =>
  new AppApi(app).call(app === 'my' || app === 'jd' ? 'createRewardedAd' : 'createRewardedVideoAd', options);

/** Whether the player watched to the end. Old versions give no result, because they let nobody leave early. */
export const hasEnded = (result?: VideoResult): boolean => !result || result.isEnded === true;

type VideoOutcome = { isWatched: true } | { isWatched: false; reason: string };

/** Plays one video. The first thing that the app says is the outcome. */
export function showRewardVideoAd(app: AppApi, options: { adUnitId: string } & Record<string, unknown>) {
  return new Promise<VideoOutcome>((settle) => {
    const fail = (reason = '') => settle({ isWatched: false, reason });
    if (!app.exists) return fail(`${app.name} undefined`);
    const video = createVideo(app.name, options)!;
    video.onClose((result) => (hasEnded(result) ? settle({ isWatched: true }) : fail('观看失败')));
    video.onError(({ errMsg }) => fail(errMsg));
    video
      .load()
      .then(() => video.show())
      .catch(() => fail('广告拉取失败'));
  });
}
