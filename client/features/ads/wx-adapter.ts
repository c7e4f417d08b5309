/*
 * Loads and shows WeChat's rewarded videos and turns what happens into answers on the AdRequest.
 * `play` creates the video object when there is none, loads it within a time limit and shows it; a
 * refusal goes to `failed`, which offers sharing, tries once more or drops the object. The
 * listeners belong to the object, which outlives single requests, so they look up the current
 * request whenever they are called. What the latest load brought is kept in `loaded` and goes into
 * the reports to WeChat.
 */
import { sleep } from '#core/calls';
import { Log } from '#core/log';
import { AppApi } from '#host/app-api';
import { AdFailCustomCode, type AdRequest } from './ad-request';
import { AdState, WXPolicyState } from './ads.api';
import { BaseAdapter } from './base-adapter';

const wx = new AppApi('wx');

/**
 * In milliseconds, like the delay below. A slower load fails the request with Error, without a
 * retry, and the video object is kept.
 */
const LOAD_LIMIT = 5000;
const RETRY_DELAY = 500;

/** WeChat has no video now, or none for us: sharing may stand for it. With other errors one more try may help. */
const withoutVideo = [1000, 1002, 1004, 1005, 1006, 1007, 1008, 1920, 5019, 5020, 5032];

interface WxError {
  errCode?: number;
  errMsg?: string;
}

/** What came with the latest video: what WeChat would like us to do, as it numbers it. */
interface Loaded {
  shareValue?: number;
  rewardValue?: number;
  /** A page for sharing may come in place of the video. */
  useFallbackSharePage?: boolean;
}

interface WxVideo {
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  destroy(): void;
  onLoad(call: (loaded?: Loaded) => void): void;
  onClose(call: (closed?: { isEnded?: boolean }) => void): void;
  onError(call: (error: WxError) => void): void;
  reportShareBehavior?(behavior: object): void;
}

/** The videos of WeChat. One object shows them all, unless it failed twice in a row. */
export class WxAdapter extends BaseAdapter {
  private video: WxVideo | null = null;
  private placement = '';
  private loaded: Loaded = {};

  /**
   * `currentShow` is 1 for reports from here and 0 for those that the adapter makes itself. Only a
   * Share report names the invited user, and it carries no policy.
   */
  override reportShareActionBehavior(operation: WXPolicyState, inviteUser: string): void {
    if (operation === WXPolicyState.Share) this.reportBehavior({ operation, inviteUser });
    else this.reportBehavior({ operation, currentShow: 1, ...this.policy });
  }

  protected async play(request: AdRequest, placement: string): Promise<void> {
    // Set before `create`, which reads it for the ad unit; the reports read it too.
    this.placement = placement;
    this.video ??= this.create();
    const { video } = this;
    if (!video) {
      request.fail(AdState.NoAd, AdFailCustomCode.AdapterError);
      return;
    }
    try {
      // The limit doesn't cancel the load. It may still finish later, and its Load listener then
      // updates `loaded`.
      const isHere = await Promise.race([video.load().then(() => true), sleep(LOAD_LIMIT)]);
      // The request may have ended during the wait, and a video must not open for it then.
      if (request.isOver) return;
      if (!isHere) {
        request.fail(AdState.Error);
        return;
      }
      await video.show();
      request.isPlaying = true;
      this.reportOwnBehavior(WXPolicyState.Show);
    } catch (error) {
      if (!request.isOver) await this.failed(request, error as WxError);
    }
  }

  private async failed(request: AdRequest, { errCode = AdFailCustomCode.Unknown }: WxError): Promise<void> {
    if (withoutVideo.includes(errCode)) {
      request.fail(AdState.AdToShare, errCode);
      return;
    }
    // With a count of 0 the first failure raises it to 1 and plays again after 500 ms. The second
    // failure finds 1, drops the object and ends with RepeatFail.
    if (request.extra.retry_count > 0) {
      this.drop();
      request.fail(AdState.RepeatFail, AdFailCustomCode.RepeatFail);
      return;
    }
    request.extra.retry_count++;
    await sleep(RETRY_DELAY);
    if (!request.isOver) await this.play(request, this.placement);
  }

  private create(): WxVideo | null {
    let video: WxVideo;
    try {
      const adUnitId = this.placement;
      video = wx.call('createRewardedVideoAd', { adUnitId, multiton: true, disableFallbackSharePage: false });
    } catch (error) {
      Log.Error('激励视频创建失败', error);
      return null;
    }
    video.onLoad((loaded) => {
      // Read at the time of the event: a request captured in `create` would be stale once the
      // object serves the next one.
      const { request } = this;
      if (request) request.extra.duration = request.age;
      this.loaded = loaded ?? {};
    });
    // A call without an argument counts as watched to the end. An object counts only if `isEnded`
    // is exactly true, so `{}` means that the player left early.
    video.onClose((closed) => this.closed(!closed || closed.isEnded === true));
    // Whoever loads or shows it hears of the error too and decides what follows.
    video.onError(({ errCode = AdFailCustomCode.Unknown, errMsg = 'Unknown' }) => {
      this.request?.reportFailure(errCode, errMsg);
      this.reportOwnBehavior(WXPolicyState.Fail);
    });
    return video;
  }

  private closed(isEnded: boolean): void {
    this.reportOwnBehavior(isEnded ? WXPolicyState.Success : WXPolicyState.Close);
    const { request } = this;
    if (request && isEnded) {
      request.extra.use_fallback_share_page = this.loaded.useFallbackSharePage ? 1 : 0;
      request.succeed();
    } else request?.fail(AdState.Exit);
    // Reported for both outcomes, after the request has its answer.
    this.reportOwnBehavior(WXPolicyState.Click);
  }

  /** The next request begins with a new object. */
  private drop(): void {
    try {
      this.video?.destroy();
    } catch (error) {
      Log.Warn('激励视频销毁失败', error);
    }
    this.video = null;
  }

  private get policy() {
    const { shareValue = 0, rewardValue = 0 } = this.loaded;
    // Either value being 1 is enough: a share value of 0 with a reward value of 1 gives strategy
    // 1, while 0 and 2 give 0.
    return { strategy: shareValue === 1 || rewardValue === 1 ? 1 : 0, rewardValue };
  }

  private reportOwnBehavior(operation: WXPolicyState): void {
    this.reportBehavior({ operation, currentShow: 0, ...this.policy });
  }

  private reportBehavior(behavior: object): void {
    const common = { adunit: this.placement, sceneID: 1, shareValue: this.loaded.shareValue ?? 0 };
    try {
      // `common` is spread last, so its fields win. Without a video object, or where WeChat lacks
      // this method, nothing is sent; an exception is logged and doesn't disturb the request.
      this.video?.reportShareBehavior?.({ ...behavior, ...common });
    } catch (error) {
      Log.Warn('上报分享行为失败', error);
    }
  }
}
