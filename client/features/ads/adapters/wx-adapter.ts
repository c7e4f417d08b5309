/*
 * Shows WeChat's rewarded videos and reports to WeChat what players do with them. A loaded video
 * may bring wishes, which `onLoad` keeps per place in `policyInfo`; later reports read them there,
 * and creating a new video for the place clears them. `doLoadAndShow` takes a request through
 * loading and showing, while `onLoad`, `onClose` and `onError` handle the events of the video
 * object.
 */
import {
  createVideo,
  type RewardedVideo,
  type VideoError,
  type VideoLoaded,
  type VideoResult,
} from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { WXPolicyState } from '../ads.api';
import type { AdContext } from './ad-context';
import { HostAdapter } from './host-adapter';

/** With these errors WeChat has no video for us, and players can share instead. With others one more try may help. */
const withoutVideo = [1000, 1002, 1004, 1005, 1006, 1007, 1008, 1920, 5019, 5020, 5032];

/** The videos of WeChat, which wants to know how players react to them. */
export class WxAdapter extends HostAdapter {
  protected override readonly dropsFailedVideo = true;
  /** What WeChat told with the latest video of each place. */
  private readonly policyInfo = new Map<string, VideoLoaded>();

  override get TAG(): string {
    return 'wx';
  }

  override reportShareActionBehavior(operation: WXPolicyState, inviteUser: string, unitId: string): void {
    // `currentShow` is 1 here but 0 in `reportRewardBehavior`, which keeps reports about sharing
    // apart from those about the video itself.
    const told = operation === WXPolicyState.Share ? { inviteUser } : { currentShow: 1, ...this.policyOf(unitId) };
    this.reportBehavior(unitId, { operation, ...told });
  }

  protected createVideo(adUnitId: string) {
    const { wxMultiton = true, wxDisableFallbackSharePage = false } = this.config.platformOptions;
    this.policyInfo.delete(adUnitId);
    return createVideo('wx', { adUnitId, multiton: wxMultiton, disableFallbackSharePage: wxDisableFallbackSharePage });
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    if (!(await this.loadInTime(context, () => video.load()))) return;
    AdLogger.info(this.TAG, '加载成功，开始展示广告');
    await this.show(context, video);
    AdLogger.info(this.TAG, '展示成功');
    this.reportRewardBehavior(context.adId, WXPolicyState.Show);
  }

  protected override async onRejected(context: AdContext, error: VideoError): Promise<void> {
    const { code } = this.readError(error);
    // 1004 is in the list and leads to sharing at once; 1001 isn't, so it takes `retryFlow`.
    if (withoutVideo.includes(code)) this.fallBackToShare(context, code);
    else await this.retryFlow(context);
  }

  protected override onLoad(adId: string, loaded?: VideoLoaded): void {
    this.currentContext?.recordLoadTime();
    if (loaded) this.policyInfo.set(adId, loaded);
  }

  protected override onClose(result: VideoResult | undefined, adId: string): void {
    const isEnded = this.isFinished(result);
    this.reportRewardBehavior(adId, isEnded ? WXPolicyState.Success : WXPolicyState.Close);
    const extra = this.currentContext?.source_extra;
    // Set before `super.onClose`, so that whatever runs in there already finds it in the context.
    if (extra && isEnded) extra.use_fallback_share_page = this.policyInfo.get(adId)?.useFallbackSharePage ? 1 : 0;
    super.onClose(result, adId);
    this.reportRewardBehavior(adId, WXPolicyState.Click);
  }

  protected override resultOf(result?: VideoResult) {
    return result;
  }

  /** Only reports the error. `onRejected` gets it, too, and decides what follows. */
  protected onError(_code: number, adId: string): void {
    this.reportRewardBehavior(adId, WXPolicyState.Fail);
  }

  private policyOf(adId: string) {
    const { shareValue, rewardValue = 0 } = this.policyInfo.get(adId) ?? {};
    // Wishes of `{ rewardValue: 1 }` give strategy 1 and rewardValue 1. A place without stored
    // wishes gives 0 for both.
    return { strategy: shareValue === 1 || rewardValue === 1 ? 1 : 0, rewardValue };
  }

  private reportRewardBehavior(adId: string, operation: WXPolicyState): void {
    this.reportBehavior(adId, { operation, currentShow: 0, ...this.policyOf(adId) });
  }

  private reportBehavior(adunit: string, behavior: object): void {
    if (!this.config.platformOptions.wxReportBehaviour) return;
    const shareValue = this.policyInfo.get(adunit)?.shareValue ?? 0;
    // `onClose` reports before it calls `super.onClose`, so an error that escaped from here would
    // keep that call from happening.
    try {
      // The fields after the spread win over equal ones in `behavior`. Nothing is sent if the
      // place has no video object, or if the object lacks this method.
      this.adMap.get(adunit)?.reportShareBehavior?.({ ...behavior, adunit, sceneID: 1, shareValue });
    } catch (error) {
      AdLogger.warn(this.TAG, '上报分享行为失败', error);
    }
  }
}
