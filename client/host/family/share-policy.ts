import type { KeptVideos } from './kept-videos';
import { type VideoLoaded, WXPolicyState } from './video';

/**
 * With each loaded video WeChat says whether it would like us to offer the video or sharing. This remembers the latest
 * wish, and reports to WeChat how it went.
 */
export class SharePolicy {
  private wxValue: 'shareValue' | 'rewardValue' | '' = '';

  constructor(
    private readonly videos: KeptVideos,
    /** The second name has a small L in place of the I, and WeChat expects it that way. */
    private readonly sceneKey: 'sceneID' | 'scenelD',
  ) {}

  readonly onLoad = (loaded?: VideoLoaded): void => {
    if (loaded) this.wxValue = (['shareValue', 'rewardValue'] as const).find((wish) => loaded[wish] === 1) ?? '';
  };

  readonly wxIsPolicy = (): boolean => this.wxValue !== '';
  readonly wxIsPolicyShare = (): boolean => this.wxValue === 'shareValue';
  readonly wxIsPolicyReward = (): boolean => this.wxValue === 'rewardValue';

  /** Reports how players get on with a video. */
  readonly reportRewardBehavior = (operation: WXPolicyState, id: string): void =>
    this.report(id, { operation, currentShow: 0, rewardValue: this.strategy, shareValue: 0 });

  /** Reports how players get on with sharing in place of a video. */
  readonly reportShareActionBehavior = (operation: WXPolicyState, inviteUser: string, id: string): void =>
    this.report(id, { operation, currentShow: 1, inviteUser, rewardValue: 0, shareValue: this.strategy });

  reportClose(isFinished: boolean, id: string): void {
    this.reportRewardBehavior(isFinished ? WXPolicyState.Success : WXPolicyState.Close, id);
    this.reportRewardBehavior(WXPolicyState.Click, id);
  }

  private get strategy(): number {
    return this.wxIsPolicy() ? 1 : 0;
  }

  private report(adunit: string, behavior: object): void {
    const video = this.videos.get(adunit);
    try {
      video?.reportShareBehavior?.({ ...behavior, strategy: this.strategy, adunit, [this.sceneKey]: 1 });
    } catch {
      // Nothing depends on this report.
    }
  }
}
