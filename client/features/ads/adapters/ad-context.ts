import { reportTACommon } from '#core/analytics/analytics';
import { machine } from '#engine';
import type { VideoResult } from '#host/family/video';
import { AdLogger } from '../ad-logger';
import { AdFailCustomCode, AdLoadState } from '../ad-types';
import type { AdState, AdVideoParams } from '../ads.api';

/**
 * One request for a video. It is answered once, and reports its start, its end and all errors between. Events that its
 * video sends after the end have no effect, so they can't answer the next request.
 */
export class AdContext {
  /** Added to all its reports. */
  readonly source_extra: Record<string, unknown> & { retry_count: number; duration: number };
  state = AdLoadState.NONE;
  isOver = false;

  private readonly begun = machine().date();

  constructor(
    readonly adId: string,
    private readonly params: AdVideoParams,
    /** Begins each of its lines in the log. */
    private readonly tag: string,
  ) {
    this.source_extra = { retry_count: 0, duration: 0, ...params.source_extra };
    this.report('ad_start');
  }

  /** Milliseconds since its start, by the device's clock, because the game stands still while a video plays. */
  get age(): number {
    return Math.max(0, machine().date() - this.begun);
  }

  setState(state: AdLoadState): void {
    if (this.isOver || state === this.state) return;
    AdLogger.debug(this.tag, '状态变更: ', this.state, state);
    this.state = state;
  }

  recordLoadTime(): void {
    this.source_extra.duration = this.age;
  }

  notifySuccess(result?: VideoResult): void {
    this.end(() => this.params.success(result), { result: 'show', err_code: 0 });
  }

  notifyFail(state: AdState, code = 0): void {
    this.end(() => this.params.fail?.(state, code), { result: state, err_code: code || AdFailCustomCode.Unknown });
  }

  /** Only reports the error. The request stays open. */
  onAdError(code = 0, message = ''): void {
    this.report('ad_fail', { err_code: code || AdFailCustomCode.Unknown, err_msg: message });
  }

  /** Ends the request without an answer. */
  clearContext(): void {
    this.setState(AdLoadState.NONE);
    this.isOver = true;
  }

  private end(answer: () => void, outcome: object): void {
    if (this.isOver) return;
    this.clearContext();
    answer();
    this.report('ad_end', outcome);
  }

  private report(key: 'ad_start' | 'ad_fail' | 'ad_end', more: object = {}): void {
    reportTACommon(key, { session_id: `${this.begun}`, source: this.params.source, ...this.source_extra, ...more });
  }
}
