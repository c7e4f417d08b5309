/*
 * Loads and shows vivo's videos. A rejected load() or show() leads to the inherited retryFlow(),
 * while an Error event only reports and changes the state.
 */
import { createVideo, type RewardedVideo } from '#host/family/video';
import { AdLoadState } from '../ad-types';
import { hasSurelyEnded } from '../dialects';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

/** The videos of vivo. */
export class VivoAdapter extends HostAdapter {
  protected override readonly isFinished = hasSurelyEnded;

  protected createVideo(posId: string) {
    return createVideo('qg', { posId });
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    await video.load();
    // Set before show(), so that an Error event during it leaves the state alone. The base method
    // sets PLAYING only after the app's show() has resolved.
    context.setState(AdLoadState.PLAYING);
    await this.show(context, video);
  }

  protected onError(): void {
    this.markFailed(AdLoadState.PLAYING);
  }
}
