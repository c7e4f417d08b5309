import { sleep } from '#core/calls';
import type { AdRequest } from './ad-request';
import { BaseAdapter } from './base-adapter';

/** For apps that have no videos: the player waits for a moment instead. */
export class WebAdapter extends BaseAdapter {
  protected async play(request: AdRequest): Promise<void> {
    request.isPlaying = true;
    await sleep(1000);
    request.succeed();
  }
}
