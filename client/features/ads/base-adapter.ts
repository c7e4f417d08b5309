import { AdFailCustomCode, type AdRequest } from './ad-request';
import type { WXPolicyState } from './ads.api';

/** Nobody has waited for so long, in milliseconds, without something having gone wrong. */
const LONGEST = 10_000;

/** The rewarded videos of one app, one at a time. */
export abstract class BaseAdapter {
  /** The latest one. */
  protected request: AdRequest | null = null;

  /** Why another video can't be shown now. A request that got stuck makes way. */
  guardProcessing(): AdFailCustomCode | null {
    const { request } = this;
    if (!request || request.isOver) return null;
    if (request.age >= LONGEST) {
      request.drop();
      return null;
    }
    const [code, reason] = request.isPlaying
      ? [AdFailCustomCode.BusyShowing, '正在播放广告']
      : [AdFailCustomCode.BusyLoading, '正在加载广告'];
    request.reportFailure(code, reason);
    return code;
  }

  /** Shows a video at a placement of the app, and gives the request its answer. */
  show(request: AdRequest, placement: string): void {
    this.request = request;
    void this.play(request, placement);
  }

  reportShareActionBehavior(_operation: WXPolicyState, _inviteUser: string): void {}

  protected abstract play(request: AdRequest, placement: string): Promise<void>;
}
