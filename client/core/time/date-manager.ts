import { machine, timers } from '#engine';
import { retry } from '../calls';
import { isDasmirOS } from '../environment/data-env';
import { Log } from '../log';
import { I18n } from '../text/i18n';

const REFRESH = 600;

/** The client's one clock: the device's, set right by the server's. Nobody decides anything by the device's alone. */
export class DateManager {
  static readonly instance = new DateManager();

  /** Hook: asks the server for its time in milliseconds. `net/` fills it. */
  askServer: () => Promise<number | undefined> = async () => undefined;
  private offset = 0;
  private received: number | undefined;
  private marked: number | undefined;

  /** Sets the clock, and from now on keeps it right. Rejects when the server tells no time. */
  async initServerTime(): Promise<void> {
    timers.cancelAll(this);
    timers.add(this, () => void this.reqServerTime(), { interval: REFRESH });
    await retry(3, () => this.fetch());
  }

  /** Sets the clock and tells the last time the server gave and the new one. False when there is none. */
  async reqServerTime(onTime?: (last: number | undefined, now: number) => void): Promise<boolean> {
    try {
      await this.fetch(onTime);
      return true;
    } catch (error) {
      Log.Error('获取服务器时间失败', error);
      return false;
    }
  }

  get serverTime(): number {
    return machine().date() + this.offset;
  }

  /** In whole seconds, rounded up. */
  get serverSeconds(): number {
    return Math.ceil(this.serverTime / 1000);
  }

  /** What the server said last; nothing before it spoke. */
  get severRawData(): number | undefined {
    return this.received;
  }

  /** Remembers the day on which a game begins. */
  setThisDate(): void {
    this.marked = this.getCurrentThisDate();
  }

  /** The day of the month that was remembered. */
  getThisDate(): number | undefined {
    return this.marked;
  }

  /** Today's day of the month. */
  getCurrentThisDate(): number {
    return new Date(this.serverTime).getDate();
  }

  /** Today as levels show it: - 3月7日 -. */
  getDateString(): string {
    const today = new Date(this.serverTime);
    return I18n.instance.trans('game_ui_level_Label', today.getMonth() + 1, today.getDate());
  }

  private async fetch(onTime?: (last: number | undefined, now: number) => void): Promise<void> {
    const time = await this.askServer();
    if (!time) throw new Error('The server told no time');
    const last = this.received;
    this.received = time;
    this.offset = shifted(time) - machine().date();
    onTime?.(last, time);
  }
}

/** Abroad the partner's app counts its days in the zone UTC+1, wherever the device is. */
function shifted(time: number): number {
  return isDasmirOS() ? time + (60 + new Date(time).getTimezoneOffset()) * 60_000 : time;
}
