import { OnDayPassedEvent } from '#core/events/event-bus';
import { Log } from '#core/log';
import { rnd } from '#core/random';
import { today } from '#core/time/date-manager';
import { Component } from '#engine';
import { joinGame } from '#net/join-game';
import { mustKnow } from '#net/must-know';

const beginDay = mustKnow(() => joinGame(true));

/**
 * Notices that a new day has begun, even if that was during a game or while the device slept. The random pauses spread
 * the players' questions to the server.
 */
export class DayWatch extends Component {
  /** Brings the hall up to date. */
  requestData!: () => void;
  private day = '';

  protected override onLoad(): void {
    this.day = today();
    this.schedule(this.look, 1);
  }

  private readonly look = (): void => {
    const day = today();
    if (day === this.day) return;
    this.day = day;
    const wait = rnd(1, 3);
    Log.Info(`跨天事件:${wait}秒`);
    this.scheduleOnce(this.pass, wait);
    const later = wait + rnd(1, 6);
    Log.Info(`跨天请求: ${later}秒`);
    this.scheduleOnce(this.begin, later);
  };

  private readonly pass = (): void => void OnDayPassedEvent.emit();

  private readonly begin = (): void => {
    this.requestData();
    void beginDay();
  };
}
