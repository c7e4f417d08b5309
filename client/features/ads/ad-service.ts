/*
 * Stands between the game and the one adapter that fits the app. `init` must come first: it gets
 * the config for the current platform and has the factory create the adapter. From then on each
 * request passes the adapter's guard, and is either handed over or refused through its own `fail`.
 * Without an adapter the questions about WeChat's policy are answered with false, and requests
 * fail at once.
 */
import { getPlatform } from '#core/environment/platform-utils';
import { AdLogger, type AdLogSinks } from './ad-logger';
import type { AdConfigProvider } from './ad-service-config';
import { AdFailCustomCode } from './ad-types';
import { AdAdapterFactory } from './adapters/ad-adapter-factory';
import type { BaseAdapter } from './adapters/base-adapter';
import { AdState, type AdVideoParams, type WXPolicyState } from './ads.api';

const TAG = 'AdService';

/** Hands requests for videos to the app's adapter, unless that is busy. */
export class AdService {
  /** Null until `init` has found a place of ours for videos in this app. */
  adapter: BaseAdapter | null = null;

  get isReady(): boolean {
    return this.adapter?.isReady ?? false;
  }

  /**
   * A second call changes nothing once there is an adapter, not even the sinks. After a call that
   * found no ad id the adapter is still null, so `init` may be called again.
   */
  init(provider: AdConfigProvider, sinks: AdLogSinks): void {
    if (this.adapter) {
      AdLogger.warn(TAG, 'Already initialized');
      return;
    }
    AdLogger.setExternalLogger(sinks);
    const config = provider.getAdConfig(getPlatform());
    if (config.adId) this.adapter = AdAdapterFactory.create(config);
    else AdLogger.error(TAG, 'adId is required (either via adId or configProvider)');
  }

  /**
   * `ForceResetState` counts as free, because the guard has then given up a request that hung too
   * long. Any other code refuses the new request: with -101 it hears `Processing` and -101, while
   * the running one goes on. `fail` is optional, so a caller without it never learns of the
   * refusal.
   */
  showAdVideo(params: AdVideoParams): void {
    const { adapter } = this;
    const code = adapter?.guardProcessing();
    if (!adapter) params.fail?.(AdState.Error, AdFailCustomCode.AdapterError);
    else if (code === AdFailCustomCode.None || code === AdFailCustomCode.ForceResetState)
      adapter.showAdVideoWithSource(params);
    else params.fail?.(AdState.Processing, code);
  }

  wxIsPolicy(): boolean {
    return this.adapter?.wxIsPolicy() ?? false;
  }

  wxIsPolicyShare(): boolean {
    return this.adapter?.wxIsPolicyShare() ?? false;
  }

  wxIsPolicyReward(): boolean {
    return this.adapter?.wxIsPolicyReward() ?? false;
  }

  reportShareActionBehavior(operation: WXPolicyState, inviteUser: string, unitId: string): void {
    this.adapter?.reportShareActionBehavior(operation, inviteUser, unitId);
  }
}
