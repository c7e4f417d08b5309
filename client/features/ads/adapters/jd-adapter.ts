/*
 * Gives each JD request a fresh video object and follows its events. doShow() creates the object,
 * onLoad() shows it, and onClose() drops it and answers. An error while the request is waiting
 * goes to handleShowError(), which falls back to sharing or tries the same object once more; a
 * later Error event ends the request. Since waiting depends on the state being LOADING or RETRY,
 * the order of state changes matters.
 */
import { AppApi } from '#host/app-api';
import { createVideo, type RewardedVideo, type VideoError, type VideoResult } from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState, type AdVideoParams } from '../ads.api';
import { hasEndedInJd, jdError, usualError } from '../dialects';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

const withoutVideo = [1000, 1002, 1004, 1005, 1006, 5020, 5032];

/** The videos of JD. Each request has a video object of its own, which loads by itself. */
export class JdAdapter extends HostAdapter {
  protected override readonly isFinished = hasEndedInJd;
  protected override readonly readError = jdError;
  protected override readonly dropsFailedVideo = true;
  protected override readonly destroysVideos = false;

  override showAdVideoWithSource(params: AdVideoParams): void {
    // If the app lacks the function or no ad id is set, the caller is answered directly: no
    // AdContext is created, and the request before isn't ended.
    const hasVideos = new AppApi('jd').part('createRewardedAd') && (params.adSlotId || this.config.adId);
    if (hasVideos) super.showAdVideoWithSource(params);
    else params.fail?.(AdState.NoAd, AdFailCustomCode.AdapterError);
  }

  protected createVideo() {
    const { adId, platformOptions } = this.config;
    return createVideo('jd', { linkId: adId, advTimerId: platformOptions.jdAdvTimerId ?? '' });
  }

  protected override async doShow(context: AdContext): Promise<void> {
    // Has to come first, so that no object is kept when hear() is called and the request gets a
    // new one.
    this.dropVideo();
    context.setState(AdLoadState.LOADING);
    try {
      const video = this.adMap.hear(context.adId, () => this.createVideo(), this.listeners(context.adId));
      if (!video) context.notifyFail(AdState.Error, AdFailCustomCode.Unknown);
    } catch (error) {
      AdLogger.error(this.TAG, '激励视频创建失败', error);
    }
  }

  /** Used for the second try only, because the first loads by itself. The listeners do the rest. */
  protected async doLoadAndShow(_context: AdContext, video: RewardedVideo): Promise<void> {
    try {
      await video.load();
    } catch (error) {
      AdLogger.warn(this.TAG, error);
    }
  }

  protected override onLoad(adId: string): void {
    // Has to be read before super.onLoad(), which sets LOADED and so makes waiting null. A Load
    // event outside LOADING and RETRY shows nothing.
    const context = this.waiting;
    super.onLoad(adId);
    if (context) this.show(context, this.adMap.get(adId)!).catch((error) => this.handleShowError(context, error));
  }

  protected override onClose(result: VideoResult | undefined, adId: string): void {
    // Drops first, because the answer may start the next request at once, and dropVideo() would
    // then remove the new object too.
    this.dropVideo();
    super.onClose(result, adId);
  }

  protected onError(code: number, _adId: string, error: VideoError): void {
    if (this.waiting) this.handleShowError(this.waiting, error);
    else {
      this.dropVideo();
      this.currentContext?.notifyFail(AdState.Error, code);
    }
  }

  /** The request, while its video is still loading. */
  private get waiting(): AdContext | null {
    return this.isLoading || this.isRetrying ? this.currentContext : null;
  }

  /**
   * For a code outside withoutVideo, a first failure raises retry_count from 0 to 1 and calls
   * load() again after half a second. The second failure ends as RepeatFail with that code.
   */
  private handleShowError(context: AdContext, error: VideoError): void {
    if (context.isOver) return;
    const { code } = usualError(error);
    if (withoutVideo.includes(code)) {
      this.dropVideo();
      this.fallBackToShare(context, code);
    } else void this.retryFlow(context, () => this.doLoadAndShow(context, this.adMap.get(context.adId)!), code);
  }

  private dropVideo(): void {
    for (const id of this.adMap.ids) this.destroyAdInstance(id);
  }
}
