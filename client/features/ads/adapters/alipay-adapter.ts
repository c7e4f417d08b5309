/*
 * Shows rewarded videos in Alipay with one kept video object, whichever place asks. A request goes
 * from beforeLoad() through load() to show(), while the Load, Close and Error events count for the
 * open request. A rejected call ends it with AdState.Error, and an Error event ends it either that
 * way or as AdToShare. No path here calls retryFlow().
 */
import { createVideo, type RewardedVideo, type VideoError, type VideoResult } from '#host/family/video';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState } from '../ads.api';
import { alipayError } from '../dialects';
import type { AdContext } from './ad-context';
import { type ErrorTable, HostAdapter } from './host-adapter';

/**
 * In onError(), codes 61000 and 62001 lead to AdToShare. The others end as AdState.Error, and so
 * does a code that has no entry.
 */
const errors: ErrorTable = {
  2: { message: '参数类型错误', recoverable: false, fallbackShare: false },
  3: { message: '未知错误', recoverable: true, fallbackShare: false },
  61000: { message: '广告返回空', recoverable: true, fallbackShare: true },
  61001: { message: '广告请求超时', recoverable: true, fallbackShare: false },
  61002: { message: '广告请求错误', recoverable: true, fallbackShare: false },
  61003: { message: '广告单元重复创建', recoverable: false, fallbackShare: false },
  61004: { message: '广告视图创建失败', recoverable: true, fallbackShare: false },
  61005: { message: '广告视图区域异常', recoverable: true, fallbackShare: false },
  61101: { message: '广告状态异常', recoverable: true, fallbackShare: false },
  62000: { message: 'spaceCode传入错误', recoverable: false, fallbackShare: false },
  62001: { message: '用户触发疲劳度', recoverable: false, fallbackShare: true },
  62002: { message: '用户关闭隐私权限', recoverable: false, fallbackShare: false },
  62003: { message: '广告位不可投放', recoverable: false, fallbackShare: false },
};

/** The videos of Alipay. The first video object serves all places, and there is no second try. */
export class AlipayAdapter extends HostAdapter {
  protected override readonly withoutObject: [AdState, number] = [AdState.NoAd, AdFailCustomCode.Unknown];
  protected override readonly readError = alipayError;
  protected override readonly destroysVideos = false;

  /**
   * Ignores the place and drops every kept video, because the one object is kept under the id of
   * the place that asked first. If 'a' asked first and 'b' later, dropping only 'b' would leave
   * the object in the map.
   */
  override destroy(): void {
    super.destroy();
  }

  protected createVideo(adUnitId: string) {
    return createVideo('my', { adUnitId, multiton: false });
  }

  protected override beforeLoad(adId: string) {
    return super.beforeLoad(this.adMap.ids[0] ?? adId);
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    // Set before the load, so that guardProcessing() already answers BusyShowing. A Load event
    // turns the state into LOADED in between, and show() sets PLAYING again.
    context.setState(AdLoadState.PLAYING);
    await video.load();
    await this.show(context, video);
  }

  protected override async onRejected(context: AdContext, error: VideoError): Promise<void> {
    context.notifyFail(AdState.Error, this.readError(error).code);
  }

  protected override resultOf(result?: VideoResult) {
    return result;
  }

  protected onError(code: number): void {
    const context = this.currentContext;
    if (!context) this.clearContext();
    else if (errors[code]?.fallbackShare) this.fallBackToShare(context, code, errors[code]);
    else {
      context.setState(AdLoadState.FAILED);
      context.notifyFail(AdState.Error, code);
    }
  }
}
