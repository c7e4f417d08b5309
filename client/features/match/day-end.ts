import { noReenter } from '#core/calls';
import { GameManager } from '#core/game/game-manager';
import { ResConfig } from '#core/res-config';
import { DateManager, today } from '#core/time/date-manager';
import { dayOf } from '#core/time/dates';
import { Component, events } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

/** The device's clock may be slow, so the server is asked this long before midnight whether the day is over. */
const EARLY = 2 * SECOND;

/** Today's levels end with the day. Tells players who are in the middle of one, and again after all dialogs closed. */
export class DayEnd extends Component {
  /** Ends the game after the message. Without this function the dialog ends a classic game. */
  closeFun: (() => void) | undefined;

  protected override onEnable(): void {
    this.watch();
    // The player may have missed the message, for example during a video, or may begin another game.
    events.on('closeAllPop', this.watch, this);
  }

  protected override onDisable(): void {
    events.offOwner(this);
    this.unschedule(this.tickCdTime);
  }

  private watch(): void {
    this.schedule(this.tickCdTime, 1);
  }

  private readonly tickCdTime = noReenter(async () => {
    const { instance } = DateManager;
    const { gameBeginDate } = GameManager.instance;
    if (dayOf(instance.serverTime + EARLY) === gameBeginDate) return;
    if (!(await instance.reqServerTime()) || !this.isRunning || today() === gameBeginDate) return;
    this.unschedule(this.tickCdTime);
    openDialog(ResConfig.mapUpdate, { closeFun: this.closeFun });
  });
}
