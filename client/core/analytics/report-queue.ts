import { timers } from '#engine';
import type { ReportKey } from './report-key';

export type Properties = Record<string, unknown>;

export interface Report {
  /** `user_set` tells about the player; all others are events. */
  name: ReportKey | 'user_set';
  /** In milliseconds. */
  time: number;
  properties: Properties;
}

/** Waits a moment for more, so that a busy second is one request. */
const PATIENCE = 1;
/** When they can't go out for long, the oldest are given up. */
const MOST = 200;

/** Brings reports to their receiver. */
export class ReportQueue {
  /** Hook: posts reports; rejects when nobody answered. `net/` fills it. */
  post: (reports: Report[]) => Promise<void> = () => Promise.reject(new Error('Nobody takes reports yet'));
  private waiting: Report[] = [];
  private isOpen = false;

  /** From now on reports go out, also those that have waited for this. */
  open(): void {
    this.isOpen = true;
    this.plan();
  }

  add(report: Report): void {
    this.waiting = [...this.waiting, report].slice(-MOST);
    this.plan();
  }

  private plan(): void {
    timers.add(this, this.send, { delay: PATIENCE, repeat: 0 });
  }

  /** Sends what waits, now. */
  readonly send = async (): Promise<void> => {
    if (!this.isOpen || this.waiting.length === 0) return;
    const going = this.waiting;
    this.waiting = [];
    try {
      await this.post(going);
    } catch {
      // They go along with the next.
      this.waiting = [...going, ...this.waiting].slice(-MOST);
    }
  };
}
