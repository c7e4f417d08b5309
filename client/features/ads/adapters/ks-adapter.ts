/*
 * Shows Kuaishou's videos by calling show() without a load before it. A rejected show() leads to
 * the second try or the final failure, while an Error event only reports and marks the state. The
 * Close event answers for a video that ran.
 */
import type { VideoListeners } from '#host/family/kept-videos';
import { createVideo, hasEnded, type RewardedVideo, type VideoResult } from '#host/family/video';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState } from '../ads.api';
import { kuaishouError } from '../dialects';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

/** The videos of Kuaishou, which need no loading. The second try has a new video object. */
export class KsAdapter extends HostAdapter {
  protected override readonly withoutObject: [AdState, number] = [AdState.Error, AdFailCustomCode.AdapterError];
  protected override readonly readError = kuaishouError;
  /**
   * A count of 0 means not watched and a count of 2 means watched, whatever else the result says.
   * Without a numeric count, hasEnded() decides.
   */
  protected override readonly isFinished = (result?: VideoResult): boolean =>
    typeof result?.count === 'number' ? result.count > 0 : hasEnded(result);

  protected createVideo(adUnitId: string) {
    return createVideo('ks', { adUnitId });
  }

  protected override listeners(adId: string): VideoListeners {
    return { ...super.listeners(adId), Load: undefined };
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    context.setState(AdLoadState.PLAYING);
    await video.show();
  }

  protected override async onRejected(context: AdContext): Promise<void> {
    // Not awaited yet, because retryFlow() runs up to its pause at once, so RETRY now means that a
    // second try follows. The old object has to go during the pause, or doShow() would find it and
    // use it again. After giving up, it is kept.
    const retry = this.retryFlow(context);
    if (context.state === AdLoadState.RETRY) this.destroyAdInstance(context.adId);
    await retry;
  }

  protected onError(): void {
    this.markFailed(AdLoadState.RETRY);
  }
}
