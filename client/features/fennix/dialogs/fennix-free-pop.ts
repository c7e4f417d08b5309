/*
 * Shows how long it is until the free hour starts or ends, and sends the player into the game or
 * to the planet. A tick each second looks the hour up again, and closes the dialog if there is
 * none or the activity is over. `phase` works from that stored hour and the server's time, and
 * both the countdown and the play button rely on it.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { GAMETYPE } from '#core/game/game-type';
import { countdownTime } from '#core/text/time-texts';
import { DateManager } from '#core/time/date-manager';
import type { Label } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { EPlanetTipType, MainPlanetClickEvent } from '../../planet/planet.api';
import type { FennixLaunch } from '../fennix.api';
import { freeHour } from '../free-hour';

/** Counts down to the free hour or to its end, and leads into the game. */
export class FennixFreePop extends UiDialogCloseable {
  freeBtn!: UiButton;
  planetBtn!: UiButton;
  timeTxt!: Label;

  private _startHour = 0;

  protected override onLoad(): void {
    this.freeBtn.onClick(() => this.freePlay(), 2 * SECOND);
    this.planetBtn.onClick(() => this.gotoPlanet(), 2 * SECOND);
  }

  override init(): void {
    this.schedule(this.onTimer, 1);
    // The schedule first fires after a second. This call fills in the text at once and stores the
    // hour that `phase` needs.
    this.onTimer();
  }

  /** Whether it is the free hour, and how long until that changes. */
  private get phase(): { canPlay: boolean; left: string } {
    const { serverTime, serverSeconds } = DateManager.instance;
    const target = new Date(serverTime);
    const canPlay = target.getHours() === this._startHour;
    if (target.getHours() > this._startHour) target.setDate(target.getDate() + 1);
    // With a start hour of 20, 18:30 aims at 20:00 today, and 20:15 aims at 21:00, when the free
    // hour ends. At 22:00 the date has been moved on first, so the target is 20:00 tomorrow.
    target.setHours(this._startHour + Number(canPlay), 0, 0, 0);
    const [hours, minutes] = countdownTime(target.getTime() / 1000 - serverSeconds);
    return { canPlay, left: `${hours}小时${Math.max(1, minutes)}分` };
  }

  private onTimer(): void {
    const hour = freeHour();
    if (hour === undefined || !ActivityDataMgr.instance.isStillOpen(EActivityType.FennixFreeActivity)) {
      tell('活动未开启');
      this.close();
      return;
    }
    this._startHour = hour;
    const { canPlay, left } = this.phase;
    this.timeTxt.text = `${left}后${canPlay ? '结束' : '开始'}`;
  }

  private freePlay(): void {
    // Worked out afresh at the tap, so the answer doesn't depend on the last tick.
    const { canPlay, left } = this.phase;
    if (!canPlay) {
      tell(`还有${left}可免费畅玩`);
      return;
    }
    GoToGameTypeEvent.emit(GAMETYPE.GAME_Fennix, { quickPlay: true } satisfies FennixLaunch);
    this.close();
  }

  private gotoPlanet(): void {
    const closeCb = () => reportTACommon('fennix_click', { action: 5 });
    MainPlanetClickEvent.emit({ isForce: true, tipType: EPlanetTipType.normal, isQuickJoin: true, closeCb });
    this.close();
  }
}
