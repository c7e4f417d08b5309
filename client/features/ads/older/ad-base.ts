/** Part of the older way to show videos, which only tests use. */

import { reportTACommon } from '#core/analytics/analytics';
import type { SharePolicy } from '#host/family/share-policy';
import type { VideoResult } from '#host/family/video';
import { AdFailCustomCode } from '../ad-types';
import type { AdState, AdVideoParams } from '../ads.api';

export type Success = (result?: VideoResult) => void;
export type Fail = (state?: AdState, code?: number) => void;

/** The older way to show the videos of one app. It keeps no state, and may answer a request more than once. */
export abstract class AdBase {
  /** WeChat's wishes. Other apps have none. */
  policy?: SharePolicy;
  private adParam?: AdVideoParams;

  constructor(private readonly fallbackToShareCodes: number[] = []) {}

  setAdParam(params: AdVideoParams, success: Success, fail: Fail): void {
    this.adParam = params;
    this.showAdVideo(params.adSlotId ?? '', success, fail);
  }

  abstract showAdVideo(adId: string, success: Success, fail: Fail): void;

  preloadVideoAd(_adId: string): void {}

  protected checkFallbackToShare(code: number): boolean {
    return this.fallbackToShareCodes.includes(code);
  }

  protected reportAdError(code?: number, text = ''): void {
    const error = { err_code: code || AdFailCustomCode.Unknown, err_msg: text };
    reportTACommon('ad_fail', { ...error, ...this.adParam?.source_extra });
  }
}
