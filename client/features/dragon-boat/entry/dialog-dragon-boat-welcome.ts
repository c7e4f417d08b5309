/*
 * Handles the button of the invitation, and closes the dialog whichever way the player goes.
 */
import { use } from '#core/feature';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { EPlanetTipType, MainPlanetClickEvent, Planet } from '../../planet/planet.api';
import { DragonBoatDataMgr } from '../dragon-boat-data-mgr';
import { openRaceOrGame } from '../dragon-boat-rank-race-act';

/** Invites the player to the race. Players without a guild are offered one instead. */
export class DialogDragonBoatWelcome extends UiDialogCloseable {
  joinBtn!: UiButton;

  protected override onLoad(): void {
    this.joinBtn.onClick(() => this.join(), SECOND);
  }

  private join(): void {
    const race = DragonBoatDataMgr.instance;
    // An activity without a status counts as off. A member then still goes through openRaceOrGame,
    // but with false, just as when checkTodayState fails. A player outside a guild never gets that
    // far and is sent the offer to join.
    const isOn = ActivityDataMgr.instance.getActivityStatus(race.activityType) !== undefined;
    if (use(Planet)?.inPlanet) openRaceOrGame(isOn && race.checkTodayState());
    else MainPlanetClickEvent.emit({ isForce: true, tipType: EPlanetTipType.activity, isQuickJoin: true });
    this.close();
  }
}
