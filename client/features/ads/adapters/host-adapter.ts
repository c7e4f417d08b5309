import { KeptVideos, type VideoListeners } from '#host/family/kept-videos';
import { hasEnded, type RewardedVideo, type VideoError, type VideoLoaded, type VideoResult } from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState } from '../ads.api';
import { usualError } from '../dialects';
import type { AdContext } from './ad-context';
import { BaseAdapter } from './base-adapter';

/** What an app's error codes mean. Only `fallbackShare` has an effect. The rest is for readers of the log. */
export type ErrorTable = Record<number, { message: string; recoverable: boolean; fallbackShare: boolean }>;

/**
 * The videos of an app with mini-games. The app gives us a video object for each place. The events of an object don't
 * tell to which request they belong, so they count for the open one.
 */
export abstract class HostAdapter extends BaseAdapter {
  protected readonly adMap = new KeptVideos();
  /** The answer when the app gives us no video object. */
  protected readonly withoutObject: [AdState, code?: number] = [AdState.NoAd, AdFailCustomCode.AdapterError];
  /** Whether the next request gets a new video object when the last one has failed twice. */
  protected readonly dropsFailedVideo: boolean = false;
  /** Some apps don't allow us to destroy video objects. */
  protected readonly destroysVideos: boolean = true;
  protected readonly isFinished = hasEnded;
  protected readonly readError = usualError;

  override destroy(adId?: string): void {
    for (const id of adId ? [adId] : this.adMap.ids) {
      try {
        this.destroyAdInstance(id);
      } catch (error) {
        const { errCode = AdFailCustomCode.AdapterError, errMsg = '销毁失败' } = error as VideoError;
        AdLogger.warn(this.TAG, '销毁失败', error);
        if (adId) this.onAdError(errCode, errMsg);
      }
    }
    super.destroy();
  }

  protected abstract createVideo(adId: string): RewardedVideo | undefined;

  /** Tries once to load and show the video. */
  protected abstract doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void>;

  protected async doShow(context: AdContext): Promise<void> {
    const video = this.beforeLoad(context.adId);
    if (!video) return context.notifyFail(...this.withoutObject);
    try {
      await this.doLoadAndShow(context, video);
    } catch (error) {
      AdLogger.warn(this.TAG, error);
      await this.onRejected(context, (error ?? {}) as VideoError);
    }
  }

  /** Called when the app refuses to load or show the video. */
  protected async onRejected(context: AdContext, _error: VideoError): Promise<void> {
    await this.retryFlow(context);
  }

  protected override giveUp(context: AdContext, code: number): void {
    super.giveUp(context, code);
    // The caller may have answered with the next request, which needs its video.
    if (this.dropsFailedVideo && !this.currentContext) this.destroy(context.adId);
  }

  /** Shows the loaded video, unless its request is over. */
  protected async show(context: AdContext, video: RewardedVideo) {
    if (context.isOver) return undefined;
    const shown = await video.show();
    context.setState(AdLoadState.PLAYING);
    return shown;
  }

  protected beforeLoad(adId: string): RewardedVideo | undefined {
    return this.adMap.get(adId) ?? this.createAdInstance(adId);
  }

  protected createAdInstance(adId: string): RewardedVideo | undefined {
    try {
      return this.adMap.hear(adId, () => this.createVideo(adId), this.listeners(adId));
    } catch (error) {
      AdLogger.warn(this.TAG, '激励视频创建失败', error);
      return undefined;
    }
  }

  protected destroyAdInstance(adId: string): void {
    const video = this.adMap.drop(adId);
    if (this.destroysVideos) video?.destroy?.();
  }

  protected listeners(adId: string): VideoListeners {
    return {
      Load: (loaded) => this.onLoad(adId, loaded),
      Close: (result) => this.onClose(result, adId),
      Error: (error) => {
        const { code, text } = this.readError(error);
        AdLogger.warn(this.TAG, code, text, this.state);
        this.reportError(code, text);
        this.onError(code, adId, error);
      },
    };
  }

  protected onLoad(_adId: string, _loaded?: VideoLoaded): void {
    this.currentContext?.recordLoadTime();
    this.setState(AdLoadState.LOADED);
  }

  protected onClose(result: VideoResult | undefined, _adId: string): void {
    const context = this.currentContext;
    if (!context) return void this.clearContext();
    context.setState(AdLoadState.CLOSED);
    if (this.isFinished(result)) context.notifySuccess(this.resultOf(result));
    else context.notifyFail(AdState.Exit);
  }

  /** What the caller gets when a video was watched. */
  protected resultOf(_result?: VideoResult): VideoResult | undefined {
    return { isEnded: true };
  }

  protected reportError(code: number, text = 'Unknown'): void {
    this.onAdError(code, text);
  }

  /** Called when a video object tells of an error, which is reported already. */
  protected abstract onError(code: number, adId: string, error: VideoError): void;

  /** For apps in which an error of the video object has no other effect. */
  protected markFailed(...unless: AdLoadState[]): void {
    if (!unless.includes(this.state)) this.setState(AdLoadState.FAILED);
  }

  protected fallBackToShare(context: AdContext, code: number, meaning?: object): void {
    AdLogger.info(this.TAG, '回退到分享 error ', code, meaning ?? '');
    context.notifyFail(AdState.AdToShare, code);
  }
}
