/*
 * Runs Huawei's rewarded videos by their events. A request only sets its listeners and calls
 * load(), the Load event shows the video, and Close or Error gives the answer. The promises of
 * load() and show() decide nothing, and there is no second try.
 */
import { createVideo, type RewardedVideo, type VideoResult } from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode } from '../ad-types';
import { AdState } from '../ads.api';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

const withoutVideo = [1002, 1004];

/** The videos of Huawei. Their events decide everything. It is never busy: a new request replaces the last. */
export class HwAdapter extends HostAdapter {
  protected override readonly withoutObject: [AdState] = [AdState.NoAd];

  /** Keeps the request open, unlike other adapters. */
  override destroy(adId?: string): void {
    for (const id of adId ? [adId] : this.adMap.ids) this.adMap.drop(id);
  }

  protected createVideo(adUnitId: string) {
    return createVideo('qg', { adUnitId });
  }

  /** Each request replaces the listeners by its own. */
  protected override beforeLoad(adId: string) {
    return this.createAdInstance(adId);
  }

  protected async doLoadAndShow(_context: AdContext, video: RewardedVideo): Promise<void> {
    await video.load();
  }

  /**
   * Without this override, a rejected load() would start retryFlow() beside the Error event.
   */
  protected override async onRejected(): Promise<void> {}

  protected override async onLoad(adId: string): Promise<void> {
    const context = this.currentContext;
    if (!context) return;
    context.recordLoadTime();
    try {
      // Calls the object directly, because show() of the base class would set PLAYING and make
      // guardProcessing() refuse the next request.
      await this.adMap.get(adId)!.show();
    } catch (error) {
      AdLogger.warn(this.TAG, error);
    }
  }

  protected override resultOf(result?: VideoResult) {
    return result;
  }

  protected override reportError(code: number, text = '广告拉取失败'): void {
    super.reportError(code, text);
  }

  protected onError(code: number): void {
    // Code 1004 answers AdToShare, and a code outside the list answers Error. A code of 0 is
    // passed on as Unknown.
    const state = withoutVideo.includes(code) ? AdState.AdToShare : AdState.Error;
    this.currentContext?.notifyFail(state, code || AdFailCustomCode.Unknown);
  }
}
