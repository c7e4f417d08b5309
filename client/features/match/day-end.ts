import { noReenter } from '#core/calls';
import { GameManager } from '#core/game/game-manager';
import { ResConfig } from '#core/res-config';
import { DateManager, today } from '#core/time/date-manager';
import { dayOf } from '#core/time/dates';
import { Component, events } from '#engine';
import { SECOND } from '#schema/times';
import { openDialog } from '#ui/dialog';

/** Clocks aren't quite right: from the last seconds of a day on, the server is asked whether it is over. */
const EARLY = 2 * SECOND;

/** Today's levels end with the day. Tells players in the middle of one, and once more when all dialogs were closed. */
export class DayEnd extends Component {
  /** Ends the game when the player has been told; without it the dialog ends a classic one. */
  closeFun: (() => void) | undefined;

  protected override onEnable(): void {
    this.watch();
    // The player may not have seen the message, as during a video, or begins another game.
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
