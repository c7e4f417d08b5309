import { reportTACommon } from '#core/analytics/analytics';
import { clock, machine } from '#engine';
import type { AdSource, AdState } from './ads.api';

/** Codes of our own, beside those of the apps. */
export enum AdFailCustomCode {
  /** Nobody knows more. */
  Unknown = -1,
  BusyLoading = -101,
  BusyShowing = -102,
  RepeatFail = -103,
  AdapterError = -105,
  ForceResetState = -106,
  /** The server can't be reached. */
  Network = -503,
}

export interface AdAnswers {
  success: () => void;
  fail: (state: AdState, code: AdFailCustomCode | number) => void;
}

/** One wish for a video, from its start to its one answer. The makers hear of both, and of what goes wrong between. */
export class AdRequest {
  /** What every report of it tells besides. */
  readonly extra: Record<string, unknown> & { retry_count: number; duration: number };
  isPlaying = false;
  isOver = false;

  private readonly begun = clock.time;
  private readonly about: { session_id: string; source: AdSource };

  constructor(
    source: AdSource,
    extra: object,
    private readonly answers: AdAnswers,
  ) {
    this.about = { session_id: `${machine().date()}`, source };
    this.extra = { retry_count: 0, duration: 0, ...extra };
    reportTACommon('ad_start', { ...this.about, ...this.extra });
  }

  /** Milliseconds since its start. */
  get age(): number {
    return Math.round(1000 * (clock.time - this.begun));
  }

  succeed(): void {
    this.end(this.answers.success, { result: 'show', err_code: 0 });
  }

  fail(state: AdState, code: number = AdFailCustomCode.Unknown): void {
    this.end(() => this.answers.fail(state, code), { result: state, err_code: code || AdFailCustomCode.Unknown });
  }

  /** Nobody waits for it any more. */
  drop(): void {
    this.reportFailure(AdFailCustomCode.ForceResetState, '超时自动重置状态');
    this.isOver = true;
  }

  reportFailure(code: number, message: string): void {
    reportTACommon('ad_fail', { ...this.about, err_code: code, err_msg: message, ...this.extra });
  }

  private end(answer: () => void, outcome: object): void {
    if (this.isOver) return;
    this.isOver = true;
    answer();
    reportTACommon('ad_end', { ...this.about, ...this.extra, ...outcome });
  }
}
