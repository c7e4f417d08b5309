import { sleep } from '#core/calls';
import { SECOND } from '#schema/times';
import { AdLoadState } from '../ad-types';
import type { AdContext } from './ad-context';
import { BaseAdapter } from './base-adapter';

/** For apps that have no videos: the player waits for a moment instead. */
export class WebAdapter extends BaseAdapter {
  protected async doShow(context: AdContext): Promise<void> {
    context.setState(AdLoadState.PLAYING);
    await sleep(this.config.platformOptions.webSimulatedDelay || SECOND);
    context.setState(AdLoadState.CLOSED);
    context.notifySuccess({ isEnded: true });
  }
}
