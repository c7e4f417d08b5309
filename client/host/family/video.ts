import type { AppApi } from '../app-api';

/** An advertisement that the app plays for a reward. */
export interface RewardedVideo {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  onLoad(call: () => void): void;
  onClose(call: (result?: { isEnded?: boolean }) => void): void;
  onError(call: (error: { errMsg: string }) => void): void;
}

export type VideoOutcome = { isWatched: true } | { isWatched: false; reason: string };

/** Plays one video. What the app says first is its outcome. */
export function showRewardVideoAd(app: AppApi, options: { adUnitId: string } & Record<string, unknown>) {
  return new Promise<VideoOutcome>((settle) => {
    const fail = (reason: string) => settle({ isWatched: false, reason });
    if (!app.exists) return fail(`${app.name} undefined`);
    const video = app.call<RewardedVideo>('createRewardedVideoAd', options);
    // Old versions let nobody leave early, and so say nothing.
    video.onClose((result) => (!result || result.isEnded ? settle({ isWatched: true }) : fail('观看失败')));
    video.onError(({ errMsg }) => fail(errMsg));
    video
      .load()
      .then(() => video.show())
      .catch(() => fail('广告拉取失败'));
  });
}
