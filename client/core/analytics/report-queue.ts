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

/** A report waits this long for others, so that a busy second takes only one request. */
const PATIENCE = 1;
/** While reports can't be sent, the oldest beyond this number are dropped. */
const MOST = 200;

/** Sends reports to the analytics, several at a time. */
export class ReportQueue {
  /** Hook: posts reports. It rejects when there is no answer. `net/` fills it. */
  post: (reports: Report[]) => Promise<void> = () => Promise.reject(new Error('Nobody takes reports yet'));
  private waiting: Report[] = [];
  private isOpen = false;

  /** Sends reports from now on, also those that were added before. */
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

  /** Sends all waiting reports now. */
  readonly send = async (): Promise<void> => {
    if (!this.isOpen || this.waiting.length === 0) return;
    const going = this.waiting;
    this.waiting = [];
    try {
      await this.post(going);
    } catch {
      // Events that could not be sent go along with the next report.
      this.waiting = [...going, ...this.waiting].slice(-MOST);
    }
  };
}
