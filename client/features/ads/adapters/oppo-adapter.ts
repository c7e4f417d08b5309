/*
 * Takes an OPPO request through LOADING, LOADED and PLAYING in one pass. A rejected call and an
 * Error event both end it with AdState.Error, so retryFlow() isn't used.
 */
import { createVideo, type RewardedVideo, type VideoError } from '#host/family/video';
import { AdLoadState } from '../ad-types';
import { AdState } from '../ads.api';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

/** The videos of OPPO. The first error ends the request. */
export class OppoAdapter extends HostAdapter {
  protected createVideo(adUnitId: string) {
    return createVideo('qg', { adUnitId });
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    context.setState(AdLoadState.LOADING);
    await video.load();
    context.setState(AdLoadState.LOADED);
    // Undefined when the request ended during the load, in which case nothing is shown.
    const shown = await this.show(context, video);
    if (shown?.isFallBack) context.source_extra.use_fallback_share_page = 1;
  }

  protected override async onRejected(context: AdContext, error: VideoError): Promise<void> {
    context.notifyFail(AdState.Error, this.readError(error).code);
  }

  protected onError(code: number): void {
    this.currentContext?.notifyFail(AdState.Error, code);
  }
}
