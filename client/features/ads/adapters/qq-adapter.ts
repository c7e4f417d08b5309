import { createVideo, type RewardedVideo } from '#host/family/video';
import { AdLoadState } from '../ad-types';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

/** The videos of QQ, which loads the next one by itself. If none is loaded, asking for one counts as the second try. */
export class QqAdapter extends HostAdapter {
  protected override readonly retryDelay = 0;
  protected override readonly destroysVideos = false;

  protected createVideo(adUnitId: string) {
    return createVideo('qq', { adUnitId });
  }

  protected override doShow(context: AdContext): Promise<void> {
    const canTry = this.isRetrying || (this.isReady && this.adMap.get(context.adId));
    return canTry ? super.doShow(context) : this.retryFlow(context);
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    if (!this.isReady) await video.load();
    if (!context.isOver) await video.show();
  }

  protected onError(): void {
    this.markFailed(AdLoadState.PLAYING, AdLoadState.RETRY);
  }
}
