/** Part of the older way to show videos, which only tests use. */

import { reportTACommon } from '#core/analytics/analytics';
import { getPlatform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { DateManager } from '#core/time/date-manager';
import { LoginEvent } from '#net/login';
import { GetVedioID } from '../ad-service-config';
import { AdFailCustomCode } from '../ad-types';
import { AdState, type AdVideoParams } from '../ads.api';
import type { AdBase, Fail, Success } from './ad-base';
import { createOlderAd } from './rows';

/**
 * Only builds without `_adV2Flag` have it. Hands requests to the older class of the app, and passes on only its first
 * success and its first failure.
 */
export class OlderPath {
  private _adSdk?: AdBase;

  constructor() {
    // WeChat tells its wish with a loaded video. It has to be known before the first video is offered.
    LoginEvent.on(() => void this.init());
  }

  get policy() {
    return this.init().policy;
  }

  showAdVideo(params: AdVideoParams): void {
    const source_extra = { ...params.source_extra, session_id: DateManager.instance.serverTime };
    const reportEnd = (result: AdState | 'show') => reportTACommon('ad_end', { result, ...source_extra });
    let [hasSucceeded, hasFailed] = [false, false];
    const success: Success = (result) => {
      if (hasSucceeded) return reportEnd(AdState.DuplicateSucc);
      hasSucceeded = true;
      reportEnd('show');
      params.success(result);
    };
    const fail: Fail = (state = AdState.Error, code) => {
      if (hasFailed) return reportEnd(AdState.DuplicateFail);
      hasFailed = true;
      reportEnd(hasSucceeded ? AdState.Succ2Fail : state);
      if (!hasSucceeded) params.fail?.(state, code);
    };
    reportTACommon('ad_start', source_extra);
    try {
      this.init().setAdParam({ ...params, source_extra }, success, fail);
    } catch (error) {
      Log.Warn('广告播放异常', error);
      params.fail?.(AdState.Error, AdFailCustomCode.Exception);
    }
  }

  private init(): AdBase {
    if (this._adSdk) return this._adSdk;
    this._adSdk = createOlderAd(getPlatform());
    try {
      this._adSdk.preloadVideoAd(GetVedioID());
    } catch (error) {
      Log.Warn('广告初始化异常', error);
    }
    return this._adSdk;
  }
}
