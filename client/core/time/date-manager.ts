import { machine } from '#engine';
import { HOUR, MINUTE, SECOND } from '#schema/times';
import { ensureApiSuccess } from '../calls';
import { isDasmirOS } from '../environment/data-env';
import { Log } from '../log';
import { I18n } from '../text/i18n';
import { MonthView } from './calendar';
import { dayOf, getYMDHMS, SECONDS_A_DAY } from './dates';
import { repeatEvery } from './timer-utils';

const REFRESH = 10 * MINUTE;
/** The pause between the first tries. After a short failure of the server the start goes on by itself. */
const PAUSE = 3 * SECOND;

/**
 * The client's only clock: the device's clock, corrected by the server's. Decide nothing by the device's clock alone.
 */
export class DateManager {
  static readonly instance = new DateManager();

  /** Hook: asks the server for its time in milliseconds. `net/` fills it. */
  askServer: () => Promise<number | undefined> = async () => undefined;
  /** The calendar goes back to today whenever the clock is set. */
  readonly calendar = new MonthView(() => this.serverTime);
  private offset = 0;
  private received: number | undefined;
  private marked: number | undefined;

  /** Sets the clock, and corrects it from now on. Rejects when the server gives no time. */
  async initServerTime(): Promise<void> {
    repeatEvery(this, REFRESH, () => void this.reqServerTime());
    await ensureApiSuccess(() => this.fetch(), 3, PAUSE);
  }

  /** Sets the clock. `onTime` gets the server's last time and the new one. False when the server gives none. */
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

  /** The latest time that the server gave; nothing before the first. */
  get severRawData(): number | undefined {
    return this.received;
  }

  /** A time whose UTC fields are what clocks in China show. */
  get beijingServerTime(): number {
    return this.serverTime + 8 * HOUR;
  }

  /** From 1 to 12. */
  get beijingMonth(): number {
    return getYMDHMS(this.serverTime / 1000).mo;
  }

  get beijingDate(): number {
    return getYMDHMS(this.serverTime / 1000).d;
  }

  /** Whole days until a time in seconds. */
  getRemainingDays(end = 0): number {
    return Math.max(0, Math.floor((end - this.serverSeconds) / SECONDS_A_DAY));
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
  getDateString(withYear = false): string {
    const today = new Date(this.serverTime);
    const day = [today.getMonth() + 1, today.getDate()];
    if (withYear) return I18n.instance.trans('game_ui_level_Label2', today.getFullYear(), ...day);
    return I18n.instance.trans('game_ui_level_Label', ...day);
  }

  private async fetch(onTime?: (last: number | undefined, now: number) => void): Promise<void> {
    const time = await this.askServer();
    if (!time) throw new Error('The server told no time');
    const last = this.received;
    this.received = time;
    this.offset = shifted(time) - machine().date();
    this.calendar.setSelDate();
    onTime?.(last, time);
  }
}

/** Abroad the partner's app counts its days in the zone UTC+1, wherever the device is. */
function shifted(time: number): number {
  return isDasmirOS() ? time + (60 + new Date(time).getTimezoneOffset()) * MINUTE : time;
}

/** The present day on the server's clock, as `dayOf` writes it. */
export const today = (): string => dayOf(DateManager.instance.serverTime);
