/*
 * Rewards each request at once while `OFFLINE` is true. Otherwise it loads a video as soon as the
 * object exists, and a request waits for that load in `waitForLoad`, until `onLoad` calls the
 * `loaded` callback or the time is up. `attempt` turns the outcome into a boolean, from which
 * `doShow` and `attemptWithRetry` decide whether to go on.
 */
import { sleep } from '#core/calls';
import { createVideo, type RewardedVideo, type VideoError } from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState, type AdVideoParams } from '../ads.api';
import type { AdContext } from './ad-context';
import { DEFAULT_LOAD_TIMEOUT } from './base-adapter';
import { HostAdapter } from './host-adapter';

const TIMEOUT: VideoError = { errCode: -2, errMsg: 'Timeout' };

/** The videos of Xiaohongshu, which has the same API as WeChat. */
export class XhsAdapter extends HostAdapter {
  /** We have no videos there yet, so every reward is free. */
  static OFFLINE = true;

  private loaded?: () => void;

  override showAdVideoWithSource(params: AdVideoParams): void {
    if (XhsAdapter.OFFLINE) params.success({ isEnded: true });
    else if (this.currentContext) params.fail?.(AdState.Processing, AdFailCustomCode.Unknown);
    else super.showAdVideoWithSource(params);
  }

  protected createVideo(adUnitId: string) {
    const video = createVideo('wx', { adUnitId, multiton: true });
    // Nobody awaits this load. The catch keeps a rejection from going unhandled, and a waiting
    // request hears of the trouble through its timeout.
    video?.load().catch((error) => AdLogger.warn(this.TAG, error));
    return video;
  }

  /** Tries a video that is loaded already first, before the usual two tries. */
  protected override async doShow(context: AdContext): Promise<void> {
    if (this.isReady && (await this.attempt(context))) return;
    context.setState(AdLoadState.RETRY);
    await this.attemptWithRetry(context);
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    if (!this.isReady) await this.waitForLoad();
    context.setState(AdLoadState.PLAYING);
    await this.show(context, video);
  }

  protected override onLoad(adId: string): void {
    super.onLoad(adId);
    this.loaded?.();
  }

  /** Errors aren't reported in this app. */
  protected override reportError(): void {}

  protected onError(): void {
    this.markFailed(AdLoadState.PLAYING);
  }

  private async attemptWithRetry(context: AdContext): Promise<void> {
    if (await this.attempt(context)) return;
    // No tries are counted here, so it is up to `retryFlow` whether the callback runs and starts
    // another round.
    await this.retryFlow(context, () => this.attemptWithRetry(context), AdFailCustomCode.Unknown);
  }

  /** False when another try is needed. */
  private async attempt(context: AdContext): Promise<boolean> {
    try {
      const video = this.beforeLoad(context.adId);
      if (video) await this.doLoadAndShow(context, video);
      return video !== undefined;
    } catch (error) {
      AdLogger.warn(this.TAG, error);
      // After an error, a request that is over already needs no other try, hence true.
      return context.isOver;
    }
  }

  private waitForLoad(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.loaded = resolve;
      // The timer keeps running after a load, but rejecting a promise that is already resolved has
      // no effect.
      void sleep(DEFAULT_LOAD_TIMEOUT).then(() => reject(TIMEOUT));
    });
  }
}
