import { reportTACommon } from '#core/analytics/analytics';
import { sleep } from '#core/calls';
import { Platform } from '#core/environment/platform-utils';
import { SECOND } from '#schema/times';
import { AdLogger } from '../ad-logger';
import type { AdConfig } from '../ad-service-config';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import { AdState, type AdVideoParams, getSourceDescription, type WXPolicyState } from '../ads.api';
import { AdContext } from './ad-context';

const DEFAULT_RETRY_COUNT = 1;
const DEFAULT_RETRY_DELAY = 0.5 * SECOND;
export const DEFAULT_LOAD_TIMEOUT = 5 * SECOND;
/** A request that is older than this is stuck. */
const DEFAULT_RESET_TIMEOUT = 10 * SECOND;

/** The states in which a request blocks the next one, with the code and reason that the next one gets. */
const busy: Partial<Record<AdLoadState, [AdFailCustomCode, reason: string]>> = {
  [AdLoadState.LOADING]: [AdFailCustomCode.BusyLoading, '正在加载广告'],
  [AdLoadState.PLAYING]: [AdFailCustomCode.BusyShowing, '正在播放广告'],
};

/** The rewarded videos of one app, one at a time. */
export abstract class BaseAdapter {
  /** Milliseconds between a failure and the next try. */
  protected readonly retryDelay: number = DEFAULT_RETRY_DELAY;

  private latest: AdContext | null = null;
  /** The state between two requests. Apps load the next video by themselves. */
  private idle = AdLoadState.NONE;

  constructor(protected readonly config: AdConfig) {}

  get platform(): Platform {
    return this.config.platform;
  }

  get TAG(): string {
    const app = Platform[this.platform] ?? '';
    return `${app.charAt(0).toUpperCase()}${app.slice(1)}Adapter`;
  }

  get state(): AdLoadState {
    return this.currentContext?.state ?? this.idle;
  }

  get isReady(): boolean {
    return this.state === AdLoadState.LOADED;
  }

  get isNone(): boolean {
    return this.state === AdLoadState.NONE;
  }

  get isLoading(): boolean {
    return this.state === AdLoadState.LOADING;
  }

  get isRetrying(): boolean {
    return this.state === AdLoadState.RETRY;
  }

  get isPlaying(): boolean {
    return this.state === AdLoadState.PLAYING;
  }

  get isClosed(): boolean {
    return this.state === AdLoadState.CLOSED;
  }

  get isFailed(): boolean {
    return this.state === AdLoadState.FAILED;
  }

  /** Why another video can't be shown now. Ends a request that is stuck, so that it doesn't block the next one. */
  guardProcessing(): AdFailCustomCode {
    const context = this.currentContext;
    if (!context) return AdFailCustomCode.None;
    if (context.age >= DEFAULT_RESET_TIMEOUT) {
      context.onAdError(AdFailCustomCode.ForceResetState, '超时自动重置状态');
      context.clearContext();
      return AdFailCustomCode.ForceResetState;
    }
    const refusal = busy[context.state];
    if (!refusal) return AdFailCustomCode.None;
    AdLogger.warn(this.TAG, refusal[1]);
    context.onAdError(...refusal);
    return refusal[0];
  }

  /** Shows a video, and answers once. Ends the request before. */
  showAdVideoWithSource(params: AdVideoParams): void {
    AdLogger.info(this.TAG, getSourceDescription(params.source));
    const { isReady } = this;
    this.clearContext();
    this.latest = new AdContext(params.adSlotId || this.config.adId!, params, this.TAG);
    if (isReady) this.setState(AdLoadState.LOADED);
    void this.doShow(this.latest);
  }

  /** Releases the app's video for one place, or for all, and ends the request. */
  destroy(_adId?: string): void {
    this.clearContext();
  }

  wxIsPolicy(): boolean {
    return false;
  }

  wxIsPolicyShare(): boolean {
    return false;
  }

  wxIsPolicyReward(): boolean {
    return false;
  }

  reportShareActionBehavior(_operation: WXPolicyState, _inviteUser: string, _unitId: string): void {}

  /** The request that waits for its answer. */
  protected get currentContext(): AdContext | null {
    return this.latest?.isOver ? null : this.latest;
  }

  protected setState(state: AdLoadState): void {
    if (this.currentContext) this.currentContext.setState(state);
    else this.idle = state;
  }

  protected clearContext(): void {
    this.latest?.clearContext();
    this.idle = AdLoadState.NONE;
  }

  /** Leads the app's video through its states, and ends the request. */
  protected abstract doShow(context: AdContext): Promise<void>;

  /** Waits for the app to load. If that takes too long, the request fails. False when there is nothing to show. */
  protected async loadInTime(context: AdContext, load: () => Promise<unknown>): Promise<boolean> {
    context.setState(AdLoadState.LOADING);
    const { retry_count } = context.source_extra;
    const isHere = await Promise.race([load().then(() => true), sleep(DEFAULT_LOAD_TIMEOUT)]);
    // A later try has taken over, and its video may be playing.
    if (retry_count !== context.source_extra.retry_count) return false;
    if (isHere) context.setState(AdLoadState.LOADED);
    else context.notifyFail(AdState.Error, AdFailCustomCode.Unknown);
    return !context.isOver;
  }

  /** After a failure: tries once more after a pause, or gives up. A request that is over by then is left alone. */
  protected async retryFlow(
    context: AdContext,
    again = (): Promise<unknown> => this.doShow(context),
    code: number = AdFailCustomCode.RepeatFail,
  ): Promise<void> {
    if (context.isOver) return;
    if (context.source_extra.retry_count >= DEFAULT_RETRY_COUNT) {
      AdLogger.warn(this.TAG, '重试流程失败');
      context.setState(AdLoadState.FAILED);
      this.giveUp(context, code);
      return;
    }
    AdLogger.info(this.TAG, '开始重试流程...');
    context.source_extra.retry_count++;
    context.setState(AdLoadState.RETRY);
    if (this.retryDelay > 0) await sleep(this.retryDelay);
    if (!context.isOver) await again();
  }

  protected giveUp(context: AdContext, code: number): void {
    context.notifyFail(AdState.RepeatFail, code);
  }

  /** Reports an error of the app, even if no request is open. */
  protected onAdError(code: number, message: string): void {
    if (this.currentContext) this.currentContext.onAdError(code, message);
    else
      reportTACommon('ad_fail', {
        session_id: '',
        source: '',
        err_code: code || AdFailCustomCode.Unknown,
        err_msg: message,
      });
  }
}
