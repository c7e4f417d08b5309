import { AppApi } from '#host/app-api';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState, WXPolicyState } from '../ads.api';
import type { AdContext } from './ad-context';
import { BaseAdapter } from './base-adapter';

const wx = new AppApi('wx');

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

/** One of our places in WeChat. */
interface Entry {
  adunit: string;
  video: WxVideo;
  policyInfo: Loaded;
}

/** The videos of WeChat. One object shows all of a place, unless it failed twice in a row. */
export class WxAdapter extends BaseAdapter {
  private readonly adMap = new Map<string, Entry>();

  override reportShareActionBehavior(operation: WXPolicyState, inviteUser: string, unitId: string): void {
    const entry = this.adMap.get(unitId);
    if (!entry) return;
    const told = operation === WXPolicyState.Share ? { inviteUser } : { currentShow: 1, ...policyOf(entry) };
    this.reportBehavior(entry, { operation, ...told });
  }

  override destroy(adId?: string): void {
    for (const { adunit, video } of [...this.adMap.values()]) {
      if (adId && adunit !== adId) continue;
      this.adMap.delete(adunit);
      try {
        video.destroy();
      } catch (error) {
        const { errCode = AdFailCustomCode.AdapterError, errMsg = '销毁失败' } = error as WxError;
        AdLogger.warn(this.TAG, '销毁失败', error);
        if (adId) this.onAdError(errCode, errMsg);
      }
    }
    super.destroy();
  }

  protected async doShow(context: AdContext): Promise<void> {
    const entry = this.adMap.get(context.adId) ?? this.createAdInstance(context.adId);
    if (!entry) {
      context.notifyFail(AdState.NoAd, AdFailCustomCode.AdapterError);
      return;
    }
    try {
      if (!(await this.loadInTime(context, () => entry.video.load()))) return;
      AdLogger.info(this.TAG, '加载成功，开始展示广告');
      await entry.video.show();
      AdLogger.info(this.TAG, '展示成功');
      context.setState(AdLoadState.PLAYING);
      this.reportRewardBehavior(entry, WXPolicyState.Show);
    } catch (error) {
      AdLogger.warn(this.TAG, error);
      if (!context.isOver) await this.handleShowError(context, error as WxError);
    }
  }

  private async handleShowError(context: AdContext, { errCode = AdFailCustomCode.Unknown }: WxError): Promise<void> {
    if (!withoutVideo.includes(errCode)) return this.retryFlow(context);
    AdLogger.info(this.TAG, '回退到分享 error ', errCode);
    context.notifyFail(AdState.AdToShare, errCode);
  }

  private createAdInstance(adunit: string): Entry | undefined {
    const { wxMultiton = true, wxDisableFallbackSharePage = false } = this.config.platformOptions;
    const asked = { adUnitId: adunit, multiton: wxMultiton, disableFallbackSharePage: wxDisableFallbackSharePage };
    try {
      const entry: Entry = { adunit, video: wx.call('createRewardedVideoAd', asked), policyInfo: {} };
      this.listen(entry);
      this.adMap.set(adunit, entry);
      return entry;
    } catch (error) {
      AdLogger.warn(this.TAG, '激励视频创建失败', error);
      return undefined;
    }
  }

  private listen(entry: Entry): void {
    entry.video.onLoad((loaded) => {
      this.currentContext?.recordLoadTime();
      entry.policyInfo = loaded ?? entry.policyInfo;
    });
    entry.video.onClose((closed) => this.onClose(entry, !closed || closed.isEnded === true));
    // Whoever loads or shows it hears of the error too and decides what follows.
    entry.video.onError(({ errCode = AdFailCustomCode.Unknown, errMsg = 'Unknown' }) => {
      AdLogger.warn(this.TAG, errCode, errMsg, this.state);
      this.onAdError(errCode, errMsg);
      this.reportRewardBehavior(entry, WXPolicyState.Fail);
    });
  }

  private onClose(entry: Entry, isEnded: boolean): void {
    const context = this.currentContext;
    context?.setState(AdLoadState.CLOSED);
    this.reportRewardBehavior(entry, isEnded ? WXPolicyState.Success : WXPolicyState.Close);
    if (context && isEnded) {
      context.source_extra.use_fallback_share_page = entry.policyInfo.useFallbackSharePage ? 1 : 0;
      context.notifySuccess();
    } else context?.notifyFail(AdState.Exit);
    this.reportRewardBehavior(entry, WXPolicyState.Click);
  }

  private reportRewardBehavior(entry: Entry, operation: WXPolicyState): void {
    this.reportBehavior(entry, { operation, currentShow: 0, ...policyOf(entry) });
  }

  private reportBehavior({ adunit, video, policyInfo }: Entry, behavior: object): void {
    if (!this.config.platformOptions.wxReportBehaviour) return;
    try {
      video.reportShareBehavior?.({ ...behavior, adunit, sceneID: 1, shareValue: policyInfo.shareValue ?? 0 });
    } catch (error) {
      AdLogger.warn(this.TAG, '上报分享行为失败', error);
    }
  }
}

function policyOf({ policyInfo: { shareValue, rewardValue = 0 } }: Entry) {
  return { strategy: shareValue === 1 || rewardValue === 1 ? 1 : 0, rewardValue };
}
