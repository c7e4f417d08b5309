/*
 * Loads and shows Douyin's videos, with five seconds for the load. A failure is reported from the
 * call and from the listener, but onError() alone chooses between sharing and one more try with
 * the same object. After the second failure, giveUp() answers RepeatFail and drops the object,
 * unless the caller has already started another request.
 */
import { createVideo, type RewardedVideo, type VideoError } from '#host/family/video';
import { hasEndedInDouyin } from '../dialects';
import type { AdContext } from './ad-context';
import { type ErrorTable, HostAdapter } from './host-adapter';

/**
 * In this table, only codes 1001 and 20000 lead to another try, as does a code without an entry.
 * The rest end as AdToShare.
 */
const errors: ErrorTable = {
  1000: { message: '后端错误调用失败', recoverable: true, fallbackShare: true },
  1001: { message: '参数错误', recoverable: false, fallbackShare: false },
  1002: { message: '广告单元无效', recoverable: false, fallbackShare: true },
  1003: { message: '内部错误', recoverable: true, fallbackShare: true },
  1004: { message: '无适合的广告', recoverable: true, fallbackShare: true },
  1005: { message: '广告组件审核中', recoverable: false, fallbackShare: true },
  1006: { message: '广告组件被驳回', recoverable: false, fallbackShare: true },
  1007: { message: '广告能力被禁用', recoverable: false, fallbackShare: true },
  1008: { message: '广告单元已关闭', recoverable: false, fallbackShare: true },
  20000: { message: '内部错误', recoverable: true, fallbackShare: false },
  20002: { message: '不支持该类型广告', recoverable: false, fallbackShare: true },
  120002: { message: '广告发送次数已达当日上限', recoverable: false, fallbackShare: true },
};

/** The videos of Douyin. It tells each failure twice: to the call and to the listener. Only the listener acts on it. */
export class TtAdapter extends HostAdapter {
  protected override readonly dropsFailedVideo = true;
  protected override readonly isFinished = hasEndedInDouyin;

  protected createVideo(adUnitId: string) {
    return createVideo('tt', { adUnitId, multiton: false });
  }

  protected async doLoadAndShow(context: AdContext, video: RewardedVideo): Promise<void> {
    if (await this.loadInTime(context, () => video.load())) await this.show(context, video);
  }

  protected override async onRejected(context: AdContext, { errCode, errMsg }: VideoError): Promise<void> {
    // Starts no retry, because onError() does. With both, one failure would raise retry_count from
    // 0 to 1 and then find the limit of 1 reached, so the request would give up without a second
    // try.
    context.onAdError(errCode, `inPromise:${errMsg}`);
  }

  protected override reportError(code: number, text = 'Unknown'): void {
    super.reportError(code, `inCallback:${text}`);
  }

  protected onError(code: number): void {
    const context = this.currentContext;
    if (!context) this.clearContext();
    else if (errors[code]?.fallbackShare) this.fallBackToShare(context, code, errors[code]);
    else void this.retryFlow(context);
  }
}
